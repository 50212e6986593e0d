/*
 * Lets a member choose an amount of points for one staff member and tells how the gift went.
 * InputPoint hands the amount to `confirm`, which awaits `gift.give` and puts the outcome into
 * `result`; that state alone opens the TipCard. Closing the card after a gift that arrived runs
 * `leave` with a delay, and `useGift` calls the same `leave` when news report a booked gift to
 * this staff member. FetchedPlace wraps only the input, so the portrait does not depend on the
 * query for the limits.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getSessionInfo } from '#/action/session/sessionInfo';
import { UserService } from '#/action/userService';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { switchTabWhenFinishProcessRelatedPoint } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { InputPoint } from './InputPoint';
import { TipCard } from './TipCard';
import type { TipHost } from './tipHost';
import { isLowScreen, TipStaffAvatarView } from './TipStaffAvatarView';
import { type Given, useGift } from './useGift';
import { useTipLimits } from './useTipLimits';

/** Lets the card close before the page does. */
const LEAVE_AFTER = 200;

type Props = Pick<StackScreenProps<Routes, 'TipStaff' | 'GalleryTipStaff'>, 'route'> & {
  /**
   * The store comes from the route here, so the host's optional `selectedStore` is left out.
   */
  screenProps: Omit<TipHost, 'selectedStore'>;
};

/**
 * A given text wins; without one, `hasArrived` picks between success and the unspecified error.
 */
const outcomeOf = ({ hasArrived, text }: Given): string =>
  text ?? R.I18n.t(hasArrived ? 'tip_success' : 'UNSPECIFIED_ERROR');

/** Asks how many points a staff member gets. */
export function TipStaffView({ route, screenProps }: Props) {
  const { selectedStaff, selectedStore, accountInfo } = route.params;
  const { rootNavigation, popToTop } = screenProps;
  const dispatch = useAppDispatch();
  const isOnline = useConnectionCheck();
  const { validation, query } = useTipLimits();
  // The initializer runs once per mount, so later renders keep the same balance and currency.
  const [redeem] = useState(() => UserService.getRedeemableObject(accountInfo, R.Constants.tipCurrencyIndex));
  const leave = () => {
    // The member may have left the page already.
    if (rootNavigation.isFocused()) {
      // This runs before the page is popped. A call that comes when the page has lost focus skips
      // the navigation and only refreshes the session.
      switchTabWhenFinishProcessRelatedPoint();
      if (popToTop) popToTop();
      else rootNavigation.goBack();
    }
    dispatch(getSessionInfo(true)).catch(() => undefined);
  };
  const parties = {
    accountId: accountInfo.account.id,
    targetAccountId: selectedStaff.id,
    rewardCurrencyId: redeem.currencyId,
    logicalId: selectedStaff.logicalId,
    receiver: selectedStaff.customer?.name,
  };
  const gift = useGift(parties, leave);
  const [result, setResult] = useState<Given & { isShown: boolean }>({ isShown: false, hasArrived: false });

  // The connection is checked at the press, not at render. An undefined answer means that a popup
  // or the news tell the outcome, so no card is opened.
  const confirm = async (amount: number) => {
    if (result.isShown || !isOnline()) return;
    const given = await gift.give(amount);
    if (given) setResult({ isShown: true, ...given });
  };

  // The other fields of `result` stay, so the card keeps its words while it closes. After a failed
  // gift only the card goes, and the member can try again.
  const close = () => {
    setResult({ ...result, isShown: false });
    if (result.hasArrived) setTimeout(leave, LEAVE_AFTER);
  };

  // With a MAX_WIDTH of 375 and a margin of 64, `width` is 247, the card is 311 wide and the
  // portrait inside it 215.
  const margin = isLowScreen() ? 32 : 64;
  const width = R.Dimens.MAX_WIDTH - 2 * margin;
  const storeName = selectedStore.namePublic || selectedStore.name;
  return (
    <Page title={R.I18n.t('tip_title')} scrolls="page">
      <View style={styles.content}>
        <TipStaffAvatarView staffInfo={selectedStaff} storeName={storeName} width={width} />
        <AppText style={[styles.to, { fontFamily: R.Fonts.bold }]} text={R.I18n.lookup('tip_point')} />
        <FetchedPlace query={query}>
          <InputPoint
            redeem={redeem}
            validation={validation}
            fixedAmount={gift.fixedAmount}
            loading={gift.isGiving}
            onConfirm={(amount) => void confirm(amount)}
            pointTextStyle={{ color: R.Colors.tipCurrentPointText }}
          />
        </FetchedPlace>
      </View>
      <TipCard
        visible={result.isShown}
        label={outcomeOf(result)}
        onClose={close}
        width={R.Dimens.MAX_WIDTH - margin}
        shade={0.7}
        style={styles.result}
      >
        {result.hasArrived && <TipStaffAvatarView staffInfo={selectedStaff} storeName={storeName} width={width - 32} />}
        <AppText style={styles.outcome} text={outcomeOf(result)} />
      </TipCard>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 16, paddingHorizontal: 16, paddingVertical: 24 },
  to: { fontSize: 16, textAlign: 'center' },
  result: { paddingBottom: 32 },
  outcome: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
});
