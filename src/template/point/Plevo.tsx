/*
 * Replaces only the top slot of the default page. The function top stacks the member's number, the
 * name, optional visits and two columns of balances, using the small helpers above it. The figures
 * come from the first entry of Values.state.data, and ShowVisitedView from the layout decides both
 * the contents and the height.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { PrefixPointUnitText } from '#/uikit/points/PrefixPointUnitText';
import { AppText } from '#/uikit/text/AppText';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { headerHeight } from './headerHeight';
import { Components, Values } from './material';

function memberNumber() {
  const { Colors, Dimens, Fonts, I18n } = R;
  // The number depends on the user and on the current account, so it follows a change of
  // accountId.
  const id = cardNumberOf(Values.props.user, Values.state.accountId);
  return (
    <AppText
      numberOfLines={1}
      style={{
        color: Colors.customerIDTitleText,
        fontFamily: Fonts.customerIDTitle,
        fontSize: Dimens.customerIDTitleFontSize,
        marginTop: 4,
      }}
      text={I18n.t('customer_name_id', { id })}
    />
  );
}

/**
 * A title without a translation becomes undefined instead of null, and a missing count is shown as
 * 0.
 */
function visits() {
  const { visitedTextFontSize, visitedUnitTextFontSize = 24 } = R.Dimens;
  return (
    <PrefixPointUnitText
      title={R.I18n.lookup('store_visited') ?? undefined}
      visited={Values.state.data[0]?.purchaseCount ?? 0}
      containerStyle={styles.visits}
      titleStyle={{ fontSize: visitedTextFontSize }}
      pointStyle={styles.number}
      unitStyle={{ fontSize: visitedUnitTextFontSize }}
    />
  );
}

/**
 * Draws either balance. The default of 0 covers a member whose data is still empty, since the
 * caller then passes undefined. The unit is read from the first entry and is the same for both
 * columns.
 */
function balance(point = 0) {
  const look = { color: R.Colors.currentPointValueText, fontFamily: R.Fonts.point };
  return (
    <View style={styles.balance}>
      <PointUnitText
        animated
        point={point}
        unit={Values.state.data[0]?.unit}
        pointStyle={[styles.number, look]}
        unitStyle={[styles.unit, look]}
      />
    </View>
  );
}

function top() {
  // Member data is read below this point, so a visitor who is not logged in gets an empty slot.
  if (!Values.props.user.isLoggedIn) return null;
  const { Colors, Dimens, Fonts, I18n, Layout } = R;
  const { ShowVisitedView, ShowValidate } = Layout.pointLayout ?? {};
  const [first] = Values.state.data;
  // The shadow is optional; React Native ignores an undefined entry in the list.
  const title = [
    { color: Colors.currentPointTitleText, fontFamily: Fonts.pointTitle, fontSize: Dimens.pointTitleFontSize },
    Layout.pointTitleShadowStyle,
  ];
  // The height is capped only without visits, because that row needs 32 plus margins of 8 on both
  // sides, 48 in all. Those margins also replace the name's own bottom margin. The logo is left
  // out on short screens to save height. ShowValidate affects only the font size of the date,
  // which is requested in both cases.
  return (
    <View style={[styles.top, !ShowVisitedView && { maxHeight: headerHeight() }]}>
      {!Dimens.isRatioEqualOrSmallerThanNormal && Components.viewTopLogo?.()}
      {memberNumber()}
      {Components.txtCustomerName?.({ marginBottom: ShowVisitedView ? 0 : 8 }, undefined, true)}
      {ShowVisitedView && visits()}
      <View style={styles.columns}>
        <View style={styles.column}>
          {Components.txtCurrentPoint?.()}
          {balance(first?.redeemableBalance)}
          {Components.txtValidDate?.(ShowValidate ? { fontSize: 10 } : undefined)}
        </View>
        <View style={styles.column}>
          <AppText style={title} text={I18n.t('totalEarnPoint')} />
          {balance(first?.earnedBalance)}
        </View>
      </View>
    </View>
  );
}

/** The member's number and name, the visits, and two balances side by side. */
export const Plevo: PointSlots = { ...Default, TopView: top };

/**
 * Equal flex on the two columns keeps the balances side by side at half the width each, however
 * long the numbers are.
 */
const styles = StyleSheet.create({
  top: { alignItems: 'center', flex: 0.67, justifyContent: 'center', width: '100%' },
  visits: { alignItems: 'center', height: 32, marginVertical: 8, width: '100%' },
  number: { fontSize: 32 },
  unit: { fontSize: 24 },
  columns: { alignItems: 'flex-start', flexDirection: 'row', width: '100%' },
  column: { alignItems: 'center', flex: 1 },
  balance: { alignItems: 'center', flexDirection: 'row', height: 32, justifyContent: 'center' },
});
