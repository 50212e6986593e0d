/*
 * Shows the top bar in the gallery, both as TopView and in the gorvent look. Section keeps a table
 * of props by name, draws a TopView in a State for each entry, and adds three OtherLook bars
 * below. The state hideContent links the button at the end to the `collapsing` bar: a press flips
 * it, and the table, rebuilt on each render, carries the new value to that bar.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { Icon } from '#/uikit/text/Icon';

import { GorventTopView } from './GorventTopView';
import type { TopBarContentProps } from './TopBarSlots';
import { TopView, type TopViewProps } from './TopView';

/** A bar in the gorvent look, which an edition can choose. */
function OtherLook(props: Partial<TopBarContentProps>) {
  const row = { flexDirection: 'row', alignItems: 'center', overflow: 'hidden' } as const;
  const back = () => <Icon name={R.IconName.ic_back} size={24} color={R.Colors.navBarIcon} />;
  // Fills in for handlers that a caller leaves out. The props are spread last, so whatever is
  // passed replaces the defaults.
  const nothing = () => undefined;
  return (
    <View style={[row, { height: 48, paddingHorizontal: 12, backgroundColor: R.Colors.navBar }]}>
      <GorventTopView
        left={[back]}
        right={[undefined]}
        onLeftButtonClicked={nothing}
        onRightButtonClicked={nothing}
        {...props}
      />
    </View>
  );
}

function Section() {
  const [hideContent, setHideContent] = useState(false);
  // Returns a function that draws the icon, not the icon itself, because the button slots take
  // something to call. The result can stand alone or be the `view` beside a label.
  const glyph = (name: string) => () => <Icon name={name} size={24} color={R.Colors.navBarIcon} />;
  const back = glyph(R.IconName.ic_back);
  const look = { backgroundColor: R.Colors.navBar, underlineColor: R.Colors.navBarUnderline };
  // The keys serve as React keys and as the names shown, so they must differ. Object.entries keeps
  // the order written here, since no key is an integer.
  const states: { [name: string]: TopViewProps } = {
    title: { title: '店舗一覧' },
    back: { title: '店舗詳細', leftButton: back },
    'more buttons on one side': {
      title: 'ホーム',
      leftButton: { view: glyph(R.IconName.ic_menu), label: 'メニュー' },
      rightButton: [
        { view: glyph(R.IconName.ic_search), label: '検索' },
        { view: glyph(R.IconName.ic_email), label: 'メッセージ' },
      ],
    },
    picture: {
      title: 'ホーム',
      useTitleImage: true,
      imageTitle: R.Images.ic_logo_horizontal,
      leftButton: back,
    },
    'long text': { title: '東京都渋谷区道玄坂二丁目ガーデンテラス店のご案内', leftButton: back },
    collapsing: { title: '折りたたみ', leftButton: back, hideContent, needAnimated: true },
  };
  return (
    <>
      {Object.entries(states).map(([name, props]) => (
        <State key={name} name={name} wide>
          <TopView {...look} {...props} />
        </State>
      ))}
      <State name="other look" wide>
        <OtherLook title="店舗詳細" />
        <OtherLook title="東京都渋谷区道玄坂二丁目ガーデンテラス店のご案内と営業時間" isLongTitleStyle />
        <OtherLook title="ホーム" useTitleImage imageTitle={R.Images.ic_logo_horizontal} />
      </State>
      <State name="collapse" wide>
        <ColoredButton
          title={hideContent ? '開く' : '閉じる'}
          titleColor="white"
          backgroundColor={R.Colors.primary}
          onClicked={() => setHideContent(!hideContent)}
        />
      </State>
    </>
  );
}

export const topBarSection: GallerySection = { name: 'TopBar', Section };
