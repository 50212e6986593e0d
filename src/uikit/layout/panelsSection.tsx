/*
 * Draws the bordered panels, raised buttons, raised tile and lines as gallery examples, each
 * inside a named `State`, and exports them as one section. `Section` builds the shared content and
 * props first and spreads them into the examples, so that two neighbours differ only in the props
 * written beside the spread. Everything from `R` is read while rendering, not on import.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { ThreeDButton } from '#/uikit/buttons/ThreeDButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { BorderPanel } from './BorderPanel';
import { Line } from './Line';
import { Shadow } from './Shadow';

/**
 * The markup has to be encoded: a bare `#` in an address begins the fragment, which would cut the
 * picture off at its fill colour.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="30" height="10"><rect width="30" height="10" fill="#F2D0A4"/></svg>',
)}`;
/**
 * 21 full-width characters. At font size 21 they need about 441 points, but the 300 point panel
 * leaves at most 228 after the text's padding of 36 on both sides, so the title has to wrap.
 */
const longTitle = 'お誕生月にご利用いただける特典をすべて見る';

function Section() {
  const color = R.Colors.light_black;
  const content = <AppText style={{ color, padding: 20 }} text="ゴールド会員" />;
  // Without `as const`, 'center' would widen to `string` and no longer fit the style type. The
  // height is left out on purpose: most examples add one, and the example with icons takes the
  // height of its text.
  const panel = { borderColor: color, width: 300, style: { alignItems: 'center', justifyContent: 'center' } } as const;
  // `Polygon` is taken out because it is drawn separately with `useSVG` and a background. A style
  // added to the enum later appears in the loop without a change here.
  const { Polygon, ...rings } = R.Enums.BORDER_STYLE;
  const dark = { topColor: '#6B4A1E', backColor: '#3D2A10', style: { width: 200 } };
  return (
    <>
      {Object.entries(rings).map(([name, borderStyle]) => (
        <State key={name} name={`${name} lines`}>
          <BorderPanel {...panel} height={80} borderStyle={borderStyle}>
            {content}
          </BorderPanel>
        </State>
      ))}
      <State name="cut corners">
        <BorderPanel {...panel} height={100} borderStyle={Polygon} useSVG backgroundColor="#F7F1E3">
          {content}
        </BorderPanel>
      </State>
      <State name="icons, as high as its content">
        <BorderPanel
          {...panel}
          borderStyle={rings.Double}
          iconName={R.IconName.ic_point}
          iconSize={16}
          iconPadding={12}
        >
          <AppText style={{ color, fontSize: 21, padding: 36 }} text={longTitle} />
        </BorderPanel>
      </State>
      <State name="picture">
        <BorderPanel {...panel} height={80} useBackgroundImage backgroundImageSource={picture}>
          {content}
        </BorderPanel>
      </State>
      <State name="broken picture">
        <BorderPanel {...panel} height={80} useBackgroundImage backgroundImageSource="data:image/png;base64,AAAA">
          {content}
        </BorderPanel>
      </State>
      <State name="raised button">
        <ThreeDButton {...dark} title="特典を見る" testID="raised" />
        <ThreeDButton {...dark} title={longTitle} leadIcon={R.IconName.ic_search} />
        <ThreeDButton {...dark} title="準備中" disabled />
      </State>
      <State name="raised tile">
        <Shadow topColor={R.Colors.light_grey} backColor={color} style={{ width: 120 }}>
          <AppText style={{ color, padding: 12 }} text="1,250 ポイント" />
        </Shadow>
      </State>
      <State name="lines">
        <View style={{ gap: 12 }}>
          {(['solid', 'dotted', 'dashed'] as const).map((type) => (
            <Line key={type} type={type} width={200} height={2} color={color} />
          ))}
          <Line isHairLine width={200} color={color} />
        </View>
      </State>
    </>
  );
}

export const panelsSection: GallerySection = { name: 'Panels', Section };
