/*
 * Draws a card with the rank picture, the currency lines and a button side by side, over a press
 * area that covers the whole card and switches to the points tab. The press area comes first, so
 * the later children lie on top of it, and their pointerEvents decide which touches fall through.
 * The button and the press area share one timestamp, which lets the card ignore a touch that comes
 * right after a button press. At the end, a hook gathers the account's data and the home actions
 * and is joined to the card as a block.
 */
import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { HiddenWhens } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { type PointCurrencies, useCurrencies } from '#/uikit/points/currencies';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { type ShadowName, shadows } from '../shadows';
import { CurrenciesView, UsernameLine } from './CurrenciesView';
import { type LineChoice, rankPointLines } from './rankPointLines';
import { TierImageView } from './TierImageView';

/** Milliseconds. A finger that slips off the button must not open the points too. */
const IGNORED_AFTER_BUTTON = 300;

interface RankPointProps extends LineChoice {
  tierName?: string;
  tierIcon?: string;
  currencies: PointCurrencies;
  isShowUsername?: boolean;
  /** One of `R.Enums.ACTION_RANK_POINT_BTN_TYPE`. */
  actionRankPointBtn?: string;
  onButtonPress?: (type: string) => void;
  onTierPress?: () => void;
  switchTab?: (position: number | undefined) => void;
  shadow?: ShadowName;
  style?: StyleProp<ViewStyle>;
}

/** Rank and balances on one card, with the button for the till. */
export function RankPointView(props: RankPointProps) {
  // The rest object also holds the handlers and the button type, but rankPointLines reads only the
  // fields of LineChoice from it.
  const { tierName, tierIcon, currencies, isShowUsername = false, shadow, style, ...choice } = props;
  const { SCAN_QR, NONE } = R.Enums.ACTION_RANK_POINT_BTN_TYPE;
  // A missing type means the scan button. Only an explicit NONE takes the button off the card.
  const { actionRankPointBtn: action = SCAN_QR, onButtonPress, onTierPress, switchTab } = props;
  // Starting at minus infinity makes the difference infinite, so a card press counts even if the
  // button was never used. A ref keeps the time between renders without causing one.
  const pressedAt = useRef(-Infinity);
  return (
    <View style={[R.Layout.shadowStyle, styles.card, shadow && shadows[shadow], style]}>
      <PressArea
        label={R.I18n.t('tab_point')}
        onPress={() => {
          // After a button press at 1000, a card press at 1200 is dropped (200 is below 300), and
          // one at 1300 switches the tab.
          if (Date.now() - pressedAt.current >= IGNORED_AFTER_BUTTON) switchTab?.(R.Enums.TAB_POSITION.POINT);
        }}
        style={StyleSheet.absoluteFill}
      />
      <View style={R.Constants.enableTouchableOnRankIcon ? styles.passing : styles.untouchable}>
        <TierImageView tierName={tierName} tierIcon={tierIcon} onTierPress={onTierPress} />
      </View>
      <View style={[styles.lines, styles.untouchable]}>
        {isShowUsername && <UsernameLine />}
        <CurrenciesView lines={rankPointLines(currencies, choice)} />
      </View>
      {action !== NONE && (
        <View style={styles.button}>
          <ActionButton
            onPress={() => {
              // Set before the handler runs, so the card is already blocked however long the
              // handler takes or if it throws.
              pressedAt.current = Date.now();
              onButtonPress?.(action);
            }}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The colours, font and sizes are read from R during the render. Where the card's own font or
 * background is not set, the general bold font and the home button's background take over.
 */
function ActionButton({ onPress }: { onPress: () => void }) {
  const { Colors, Dimens, Fonts } = R;
  return (
    <ColoredButton
      type="vertical"
      testID={R.IDs.scanQRCodeButton}
      title={R.I18n.t('point_qr_scan_button')}
      titleColor={Colors.homeViewButtonText}
      boldStyle={{ fontFamily: Fonts.rankPointInfoQRButtonTitle ?? Fonts.bold }}
      verticalFontSize={10}
      numberOfLines={0}
      icon={R.IconName.ic_scan_qr_code}
      iconImage={R.Images.ic_scan_qr_code}
      iconSize={Dimens.HomeButtonIconSize}
      iconColor={Colors.homeViewButtonText}
      backgroundColor={Colors.pointViewQRButtonBackground ?? Colors.homeViewButtonBackground}
      onClicked={onPress}
      style={styles.fill}
    />
  );
}

/**
 * With 'box-none' the wrapper itself takes no touches but its children can, so the picture stays
 * pressable and the space around it reaches the press area. With 'none' the children are passed
 * over too, so a touch on the currency lines opens the points.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', backgroundColor: 'white', flexDirection: 'row', justifyContent: 'center' },
  passing: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  lines: { flex: 1, justifyContent: 'center', marginRight: 4 },
  button: { height: 72, width: 72 },
  fill: { height: '100%' },
});

/**
 * The rank picture comes from the media info under IMG_RANK, and from tierIcon if that type or its
 * entry is missing or empty. An account without a previous tier counts as being at its first rank,
 * and so does a missing account; rankPointLines uses this only for the type 'zarvo'. With tier
 * groups, a press on the picture opens the group's detail instead of the rank's.
 */
function useRankPoint() {
  const { IMG_RANK } = R.Enums.MEDIA_INFO_TYPE;
  const { openGroupRankDetail, openRankDetail, pressRankPoint, switchTab } = useHomeActions();
  return {
    tierName: useCurrentAccount((account) => account?.tierName),
    tierIcon: useCurrentAccount((account) => (IMG_RANK && account?.tierMediaInfo?.[IMG_RANK]) || account?.tierIcon),
    currencies: useCurrencies(),
    isFirstRank: useCurrentAccount((account) => !account?.previousTier),
    onButtonPress: pressRankPoint,
    onTierPress: R.Layout.isHasTierGroup ? openGroupRankDetail : openRankDetail,
    switchTab,
  };
}

export const rankPointBlock = block(RankPointView, useRankPoint, [HiddenWhens.NOT_LOGIN]);
