/*
 * Divides the card into a tier picture, rank texts and a stamp block, with the heights of the
 * first and last taken from tamskSizes. The middle part grows into what is left. Layout flags
 * decide which rank text appears, whether the earn line is drawn and whether the paging badge sits
 * on the button's row. The top and bottom are components because they call hooks, while the middle
 * is a plain function and must not call any.
 */
import { StyleSheet, View } from 'react-native';

import { openRankDetail } from '#/core/navigation/commonPages';
import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { Components, Values } from './material';
import { stampLines } from './stampLines';
import { tamskSizes, tierCardSize } from './tamskSizes';
import { usePictureRatio } from './usePictureRatio';
import { useStampCard } from './useStampCard';

/**
 * The empty object lets callers destructure or test a flag when the edition has no point layout,
 * and each flag then counts as off.
 */
const flags = () => R.Layout.pointLayout ?? {};

function TierCard() {
  const { MAX_WIDTH, isRatioEqualOrSmallerThanNormal: isShort, isLongDevice } = R.Dimens;
  const { top } = tamskSizes();
  const gap = isShort ? 8 : 16;
  // The ratio is width over height, about 1.576 for the number given here. tierCardSize takes the
  // inverse, so this ratio would reach it as 0.634375.
  const ratio = usePictureRatio(R.Images.ic_tier_default, 1 / 0.634375);
  const size = tierCardSize(top, gap, 1 / ratio);
  return (
    <View style={{ height: top, width: MAX_WIDTH }}>
      <Picture source={R.Images.bg_rank} style={[styles.rankPicture, { bottom: isLongDevice ? 32 : 16 }]} />
      {Components.iconTier?.(
        [
          styles.card,
          size,
          {
            borderRadius: isShort ? 10 : 15,
            left: (MAX_WIDTH - size.width) / 2,
            shadowColor: R.Colors.pointViewRankShadow,
            top: gap,
          },
        ],
        R.Images.ic_tier_default,
        undefined,
        'cover',
      )}
    </View>
  );
}

/**
 * The cases are tested in order, so a remaining value of exactly 0 wins over the full-info flag.
 * In the last case the two texts share a row only without an expiration date. With one they stand
 * under each other.
 */
function rankTexts() {
  const { remainPoint, nextExpirationDate } = Values.state;
  if (remainPoint === 0) return Components.txtWaitingNextRank?.();
  if (flags().TamskShowFullInfoRank) return stampLines({ marginTop: 0 });
  return (
    <View style={!nextExpirationDate && styles.rankRow}>
      {Components.txtNeededStampsToUpgradeRank?.()}
      {Components.txtNextRank?.()}
    </View>
  );
}

/**
 * The separator needs registered data, but the rank texts don't. The badge is absolute, so it lies
 * over the upper right corner without moving the texts.
 */
function rank() {
  const { MAX_WIDTH, MARGIN_LARGE, isRatioEqualOrSmallerThanNormal: isShort, isLongDevice } = R.Dimens;
  const { retailers } = Values.props;
  const backgroundColor = R.Colors.pointTitleSeperateLine;
  return (
    <View style={[styles.content, { width: MAX_WIDTH }]}>
      <View style={[styles.rank, { marginHorizontal: MARGIN_LARGE }]}>
        {Components.txtCustomerName?.({ marginBottom: 0, marginTop: 4 }, undefined, true)}
        {Values.state.isDataRegistered && (
          <View style={[isShort ? styles.thinLine : styles.line, { backgroundColor }]} />
        )}
        {Components.txtCurrentRank?.(undefined, undefined, () => openRankDetail(retailers[0]))}
        {rankTexts()}
      </View>
      {Components.viewConditionPlus?.([styles.badge, isLongDevice ? styles.largeBadge : styles.smallBadge])}
    </View>
  );
}

function Stamps() {
  const { MAX_WIDTH, MARGIN_LARGE, ButtonHeight, isSmallHeight } = R.Dimens;
  const { TamskHideEarnPointText, TamskPagingNumberBottomPosition: isBadgeBelow } = flags();
  const hasEarnLine = !TamskHideEarnPointText;
  const sizes = tamskSizes();
  // Without the earn line this margin is halved, and the stamps get the other half above them. A
  // MARGIN_LARGE of 16 gives 8 above and 8 below the stamps.
  const margin = hasEarnLine ? MARGIN_LARGE : MARGIN_LARGE / 2;

  const badge = isSmallHeight ? 28 : 36;
  // Offset that brings the badge level with the button. The 1.5 margins are the half one above the
  // stamps when the earn line is hidden and the whole one below the button. With a height of 260,
  // margin 16, stamps 150, button 44 and badge 36 it is 260 - 24 - 150 - 4 = 82.
  const below = sizes.bottom - MARGIN_LARGE * 1.5 - sizes.stamps - (ButtonHeight - badge) / 2;
  // The offset is used only with the badge flag. Otherwise undefined leaves the badge's place to
  // viewStamps, and the button below keeps its full width because besideBadge isn't added to its
  // right margin.
  const { view, besideBadge } = useStampCard((onPagingWidth) =>
    Components.viewStamps?.(
      { height: sizes.stamps, justifyContent: 'center', marginTop: hasEarnLine ? 0 : MARGIN_LARGE / 2 },
      isBadgeBelow ? { bottom: -below, height: badge, top: 'auto' } : undefined,
      undefined,
      undefined,
      onPagingWidth,
    ),
  );
  return (
    <View
      style={{
        backgroundColor: R.Colors.pointViewStampsBackground,
        height: sizes.bottom,
        paddingTop: hasEarnLine || isBadgeBelow ? 0 : 20,
        width: MAX_WIDTH,
      }}
    >
      {hasEarnLine && Components.txtEarnPoint?.({ fontSize: 12, marginBottom: 8, marginTop: 10 })}
      {view}
      {Components.btnQRBottomButton?.(
        {
          height: ButtonHeight,
          marginBottom: MARGIN_LARGE,
          marginLeft: MARGIN_LARGE,
          marginRight: MARGIN_LARGE + (isBadgeBelow ? besideBadge : 0),
          marginTop: margin,
          padding: 0,
        },
        undefined,
        8,
        R.Layout.hasShadowForButtonInPointView,
      )}
    </View>
  );
}

/** A tier card on the rank's picture, what the next rank needs, then the stamps. */
export const Tamsk: PointSlots = {
  ...Default,
  TopView: () => <TierCard />,
  ContentView: rank,
  BottomView: () => <Stamps />,
};

/**
 * Android draws an elevation shadow only behind a view with a background, hence the white card
 * there. The other shadow values serve iOS.
 */
const styles = StyleSheet.create({
  rankPicture: { left: 0, position: 'absolute', right: 0, top: 0 },
  card: {
    backgroundColor: os.branch === 'android' ? 'white' : 'transparent',
    elevation: 10,
    position: 'absolute',
    shadowOffset: { width: 0, height: 3 },
    shadowOpacity: 0.26,
  },
  content: { flexGrow: 1 },
  rank: { flexGrow: 1, justifyContent: 'center' },
  rankRow: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  thinLine: { alignSelf: 'stretch', height: 0.5, marginVertical: 2 },
  line: { alignSelf: 'stretch', height: 1, marginVertical: 4 },
  badge: { backgroundColor: 'transparent', position: 'absolute', right: 8, top: 8 },
  smallBadge: { height: 64, width: 64 },
  largeBadge: { height: 80, width: 80 },
});
