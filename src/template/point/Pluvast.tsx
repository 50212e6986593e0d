/*
 * Draws the stamp edition of the point card from two heights that pluvastSizes hands out, one for
 * the tier panel and one for the area below it. The panel and its icon follow the state in Values,
 * while Bottom lays out the slogan, the stamps and a button that hangs from the lower edge. The
 * paging badge of the stamps is pushed down onto the button's row, so the sizes, the badge offset
 * and the button's width depend on each other and must change together.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { LARGEST_TEXT_SCALE } from '#/uikit/text/AppText';
import { wholeLine } from '#/uikit/text/wholeLine';

import type { PointSlots } from '../pointBlocks';
import { Default, nothing } from './Default';
import { Components, Values } from './material';
import { pluvastSizes } from './pluvastSizes';
import { stampLines } from './stampLines';
import { TierPanel } from './TierPanel';
import { useStampCard } from './useStampCard';

/**
 * Width and height shrink on separate conditions. With full info the base is 114 by 64 and the
 * scale 0.8, so a small height gives 91 by 51. If the layout flag is set and just the ratio test
 * holds, the result is 114 by 51.
 */
function iconSize(hasFullInfo: boolean) {
  const { isSmallHeight, isRatioEqualOrSmallerThanNormal } = R.Dimens;
  const usesNormalRatio = R.Layout.pointLayout?.PluvastUseSmallTierIconThanNormal;
  const scale = hasFullInfo ? 0.8 : 0.6;
  const [width, height] = !hasFullInfo && Values.state.remainPoint !== 0 ? [124, 80] : [114, 64];
  const isSmall = usesNormalRatio ? isRatioEqualOrSmallerThanNormal : isSmallHeight;
  return {
    width: isSmallHeight ? Math.floor(width * scale) : width,
    height: isSmall ? Math.floor(height * scale) : height,
  };
}

function top() {
  const { user, retailers } = Values.props;
  if (!user.isLoggedIn) return null;
  const { top: height, hasFullInfo } = pluvastSizes();
  // Kept as a function so that stampLines runs only when points still remain to the next rank.
  const lines = () => (hasFullInfo && !R.Dimens.isSmallHeight ? stampLines() : null);
  return (
    <TierPanel
      retailer={retailers[0]}
      height={height}
      iconSize={iconSize(hasFullInfo)}
      hasPicture={R.Layout.pointLayout?.PluvastUseBackgroundImage}
    >
      {Values.state.remainPoint === 0 ? Components.txtWaitingNextRank?.() : lines()}
    </TierPanel>
  );
}

/**
 * The order matters: registration comes before both other buttons, and the layout flag decides
 * only between those two.
 */
function actionButton() {
  if (!Values.valNotDrawRegisterButton) return Components.btnRegisterButton?.(true);
  if (R.Layout.pointLayout?.PluvastUseQACode) return Components.btnQRButton?.(true);
  const look = { fontFamily: R.Fonts.bold, fontSize: 16, height: R.Dimens.ButtonHeight, marginHorizontal: 0 };
  return Components.btnEarnStampButton?.(true, false, look, 20);
}

/**
 * A component and not a plain slot function, because useStampCard is a hook.
 */
function Bottom() {
  const { MAX_WIDTH, MARGIN_LARGE, ButtonHeight, isSmallHeight } = R.Dimens;
  const { bottom, gap, sloganHeight, belowButton, stamps, hasFullInfo } = pluvastSizes();
  const badge = isSmallHeight ? 28 : 36;
  // Distance from the lower edge of the stamps to that of the badge, which centres the badge on
  // the button. With bottom 300, gap 10, slogan 20, belowButton 16, stamps 150, button 44 and
  // badge 36 it is 100, passed on as bottom -100. The date stands after the stamps, so it doesn't
  // count here.
  const below = bottom - gap - sloganHeight - belowButton - stamps - (ButtonHeight - badge) / 2;
  const { view, besideBadge } = useStampCard((onPagingWidth) =>
    Components.viewStamps?.(
      { height: stamps, justifyContent: 'center', width: MAX_WIDTH },
      { bottom: -below, height: badge, top: 'auto' },
      true,
      undefined,
      onPagingWidth,
    ),
  );
  const width = MAX_WIDTH - 2 * MARGIN_LARGE;
  return (
    <View style={styles.bottom}>
      <View style={[styles.slogan, { marginTop: gap }]}>{Components.txtSlogan?.()}</View>
      {view}
      {!hasFullInfo && (
        <View style={[styles.validDate, { marginBottom: gap }]}>
          {Components.txtValidDate?.({ ...wholeLine(10 * LARGEST_TEXT_SCALE), fontSize: 10, textAlign: 'center' })}
        </View>
      )}
      <View style={[styles.button, { bottom: belowButton, height: ButtonHeight, width }]}>
        <View style={{ height: ButtonHeight, width: width - besideBadge }}>{actionButton()}</View>
      </View>
    </View>
  );
}

/** A framed tier panel, then a slogan, the stamps and one button. */
export const Pluvast: PointSlots = {
  ...Default,
  TopView: top,
  ContentView: nothing,
  BottomView: () => <Bottom />,
};

const styles = StyleSheet.create({
  bottom: { alignItems: 'center', flexGrow: 1 },
  slogan: { alignItems: 'center' },
  validDate: { height: 14, width: '100%' },
  button: { position: 'absolute' },
});
