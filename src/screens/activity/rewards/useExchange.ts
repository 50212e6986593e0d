/*
 * Takes the member from the press on a reward to its exchange. The press function asks for the
 * reward again and compares the price, then open goes the way that exchangeWay names: the card for
 * the till, the order page or the tap service's page. The card books through bookAtTill and a
 * scanned store code through bookAtStore, and both rely on book. isRunning is shared by press and
 * bookAtStore, so that neither starts while the other runs. A listener on settledUses closes the
 * card or leaves the page once the coupon's use is settled.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useEffect, useRef, useState } from 'react';

import {
  type CouponUse,
  redeemCoupon,
  type Redemption,
  redemptionFailureKey,
  refetchCoupons,
  settledUses,
} from '#/action/coupons/redemption';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { getQuarvelDomain } from '#/action/stores/storeActions';
import { useMainScreen } from '#/app/gate/shell';
import { useIsInTab } from '#/app/gate/useIsInTab';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { tapServicePage } from '#/core/navigation/commonPages';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes, WebPageParameters } from '#/core/navigation/routes';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { currentOrFirstAccount, entryOf } from '#/store/selectors/membership';

import { type CouponReward, exchangeWay, infoOf, isCouponReward, priceOf, type Reward } from './rewards';
import { useClosePage } from './useClosePage';
import { fetchReward } from './useRewards';

/** What the tap service's page needs to know about the reward. */
function tapServiceParameters(reward: Reward, currencyId: string): Pick<WebPageParameters, 'command' | 'cookies'> {
  const { webviewQuarvelRedeemCmd, webviewQuarvelUseCouponCmd } = R.Constants;
  if (isCouponReward(reward)) {
    const { couponId, distributionId, claimId } = reward;
    // An empty or missing distribution or claim id is passed on as undefined.
    const cookies = { couponId, distributionId: distributionId || undefined, claimId: claimId || undefined };
    return { command: webviewQuarvelUseCouponCmd, cookies };
  }
  const { giftId } = reward;
  // Through priceOf the amount is a number in any case: 0 if it cannot be read as one.
  const cookies = { giftId, rewardCurrencyId: currencyId, rewardAmount: priceOf(reward) };
  return { command: webviewQuarvelRedeemCmd, cookies };
}

