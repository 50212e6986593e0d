/*
 * Builds a point page in two halves: the tier's picture with frames and stamps laid over it, and
 * below it the name, the balance and two round buttons. The upper half appears only for a
 * logged-in member, while the lower one is rendered in either case. Account data comes from
 * Values, except the unit of the balance, which is selected from the store. Balance and Bottom are
 * components because they call hooks; frames, top and unitBackground are plain functions that must
 * stay free of them.
 */
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { openExchange, openRankDetail } from '#/core/navigation/commonPages';
import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { getRewardBalanceInfo } from '#/store/selectors/pointAccount';

import type { PointSlots } from '../pointBlocks';
import { Default, nothing } from './Default';
import { CircleButton } from './ilsvar/CircleButton';
import { InfoFrame } from './ilsvar/InfoFrame';
import { StampFan } from './ilsvar/StampFan';
import { Components, Values } from './material';
import { usePictureRatio } from './usePictureRatio';

/**
 * The outer frames have a fixed width and the middle one takes what is left of the row. The last
 * frame opens the rank's details, but only in editions where enableTouchableOnRankIcon is set;
 * otherwise it is shown disabled.
 */
function frames() {
  const black = { color: R.Colors.light_black };
  return (
    <View style={styles.frames}>
      <InfoFrame style={styles.side}>
        {Components.txtVisited?.(
          Values.currencies.second,
          styles.visits,
          undefined,
          styles.visitNumber,
          [styles.visitTitle, black],
          styles.visitUnit,
          3,
        )}
      </InfoFrame>
      <InfoFrame style={styles.middle}>
        {Components.txtCurrentRank?.({ ...black, fontFamily: R.Fonts.currentRankTitle })}
        <Picture source={R.Images.img_current} resizeMode="contain" style={styles.current} />
      </InfoFrame>
      <InfoFrame
        testID={R.IDs.rankDetailButton}
        label={R.I18n.t('rank_detail')}
        disabled={!R.Constants.enableTouchableOnRankIcon}
        style={styles.side}
        onPress={() => openRankDetail(Values.props.retailers[0])}
      >
        <Picture source={R.Images.img_rank_detail} style={styles.detail} />
      </InfoFrame>
    </View>
  );
}

function top() {
  if (!Values.props.user.isLoggedIn) return null;
  const { MAX_WIDTH } = R.Dimens;
  // The tier's own picture is preferred, and the default stands in while the tier's media are
  // missing.
  const { tierMediaInfo, data } = Values.state;
  const backgroundColor = R.Colors.pointViewStampsBackground;
  // The halves share the height 13 to 7, but this one stops at 1.2 times the width: on a screen
  // 360 wide it is never higher than 432. The fan reuses the side frame's style, which puts it in
  // the same column, right under the visits frame. If data is an empty list, the fan receives
  // undefined for both figures.
  return (
    <View style={[styles.top, { backgroundColor, maxHeight: 1.2 * MAX_WIDTH }]}>
      <Picture
        source={tierMediaInfo?.BG_RANK || R.Images.ic_tier_default}
        style={{ height: '100%', width: MAX_WIDTH }}
      />
      <View style={styles.over}>
        {frames()}
        <View style={[styles.side, styles.fan]}>
          <StampFan current={data[0]?.upgradeAccumulated} maximum={data[0]?.upgradeTarget} />
        </View>
      </View>
    </View>
  );
}

/**
 * Placed absolutely, so the picture lies behind the unit without widening the balance line.
 */
const unitBackground = () => (
  <View style={styles.unitPlace}>
    <Picture source={R.Images.img_stamp_unit} resizeMode="contain" style={styles.unitPicture} />
  </View>
);

function Balance() {
  // The long unit is preferred and the short one is the fallback. Returning a plain string, not
  // the info object, keeps the component from rendering again when other parts of the user change.
  const unit = useAppSelector(({ user }) => {
    const { unitLong, unitShort } = getRewardBalanceInfo(user);
    return unitLong || unitShort;
  });
  return Components.txtRedeemableBalance?.(
    styles.balance,
    styles.balanceNumber,
    [styles.balanceUnit, { fontFamily: R.Fonts.rankingCurUnitFont }],
    undefined,
    unit,
    9,
    unitBackground(),
  );
}

