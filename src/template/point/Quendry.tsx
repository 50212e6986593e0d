/*
 * Builds one page per account and lays a single shared foot over them. Both go through
 * ContentView, and the top and bottom slots are emptied so that the pages have the card to
 * themselves. The foot is placed absolutely, so its height takes no room from a page's own column.
 */
import { Children } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';

import type { PointSlots } from '../pointBlocks';
import { centredBalance } from './centredBalance';
import { Default, nothing } from './Default';
import { Components } from './material';
import { pagePerAccount } from './pagePerAccount';

/**
 * Called with one account, which it hands to each part, so a page shows that account's data and
 * not the current one's. A part added here needs the account too.
 */
function page(account: PointAccountView) {
  const { MARGIN_MEDIUM, MARGIN_SMALL, MAX_WIDTH, PointViewIconSize, isSmallWidth } = R.Dimens;
  // Shared by the date and the rank line, so a change affects both.
  const bold = { fontFamily: R.Fonts.bold, fontSize: 12 };
  return (
    <View style={[styles.page, { marginTop: MARGIN_MEDIUM }]}>
      {Components.iconTier?.({ height: isSmallWidth ? 44 : 60, width: PointViewIconSize.width }, undefined, account)}
      {Components.txtCustomerName?.(undefined, undefined, false, account, true)}
      {Components.txtTitleCurrentRank?.({ marginTop: 4 }, account)}
      {centredBalance(undefined, { fontSize: 32 }, { bottom: 2, fontSize: 24 }, account)}
      {Components.txtValidDate?.(bold, account)}
      <View style={[styles.line, { backgroundColor: R.Colors.currentPointTitleText }]} />
      {Components.txtFullInfoRank?.(bold, account, { width: MAX_WIDTH - 2 * MARGIN_SMALL })}
    </View>
  );
}

/**
 * The foot's box-none lets touches in its gaps reach the page below, while its buttons still
 * react. Children.toArray gives the buttons keys and turns a missing component into an empty list.
 */
function foot() {
  const { MARGIN_MEDIUM, PADDING_MEDIUM, isRatioEqualOrSmallerThanNormal } = R.Dimens;
  const side = isRatioEqualOrSmallerThanNormal ? 4 : PADDING_MEDIUM;
  return (
    <View style={[styles.foot, { bottom: MARGIN_MEDIUM, left: side, right: side }]}>
      {Components.iconSubLogoes?.()}
      <View style={[styles.buttons, { marginVertical: MARGIN_MEDIUM }]}>
        {Children.toArray(Components.btnFeatureButtons?.())}
      </View>
      {Components.viewPointPaging?.()}
    </View>
  );
}

/** A page for each account. Sub-logos, buttons and page dots lie over all pages. */
export const Quendry: PointSlots = {
  ...Default,
  TopView: nothing,
  // The page is passed as a function to be called per account, the foot as a finished element.
  ContentView: () => pagePerAccount(page, foot()),
  BottomView: nothing,
};

const styles = StyleSheet.create({
  page: { alignItems: 'center', alignSelf: 'stretch' },
  line: { height: 1, marginVertical: 4, width: 64 },
  foot: { alignItems: 'center', pointerEvents: 'box-none', position: 'absolute' },
  buttons: { flexDirection: 'row', width: '100%' },
});