/** Exchanges points for a reward. `exchangeWay` decides how. */
export function useExchange(reward: Reward, currencyId: string) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const main = useMainScreen();
  const isInTab = useIsInTab();
  const closePage = useClosePage();
  const [isOpening, setOpening] = useState(false);
  /** The coupon on the card for the till. The card needs the same object as long as a booking runs. */
  const [atTill, setAtTill] = useState<CouponReward>();
  // A ref and not state: it changes at once, so a second press is turned away even before the next
  // render.
  const isRunning = useRef(false);
  // Read when an answer arrives: by then the member may have closed the card.
  const isCardOpen = useRef(false);
  isCardOpen.current = atTill !== undefined;

  const isOnline = useConnectionCheck();
  const backToList = useCallback(() => {
    setAtTill(undefined);
    closePage();
  }, [closePage]);
  // As an effect event it works with the values of the latest render, so the listener below needs
  // only the reward as its dependency.
  const leave = useEffectEvent(() => {
    // A member who has opened another page in the meantime stays there.
    const isHere = navigation.isFocused();
    // Comes after the focus has been read, because closing the page takes the focus away.
    backToList();
    if (isHere && !isInTab) main?.current?.comeToFront();
  });
  useEffect(
    () =>
      settledUses.add((couponId, isBooked) => {
        if (!isCouponReward(reward) || couponId !== reward.couponId) return;
        // A use that ended without a booking only takes the card away; the member stays on the
        // reward's page.
        if (isBooked) leave();
        else setAtTill(undefined);
      }),
    [reward],
  );

  /** News tell the member of the exchange, and they can show them at the till. */
  const book = async (use: CouponUse): Promise<Redemption> => {
    const redemption = await dispatch(redeemCoupon({ ...use, purpose: 'exchange' }));
    // After 'unknown' the coupons are not fetched again, as it is still open what became of this
    // one. Neither fetch is waited for, and a failed session request is swallowed, so the caller
    // gets the answer to the booking unchanged.
    if (redemption.kind !== 'unknown') void dispatch(refetchCoupons(use));
    // The member's other phone may have spent the points.
    if (redemption.kind === 'refused') dispatch(getSessionInfo()).catch(() => undefined);
    return redemption;
  };

  // Returns the redemption if the card is to deal with it, and undefined once a toast has told the
  // member. 'used' passes in silence, since the page is left through the settledUses listener.
  // 'refused' goes back to the list with a toast. Any other answer goes to the card while it is
  // open, and becomes a toast if it was closed.
  const bookAtTill = async (use: CouponUse): Promise<Redemption | undefined> => {
    const redemption = await book(use);
    if (redemption.kind === 'used') return redemption;
    if (redemption.kind === 'refused') backToList();
    else if (isCardOpen.current) return redemption;
    Toast.tell(redemptionFailureKey(redemption));
    return undefined;
  };

  /** Called when a store's code has been scanned on the tap service's page. The app then books the exchange itself. */
  const bookAtStore: WebPageParameters['redeemPointExchange'] = (couponId, distributionId, claimId, storeId) => {
    // Also turns away a second scan while the first one is still being booked.
    if (isRunning.current || !isCouponReward(reward)) return;
    if (!isOnline()) return NavigationService.goBack();
    isRunning.current = true;
    const { accountId } = reward;
    const title = infoOf(reward).giftName;
    void book({ couponId, title, accountId, distributionId, claimId, storeId }).then((redemption) => {
      isRunning.current = false;
      if (redemption.kind !== 'used') Toast.tell(redemptionFailureKey(redemption));
      main?.current?.comeToFront();
    });
  };

  const openTapService = async () => {
    const state = getState();
    // A coupon is exchanged on the account that holds it; for a gift the choice is left to
    // currentOrFirstAccount. Without an entry no page opens.
    const entry = isCouponReward(reward) ? entryOf(state, reward.accountId) : currentOrFirstAccount(state);
    if (!entry) return;
    const url = await getQuarvelDomain(entry.retailer.id);
    // The member may have gone elsewhere while the address was fetched. Then neither the page nor
    // an error appears.
    if (!navigation.isFocused()) return;
    if (!url) return Toast.tell('error_no_url');
    const { command, cookies } = tapServiceParameters(reward, currencyId);
    const page = await tapServicePage(R.I18n.t('title_quarvel_by_point_exchange'), {
      url,
      command,
      cookies: { retailerId: entry.retailer.id, accountId: entry.account.id, ...cookies },
    });
    // Only a coupon brings bookAtStore along; for a gift the page gets no such callback.
    navigation.navigate('WebPage', {
      ...page,
      goBackToRoot: true,
      redeemPointExchange: isCouponReward(reward) ? bookAtStore : undefined,
    });
  };

  const open = async (): Promise<void> => {
    // For a gift without an account this is undefined, and none of the branches below applies.
    const way = exchangeWay(reward, Boolean(getState().user.accounts?.length));
    if (way === 'till' && isCouponReward(reward)) setAtTill(reward);
    if (way === 'order' && isCouponReward(reward)) {
      const item = { title: R.I18n.t('exchange_point_button') };
      navigation.navigate('RewardUsageFreeShoppingOrder', { item, coupon: reward, isInRewardFlow: true });
    }
    if (way === 'giftPage' || way === 'couponPage') await openTapService();
  };

  const press = async (): Promise<void> => {
    if (isRunning.current || !isOnline()) return;
    isRunning.current = true;
    setOpening(true);
    try {
      // Asks for the reward as it stands now. If it is gone, or costs 120 where the page showed
      // 100, the member gets a message and nothing opens. The next press compares with the price
      // shown by then.
      const offer = await dispatch(fetchReward(reward, currencyId));
      if (navigation.isFocused()) {
        // The page shows the new price by now. Not every way of exchanging does.
        if (!offer || priceOf(offer) !== priceOf(reward)) Toast.tell('exchange_changed');
        else await open();
      }
    } catch (error) {
      if (navigation.isFocused()) Toast.tellFailure(error);
    }
    // Reached after success, a changed price and an error alike, since the catch takes them all.
    // The booking at the till comes later and is not covered by isRunning; there the card's own
    // busy flag holds off a second press.
    setOpening(false);
    isRunning.current = false;
  };
  return { press, isOpening, atTill, closeTill: () => setAtTill(undefined), bookAtTill };
}
