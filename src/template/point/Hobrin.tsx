/*
 * Shows one page per account through pagePerAccount, with paging dots laid over the lower edge.
 * Each page passes its account down to the tier panel, the stamps and the code button, so they all
 * speak of the same one. TopView and BottomView are empty because the pages take up the whole
 * content area.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';

import type { PointSlots } from '../pointBlocks';
import { Default, nothing } from './Default';
import { Components, Values } from './material';
import { pagePerAccount } from './pagePerAccount';
import { stampLines } from './stampLines';
import { TierPanel } from './TierPanel';
import { useStampCard } from './useStampCard';

function tierPanel(account: PointAccountView) {
  // The height is rounded down before the margin is taken off: a ContentHeight of 601 on a screen
  // that is not small gives 288 − MARGIN_LARGE.
  const { ContentHeight, MARGIN_LARGE, isSmallHeight, isSemiLongDevice } = R.Dimens;
  return (
    <TierPanel
      account={account}
      retailer={account.retailer}
      height={Math.floor(ContentHeight * (isSmallHeight ? 0.45 : 0.48)) - MARGIN_LARGE}
      iconSize={isSemiLongDevice ? { height: 88, width: 156 } : { height: 64, width: 114 }}
      nameMargin={8}
    >
      {stampLines(undefined, { color: R.Colors.rankInfoExpirationDate, fontSize: 10 }, account)}
    </TierPanel>
  );
}

/**
 * A component of its own so that the hook keeps separate state for each account's page.
 */
function Stamps({ account }: { account: PointAccountView }) {
  const { MAX_WIDTH, MARGIN_LARGE, ButtonHeight, isSmallHeight, isSmallWidth } = R.Dimens;
  const { view, besideBadge } = useStampCard((onPagingWidth) =>
    Components.viewStamps?.(
      { flexGrow: 1, justifyContent: 'center', width: MAX_WIDTH },
      isSmallHeight ? { bottom: -30, height: 28, top: 'auto' } : { bottom: -40, height: 36, top: 'auto' },
      true,
      account,
      onPagingWidth,
    ),
  );
  // The outer box keeps the full width while only the inner one shrinks by besideBadge. The button
  // therefore stays aligned to the left and the badge gets the space to its right.
  const width = MAX_WIDTH - 2 * MARGIN_LARGE;
  return (
    <View style={styles.stamps}>
      {view}
      <View style={{ height: ButtonHeight, marginBottom: isSmallWidth ? 24 : 40, width }}>
        <View style={{ height: ButtonHeight, width: width - besideBadge }}>
          {Values.valNotDrawRegisterButton
            ? Components.btnQRButton?.(true, account)
            : Components.btnRegisterButton?.(true)}
        </View>
      </View>
    </View>
  );
}

/**
 * A visitor who is not logged in gets no tier panel, and the stamps area then fills the page by
 * its flex.
 */
const page = (account: PointAccountView) => (
  <View style={styles.page}>
    {Values.props.user.isLoggedIn && tierPanel(account)}
    <Stamps account={account} />
  </View>
);

/** A page for each account: a framed tier panel, its stamps and a button. */
export const Hobrin: PointSlots = {
  ...Default,
  TopView: nothing,
  // The dots' height of 24 or 40 equals the margin under the button in Stamps, so they fall into
  // that gap. Both must change together. The layer ignores touches so that swipes reach the pages.
  ContentView: () =>
    pagePerAccount(
      page,
      <View style={[styles.dots, { height: R.Dimens.isSmallWidth ? 24 : 40 }]}>{Components.viewPointPaging?.()}</View>,
    ),
  BottomView: nothing,
};

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1 },
  stamps: { alignItems: 'center', flex: 1, justifyContent: 'flex-end' },
  dots: {
    alignItems: 'center',
    bottom: 0,
    justifyContent: 'center',
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
  },
});
