/*
 * Lays out two columns, with name and rank picture on the left, and balance and rank hints on the
 * right. The upper cells share one fixed height and the lower cells another, so the rows line up
 * across the columns without measuring. The divider lies over both columns, and its position is
 * computed from the same heights. The outer component checks that there is a member with an
 * account, and the small components below it then read what they need through their own hooks.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { RedeemableBalanceText } from '#/uikit/points/RedeemableBalanceText';
import { AppText } from '#/uikit/text/AppText';
import { TextSuffix } from '#/uikit/text/TextSuffix';

import { useHomeActions } from '../../homeActionsContext';
import { useIsSignedIn, useMemberName, useMemberNumber } from '../memberIdentity';
import { useCurrencyBalance } from '../useCurrencyBalance';
import { useFirstAccount } from '../useFirstAccount';
import { RankLines } from './RankFullInfo';
import { useRankLines } from './useRankLines';

/**
 * Height of the upper cell in both columns. The divider's position starts from it, so the cells
 * must keep exactly this height whatever they contain.
 */
const TOP = 65;
/**
 * Height of the rank hints and side of the square rank picture, which keeps the lower row level.
 */
const BOTTOM = 88;
/**
 * Height of the divider's box and of the ornament in it. Half of it is taken off to centre the
 * divider in the gap.
 */
const DIVIDER = 5;

interface UserPointProps {
  /** Index of the currency in the retailer's rules. */
  currencyIndex?: number;
  style?: StyleProp<ViewStyle>;
  /** Draws a plain line instead of the ornament. */
  useLineDevider?: boolean;
}

/** Everything about the member in one block: name, balance and rank. */
export function UserPoint({ currencyIndex, style, useLineDevider = false }: UserPointProps) {
  const isSignedIn = useIsSignedIn();
  const hasAccount = useFirstAccount((account) => account !== undefined);
  // Both are needed, since either one can be missing without the other. The hooks stand above this
  // return so that their order never changes.
  if (!isSignedIn || !hasAccount) return null;

  const { DeviceRatio, MARGIN_LARGE, SCREEN_WIDTH } = R.Dimens;
  // The 8 is the gap between the columns in the styles, and the two must change together. A screen
  // of 375 with margins of 16 leaves 375 - 32 - 8 = 335.
  const room = SCREEN_WIDTH - 2 * MARGIN_LARGE - 8;
  // The least width of a column: 88, or 30 percent of the room on narrow screens. A room of 335
  // gives 88, and a room of 240 gives 72.
  const narrow = Math.min(88, 0.3 * room);
  // The limits complete each other: when one column is at its minimum of 88, the other can reach
  // 335 - 88 = 247, and together they fill the room.
  const width = { maxWidth: room - narrow, minWidth: narrow };
  // Both columns use this gap, and the divider is centred in it. With 64 its top is 65 + (64 - 5)
  // / 2 = 94.5, so its middle is at 97, which is 65 plus half the gap.
  const gap = DeviceRatio({ small: 32, default: 64 });
  return (
    <View style={style}>
      <View style={[styles.columns, { marginHorizontal: MARGIN_LARGE }]}>
        <View style={[styles.left, width, { gap }]}>
          <Name />
          <RankPicture />
        </View>
        <View style={[styles.right, width, { gap }]}>
          <Balance currencyIndex={currencyIndex} />
          <Rank />
        </View>
      </View>
      <Divider isLine={useLineDevider} top={TOP + (gap - DIVIDER) / 2} />
    </View>
  );
}

/**
 * The box keeps its height even if there is neither name nor number, so the picture below does not
 * move up. Its content is aligned to the bottom, and each of the two texts is left out on its own
 * when empty.
 */
function Name() {
  const name = useMemberName();
  const number = useMemberNumber();
  // Each retailer has its own member numbers. With several retailers, nobody could tell whose number this is.
  const hasOneRetailer = useAppSelector(({ store }) => store.retailers.length === 1);
  const { Colors, Dimens, Fonts } = R;
  const look = { color: Colors.customerNameTitleText, fontFamily: Fonts.customerNameTitle };
  const idLook = { color: Colors.customerIDTitleText, fontFamily: Fonts.customerIDTitle };
  return (
    <View style={styles.top}>
      {!!name && (
        <TextSuffix
          text={{ value: name, style: [look, { fontSize: Dimens.customerNameTitleFontSize }] }}
          suffix={{
            value: R.I18n.lookup('customer_name_suffix'),
            style: [styles.suffix, look, { fontSize: Dimens.customerIDTitleFontSize }],
          }}
        />
      )}
      {hasOneRetailer && !!number && (
        <AppText
          numberOfLines={1}
          style={[styles.id, idLook, { fontSize: Dimens.customerIDTitleFontSize }]}
          text={R.I18n.t('customer_name_id', { id: number })}
        />
      )}
    </View>
  );
}