function Bottom() {
  const { MAX_HEIGHT, MAX_WIDTH } = R.Dimens;
  // One size governs the whole row: both buttons take it, and the slogan uses it as its height.
  // With a size of 100 and a ratio of 1.5 the slogan is 150 wide, so a very wide picture would
  // crowd the buttons.
  const size = MAX_HEIGHT <= 640 ? 80 : 100;
  const sloganRatio = usePictureRatio(R.Images.ic_slogan, 1);
  const name = { color: R.Colors.light_black, fontFamily: R.Fonts.regular };
  return (
    <View style={[styles.bottom, { backgroundColor: R.Colors.pointViewStampsBackground, width: MAX_WIDTH }]}>
      {Components.txtCustomerName?.({ marginBottom: 0 }, name, true)}
      <Balance />
      <View style={styles.buttons}>
        <CircleButton
          testID={R.IDs.earnStampButton}
          label={R.I18n.t('btn_earn_stamp')}
          picture={R.Images.img_button_save}
          size={size}
          onPress={() => Values.props.screenProps.onQuarvel()}
        />
        <Picture
          source={R.Images.ic_slogan}
          resizeMode="contain"
          style={{ height: size, marginHorizontal: 8, width: size * sloganRatio }}
        />
        <CircleButton
          testID={R.IDs.ExchangeButton}
          label={R.I18n.t('btn_exchange')}
          picture={R.Images.img_button_use}
          size={size}
          onPress={openExchange}
        />
      </View>
    </View>
  );
}

/** The rank's picture under three hanging frames and a fan of stamps, then a long balance and two round buttons. */
export const Ilsvar: PointSlots = {
  ...Default,
  Background: {
    style: {},
    // Dimensions and colour are read when this runs, not when the module loads. The view is
    // absolute, so it takes no space from the halves in front of it.
    children: () => {
      const { MAX_WIDTH: width, ContentHeight: height } = R.Dimens;
      return <View style={[styles.background, { backgroundColor: R.Colors.pointViewBackground, height, width }]} />;
    },
  },
  TopView: top,
  ContentView: nothing,
  BottomView: () => <Bottom />,
};

/**
 * Several margins differ by platform because the text's vertical placement does; adjust them on
 * both systems.
 */
const styles = StyleSheet.create({
  background: { position: 'absolute' },
  top: { flex: 13 },
  over: { left: 0, position: 'absolute', right: 0, top: 0 },
  frames: { flexDirection: 'row' },
  side: { justifyContent: 'center', marginHorizontal: 8, width: 64 },
  middle: { flex: 1, width: 'auto' },
  visits: { alignItems: 'center', flexDirection: 'column', left: 0, position: 'absolute', right: 0, top: 2 },
  visitNumber: { fontSize: 20, lineHeight: 24, marginLeft: 0 },
  visitUnit: { lineHeight: 20, marginBottom: 0, marginLeft: 0.5 },
  visitTitle: { fontSize: 8, marginBottom: os.branch === 'android' ? 0 : undefined },
  current: { height: 18.8, left: -4, position: 'absolute', top: -4, width: 32 },
  detail: { alignSelf: 'center', height: 32, width: 47.41 },
  fan: { alignItems: 'center', justifyContent: 'flex-start', marginTop: 8 },
  bottom: { alignItems: 'center', flex: 7, justifyContent: 'center' },
  balance: { alignItems: 'flex-end', alignSelf: 'center' },
  balanceNumber: { fontSize: 42, lineHeight: 48 },
  balanceUnit: { fontSize: 16, marginBottom: os.branch === 'ios' ? 10 : 7, transform: [{ rotate: '10deg' }] },
  unitPlace: { position: 'absolute', right: 10 },
  unitPicture: { height: 32, marginBottom: os.branch === 'ios' ? 8 : 6, width: 40 },
  buttons: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
});
