/*
 * Builds a point page from a tier card, a panel with the member's rank, and a bottom area with
 * stamps and a code button. TopView stacks the first two, ContentView is left empty, and
 * BottomView holds the rest. The parts share Values.state: isDataRegistered decides whether the
 * rank panel has content, and previousTier decides between stamps and the text on how to upgrade.
 * The heights of card and bottom both come from faltroSizes, so they should be changed together.
 */
import { StyleSheet, View } from 'react-native';

import { openRankDetail } from '#/core/navigation/commonPages';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { CornerPictures } from './CornerPictures';
import { Default, nothing } from './Default';
import { faltroSizes } from './faltroSizes';
import { Components, Values } from './material';
import { RankDetailArea } from './RankDetailArea';
import { stampLines } from './stampLines';
import { usePictureRatio } from './usePictureRatio';
import { useStampCard } from './useStampCard';

/**
 * Shared by the tier card and the rank text, so both open the same page. It reads the first
 * retailer at the time of the press.
 */
const openRank = () => openRankDetail(Values.props.retailers[0], 'ic_rank');

/**
 * A component and not a plain function like rank(), because it calls a hook and needs its own
 * place in the React tree.
 */
function TierCard() {
  const { MAX_WIDTH, MARGIN_MEDIUM, isRatioEqualOrSmallerThanNormal } = R.Dimens;
  const ratio = usePictureRatio(R.Images.ic_tier_default, 1.5846153846153845);
  const { band, card } = faltroSizes(ratio);
  // The band has a raised zIndex because the rank panel is drawn after it and would otherwise
  // cover the card's shadow where the two meet.
  return (
    <View style={[styles.band, { height: band, width: MAX_WIDTH }]}>
      <RankDetailArea onPress={openRank} style={[styles.cardPlace, { marginTop: MARGIN_MEDIUM }]}>
        {Components.iconTier?.(
          [
            styles.card,
            card,
            {
              borderRadius: isRatioEqualOrSmallerThanNormal ? 10 : 15,
              shadowColor: R.Colors.pointViewRankShadow,
            },
          ],
          R.Images.ic_tier_default,
        )}
      </RankDetailArea>
    </View>
  );
}

function rank() {
  // Until the data is registered a white filler with the same flex holds the panel's place, so the
  // tier card does not move when the rank arrives.
  if (!Values.state.isDataRegistered) return <View style={styles.plain} />;
  const { MAX_WIDTH, MARGIN_LARGE, isRatioEqualOrSmallerThanNormal: isShort } = R.Dimens;
  const { bg_rank, bg_flower_top_right, bg_flower_bottom_left } = R.Images;
  // The divider takes 0.5 + 2 × 2 = 4.5 points of height on short screens and 1 + 2 × 4 = 9 on
  // others.
  const line = isShort ? { height: 0.5, marginVertical: 2 } : { height: 1, marginVertical: 4 };
  return (
    <View style={[styles.rank, { width: MAX_WIDTH }]}>
      <Picture source={bg_rank} style={StyleSheet.absoluteFill} />
      <CornerPictures
        style={styles.whole}
        images={[
          { source: bg_flower_top_right, position: 'topRight' },
          { source: bg_flower_bottom_left, position: 'bottomLeft' },
        ]}
      />
      <View style={{ marginHorizontal: MARGIN_LARGE }}>
        {Components.txtCustomerName?.({ marginBottom: 0, marginTop: 4 }, undefined, true)}
        <View style={[line, { backgroundColor: R.Colors.pointTitleSeperateLine }]} />
        {Components.txtCurrentRank?.(
          { fontSize: isShort ? 16 : 32, marginHorizontal: 4 },
          { fontSize: isShort ? 10 : 16 },
          openRank,
        )}
        {Values.state.previousTier && stampLines({ marginTop: isShort ? 0 : -4 })}
      </View>
    </View>
  );
}

function Bottom() {
  const { MAX_HEIGHT, MAX_WIDTH, MARGIN_LARGE, ButtonHeight } = R.Dimens;
  const { bg_flower_top_left, bg_flower_bottom_right } = R.Images;
  // Without a previous tier there are no stamps to show, so the upgrade condition takes their box
  // at the same height and the button below stays where it is.
  const isPastEntry = Boolean(Values.state.previousTier);
  const height = R.Layout.stampLayout?.containerSize?.height;
  const badge = MAX_HEIGHT <= 640 ? 28 : 36;
  // The hook runs on every render, even when its view is not used, since hooks must not be called
  // conditionally. The negative bottom centres the badge on the button below the stamps. With a
  // badge of 36 and a ButtonHeight of 48 it is −(36 + 10 + 6) = −52: 10 is the button's top margin
  // and 6 half the difference in height. Changing that margin means changing the 10 here.
  const { view, besideBadge } = useStampCard((onPagingWidth) =>
    Components.viewStamps?.(
      [styles.stamps, { height }],
      { bottom: -(badge + 10 + (ButtonHeight - badge) / 2), height: badge, right: MARGIN_LARGE, top: 'auto' },
      true,
      undefined,
      onPagingWidth,
    ),
  );
  // The button gives up besideBadge on its right only when stamps are shown, because otherwise
  // there is no badge to make room for.
  return (
    <View
      style={{
        backgroundColor: R.Colors.pointViewStampsBackground,
        height: faltroSizes(1).bottom,
        width: MAX_WIDTH,
      }}
    >
      <CornerPictures
        style={styles.whole}
        images={[
          { source: bg_flower_top_left, position: 'topLeft' },
          { source: bg_flower_bottom_right, position: 'bottomRight' },
        ]}
      />
      {isPastEntry ? (
        view
      ) : (
        <View style={[styles.stamps, styles.condition, { height }]}>{Components.txtConditionToUpgradeRank?.()}</View>
      )}
      {Components.btnQRBottomButton?.(
        {
          height: ButtonHeight,
          marginBottom: MARGIN_LARGE,
          marginLeft: MARGIN_LARGE,
          marginRight: MARGIN_LARGE + (isPastEntry ? besideBadge : 0),
          marginTop: 10,
          padding: 0,
        },
        R.I18n.t(isPastEntry ? 'point_qr_scan_button' : 'point_qr_scan_button_first_rank'),
      )}
    </View>
  );
}

/** A large tier card, the rank in words between flowers, then the stamps. */
export const Faltro: PointSlots = {
  ...Default,
  TopView: () => (
    <>
      <TierCard />
      {rank()}
    </>
  ),
  ContentView: nothing,
  BottomView: () => <Bottom />,
};

const styles = StyleSheet.create({
  band: { zIndex: 1 },
  cardPlace: { alignItems: 'center', flex: 1 },
  card: { elevation: 10, shadowOffset: { width: 0, height: 3 }, shadowOpacity: 0.26 },
  plain: { alignSelf: 'stretch', backgroundColor: 'white', flex: 1 },
  rank: { flex: 1, justifyContent: 'center' },
  whole: { height: '100%', width: '100%' },
  stamps: { justifyContent: 'center', marginTop: 10 },
  condition: { alignItems: 'center', width: '100%' },
});
