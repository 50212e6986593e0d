/*
 * Lays out a headline above a row with the rank panel on the left and two balance cards stacked on
 * the right. The outer component checks that there is a signed-in member with an account, then
 * works out all heights from the screen and hands them down. Each balance card looks up its own
 * currency by position, and the second one also carries the ranking as its child.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { ThreeDButton } from '#/uikit/buttons/ThreeDButton';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

import { useHomeActions } from '../../homeActionsContext';
import { useIsSignedIn } from '../memberIdentity';
import { useCurrencyBalance } from '../useCurrencyBalance';
import { useFirstAccount } from '../useFirstAccount';
import { CardPanel } from './CardPanel';
import { cardSizes, useHasCard } from './memberCards';
import { RankingPositionView } from './RankingPositionView';
import { SubscriptionRankInfo } from './SubscriptionRankInfo';

/** The home of editions that sell member cards: rank, two balances and the ranking. */
export function SubscriptionUserInfo() {
  const isSignedIn = useIsSignedIn();
  const hasAccount = useFirstAccount((account) => account !== undefined);
  const { openRanking } = useHomeActions();
  // Visitors, and members whose account is not there yet, see nothing. This return has to stay
  // below the hooks above, since React needs the same hooks in the same order on each render.
  if (!isSignedIn || !hasAccount) return null;
  const { margin } = cardSizes();
  const byHeight = R.Dimens.SubscriptionDynamicDeviceHeight;
  // Platforms other than iOS get 5 more: a small screen has 240 on iOS and 245 elsewhere.
  const height = byHeight({ small: 240, normal: 252, default: 288 }) + (os.branch === 'ios' ? 0 : 5);
  // The second card takes what is left after this height and the gap of 4 in styles.balances. On a
  // small iOS screen that is 240 - 76 - 4 = 160. If the gap changes, the 4 in the subtraction has
  // to change with it, or the two cards no longer fill the row exactly.
  const first = byHeight({ small: 76, normal: 80, default: 92 });
  return (
    <View style={{ margin }}>
      <Headline />
      <View style={[styles.cards, { height, marginVertical: margin }]}>
        <SubscriptionRankInfo style={styles.rank} />
        <View style={styles.balances}>
          <BalanceCard position={0} height={first} />
          <BalanceCard position={1} height={height - first - 4}>
            <RankingPositionView onPress={openRanking} />
          </BalanceCard>
        </View>
      </View>
    </View>
  );
}

/**
 * A disabled button serves as a plain label here. Without a card both of its colours are
 * transparent, so only the title shows.
 */
function Headline() {
  const hasCard = useHasCard();
  const { darkOrange, orange } = R.Colors;
  return (
    <ThreeDButton
      disabled
      height={28}
      title={R.I18n.t(hasCard ? 'drovane_member_card_title_bought' : 'drovane_member_card_title')}
      topColor={hasCard ? orange : 'transparent'}
      backColor={hasCard ? darkOrange : 'transparent'}
    />
  );
}

interface BalanceCardProps {
  /** Index of the currency in the retailer's rules. */
  position: number;
  height: number;
  /**
   * Drawn under a separator line at the bottom of the card; without children the line is left out
   * too.
   */
  children?: ReactNode;
}

/**
 * The content spreads its parts evenly over the given height, so a missing date or missing
 * children leave more space between the others instead of a hole.
 */
function BalanceCard({ position, height, children }: BalanceCardProps) {
  const { currencyDisplayName, redeemableBalance, unitShort, validDate } = useCurrencyBalance(position);
  const { spacing } = cardSizes();
  const { Colors, Fonts } = R;
  // The fonts made for the home view come first, and the general point fonts step in only where
  // those are null or undefined.
  const number = { color: Colors.homeViewCurrencyPoint, fontFamily: Fonts.homeViewPointValue ?? Fonts.point };
  const unit = { color: Colors.homeViewCurrencyUnit, fontFamily: Fonts.homeViewPointUnit ?? Fonts.pointUnit };
  return (
    <CardPanel style={{ height }}>
      <View style={[styles.content, { paddingVertical: spacing }]}>
        <AppText
          numberOfLines={1}
          style={[styles.title, { color: Colors.light_black, fontFamily: Fonts.pointTitle }]}
          text={currencyDisplayName}
        />
        <View style={styles.band}>
          <PointUnitText
            animated
            point={redeemableBalance}
            pointStyle={[styles.number, number]}
            unit={unitShort}
            unitStyle={[styles.unit, unit]}
          />
        </View>
        {!!validDate && (
          <AppText
            numberOfLines={1}
            style={[styles.date, { color: Colors.validDateText, fontFamily: Fonts.bold }]}
            text={validDate}
          />
        )}
        {children && (
          <>
            <View style={[styles.separator, { backgroundColor: Colors.homeViewButtonSeperateLine }]} />
            {children}
          </>
        )}
      </View>
    </CardPanel>
  );
}

/**
 * The flex values 1 and 2 split the width that remains after the gap of 8: in a row 308 wide, the
 * rank gets 100 and the balances 200.
 */
const styles = StyleSheet.create({
  cards: { flexDirection: 'row', gap: 8 },
  rank: { flex: 1 },
  balances: { flex: 2, gap: 4 },
  content: { alignItems: 'center', flex: 1, justifyContent: 'space-evenly' },
  title: { fontSize: 12, textAlign: 'center' },
  band: { height: 36, justifyContent: 'center' },
  number: { fontSize: 32, lineHeight: 36 },
  unit: { fontSize: 20, marginLeft: 4 },
  date: { fontSize: 8 },
  separator: { alignSelf: 'stretch', height: 1, marginHorizontal: 8 },
});
