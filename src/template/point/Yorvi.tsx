/*
 * Builds one layout of the point card as an object of slots: a scrolling card with the member's
 * code above the points summary, and a row of feature buttons under it. The functions take no
 * arguments, because they read the shared Values, Components and R each time a slot is drawn. Both
 * drawing slots give null unless isMember holds, so a visitor gets neither code nor buttons. The
 * card passes visits and rankHints on to PointInfoView as functions, not as finished elements.
 * Blocks of Components are called with ?., so a block that is not offered leaves its place empty.
 */
import { Children, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { firstAccount } from '#/store/selectors/membership';
import { PointTextFullRank } from '#/uikit/points/PointTextFullRank';

import type { PointSlots } from '../pointBlocks';
import { Default, nothing } from './Default';
import { Components, Values } from './material';
import { sideInset, spacing, visitRowHeight } from './yorvi/measures';
import { MemberNumberCode } from './yorvi/MemberNumberCode';
import { PointInfoView } from './yorvi/PointInfoView';
import { SerialCode } from './yorvi/SerialCode';
import { rankHintLines } from './yorvi/texts';
import { TokenCode } from './yorvi/TokenCode';

/**
 * Being logged in is not enough: a missing or empty accounts list gives false, since a length of
 * undefined or 0 turns into false.
 */
function isMember(): boolean {
  const { isLoggedIn, accounts } = Values.props.user;
  return isLoggedIn && Boolean(accounts?.length);
}

/**
 * The edition's YorviQRType picks the kind of code. Without pointLayout or without the setting it
 * is 'token'. A value that matches no case draws no code, but the coloured box around it in the
 * card remains.
 */
function code(): ReactNode {
  const { user } = Values.props;
  switch (R.Layout.pointLayout?.YorviQRType ?? 'token') {
    case 'token':
      return <TokenCode />;
    case 'card-serial': {
      // The first field with the matching key wins. If the person, the data or the field is
      // missing, SerialCode is still drawn and gets undefined as its serial.
      const field = user.person?.data?.find(({ integrationKey }) => integrationKey === R.Enums.CARD_INTERGRATION_KEY);
      return <SerialCode serial={field?.value} />;
    }
    case 'logical-id': {
      // MemberNumberCode is built only for a number that is not empty, so it need not deal with a
      // missing one.
      const number = cardNumberOf(user);
      return number && <MemberNumberCode number={number} />;
    }
    default:
      return null;
  }
}

function visits() {
  // The spacer, 6 high, stands in for the block when the edition does not show visits.
  if (!R.Layout.pointLayout?.ShowVisitedView) return <View style={styles.noVisits} />;
  const { I18n, Colors } = R;
  // No account or no count is shown as 0, so the row does not disappear for a new member.
  const value = firstAccount(Values.props)?.account.purchaseCount ?? 0;
  // The text found by lookup goes first. The || also passes over an empty text, which ?? would
  // keep.
  const title = I18n.lookup('point_store_visited') || I18n.t('store_visited');
  return (
    <View style={styles.visitBlock}>
      <View style={[styles.visitRow, { height: visitRowHeight() }]}>
        {Components.txtVisited?.(
          { value, title },
          styles.visits,
          title,
          undefined,
          { color: Colors.visitedTextPointView ?? Colors.visitedText },
          styles.unit,
        )}
      </View>
      <View style={[styles.line, { backgroundColor: Colors.pointLineColor }]} />
    </View>
  );
}

/**
 * PointTextFullRank takes its lines as pairs of value and index, so each hint is wrapped with its
 * place in the list.
 */
function rankHints() {
  const { validDateFontSize: fontSize } = R.Dimens;
  return (
    <PointTextFullRank
      listInfo={rankHintLines(Values.state).map((value, index) => ({ value, index }))}
      styleContainer={styles.hints}
      styleText={[styles.hint, { color: R.Colors.validDateText, fontSize }]}
    />
  );
}

function card() {
  if (!isMember()) return null;
  // The default stands in for undefined only; a progress of null would be passed on as it is.
  const { validDate, tierName, progressValue = 0 } = Values.state;
  // Read once per draw, so that the gaps around the name, below the code and at the end of the
  // scrolled content are equal.
  const space = spacing();
  return (
    <ScrollView
      bounces={false}
      showsVerticalScrollIndicator={false}
      style={[styles.card, { width: R.Dimens.MAX_WIDTH }]}
      contentContainerStyle={{ paddingBottom: space, paddingHorizontal: sideInset() }}
    >
      {Components.txtCustomerName?.({ marginBottom: space, marginTop: space })}
      <View style={{ backgroundColor: R.Colors.pointQRViewBackground, marginBottom: space }}>{code()}</View>
      <PointInfoView
        validDate={validDate}
        renderTxtVisited={visits}
        renderTxtRedeemableBalance={() =>
          Components.txtRedeemableBalance?.(styles.balance, { fontSize: 40 }, [styles.unit, { fontSize: 28 }])
        }
        tierName={tierName}
        progressValue={progressValue}
        renderTierIcon={R.Layout.pointLayout?.YorviUseTierIcon ? (size) => Components.iconTier?.(size) : undefined}
        renderTxtFullRank={rankHints}
      />
    </ScrollView>
  );
}

/** The member's code for the till above a summary of their points. The whole card scrolls. */
export const Yorvi: PointSlots = {
  ...Default,
  TopView: nothing,
  ContentView: card,
  // Stays outside the ScrollView of the card, so the buttons do not scroll away with it.
  BottomView: () => {
    if (!isMember()) return null;
    // Because of ??, a configured gap of 0 is kept; only a missing setting falls back to the side
    // inset.
    const gap = R.Layout.pointLayout?.YorviButtonGapWidth ?? sideInset();
    return (
      <View style={{ paddingBottom: spacing(), paddingHorizontal: sideInset(), width: R.Dimens.MAX_WIDTH }}>
        <View style={styles.buttons}>{Children.toArray(Components.generateFeatureButtons?.(false, gap))}</View>
      </View>
    );
  },
};

/**
 * The sheet is built once, when the module loads. Sizes and colours that come from R or the
 * measures are therefore set inline at each draw.
 */
const styles = StyleSheet.create({
  card: { flex: 1 },
  noVisits: { height: 6 },
  visitBlock: { width: '100%' },
  // A large number may overflow its row, so that it does not move the rest.
  visitRow: { justifyContent: 'center' },
  visits: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'space-between', width: '100%' },
  line: { height: 1, marginTop: 6 },
  unit: { minWidth: 22 },
  balance: { alignItems: 'baseline', marginBottom: -8 },
  hints: { alignItems: 'center', marginTop: 8, width: '100%' },
  hint: { textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'center', width: '100%' },
});