/**
 * Needs no check for a signed-in member, because UserPoint draws it only for one.
 */
function RankPicture() {
  const tierIcon = useFirstAccount((account) => account?.tierIcon);
  const { openRankDetail } = useHomeActions();
  const picture = (
    <Picture
      source={tierIcon}
      placeholder={R.Images.ic_tier_default}
      resizeMode="contain"
      style={{ height: BOTTOM, width: BOTTOM }}
    />
  );
  // The press area sets alignSelf to 'flex-start'; otherwise it would stretch over the column and
  // react beside the picture.
  if (!R.Constants.enableTouchableOnRankIcon) return picture;
  return (
    <PressArea label={R.I18n.t('rank_detail')} onPress={openRankDetail} style={styles.picture}>
      {picture}
    </PressArea>
  );
}

/**
 * The number, unit and date come from one hook for the same currency, so they cannot belong to
 * different ones. Without a date, the number moves down to the bottom of the cell.
 */
function Balance({ currencyIndex }: { currencyIndex?: number }) {
  const { redeemableBalance, unitShort, validDate } = useCurrencyBalance(currencyIndex);
  return (
    <View style={[styles.top, styles.end]}>
      <RedeemableBalanceText
        redeemableBalance={redeemableBalance}
        unit={unitShort}
        redeemStyle={[styles.balance, { fontFamily: R.Fonts.point }]}
        unitStyle={[styles.unit, { fontFamily: R.Fonts.pointUnit }]}
      />
      {!!validDate && (
        <AppText numberOfLines={1} style={[styles.date, { color: R.Colors.homePoint }]} text={validDate} />
      )}
    </View>
  );
}

function Rank() {
  const tierName = useFirstAccount((account) => account?.tierName);
  // UserPoint has already made sure of an account, so the empty list mainly serves the type, which
  // allows undefined.
  const lines = useRankLines() ?? [];
  const { Colors, Fonts } = R;
  return (
    <View style={styles.rank}>
      <AppText
        style={[styles.rankName, { color: Colors.currentPointValueText, fontFamily: Fonts.bold }]}
        text={tierName}
      />
      <RankLines
        lines={lines}
        style={[styles.rankLine, { color: Colors.percentToNextRankText, fontFamily: Fonts.regular }]}
      />
    </View>
  );
}

/**
 * Placed against the outer view, not the columns, so it also spans their side margins. It ignores
 * touches, because it lies above the columns and would otherwise catch presses meant for them. The
 * ornament takes the colour of the rank, or white without one; the plain line does not depend on
 * the rank.
 */
function Divider({ isLine, top }: { isLine: boolean; top: number }) {
  const tierColor = useFirstAccount((account) => account?.tierColor);
  const { Colors, Images } = R;
  return (
    <View style={[styles.divider, { top }]}>
      {isLine ? (
        <View style={[styles.line, { backgroundColor: Colors.userPointDivideLine ?? Colors.brown }]} />
      ) : (
        <Picture
          source={Images.ic_line_02}
          resizeMode="contain"
          tintColor={tierColor ?? Colors.white}
          style={styles.ornament}
        />
      )}
    </View>
  );
}

/**
 * The balance has a line height of 48, which leaves 65 - 48 = 17 of the upper cell for the date in
 * size 12. Larger fonts here need a larger TOP.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 8 },
  left: { flexShrink: 1 },
  right: { flexGrow: 1 },
  top: { height: TOP, justifyContent: 'flex-end' },
  end: { alignItems: 'flex-end' },
  suffix: { marginLeft: 4 },
  id: { marginTop: 4 },
  picture: { alignSelf: 'flex-start' },
  balance: { fontSize: 48, lineHeight: 48 },
  unit: { fontSize: 32, marginLeft: 4 },
  date: { flexShrink: 0, fontSize: 12 },
  rank: { gap: 4, height: BOTTOM, justifyContent: 'center' },
  rankName: { fontSize: 20, textAlign: 'center' },
  rankLine: { fontSize: 10, lineHeight: 12 },
  divider: {
    alignItems: 'center',
    height: DIVIDER,
    justifyContent: 'center',
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
  },
  line: { height: 1, width: '100%' },
  ornament: { height: DIVIDER, width: 228 },
});
