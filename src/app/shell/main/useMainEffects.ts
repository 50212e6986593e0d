/*
 * Ties the main screen's controller to React. `useWorkInFront` runs the pending operation and
 * refreshes the tabs whenever they come to the front, `useOutsideEvents` listens for as long as
 * the screen is mounted, and `useMemberChanges` compares the login and the number of accounts with
 * those of its previous run. The first two depend on the `main` object itself, so a new object on
 * each render would end and restart their work each time.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import { refetchCoupons } from '#/action/coupons/redemption';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { eventListener } from '#/core/events/appEvents';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { clearOperations, pendingOperation } from '#/core/navigation/pendingOperation';
import { hasTab, tabAt } from '#/core/navigation/tabs';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';

import { refreshCoupons } from './coupons';
import { type MainAccess, openPage } from './mainAccess';
import type { MainController } from './MainController';
import { pollForTab, refreshMemberCards } from './tabWork';

/** By then the closing transition of the page above the tabs has ended. */
const TIME_OF_TRANSITION = 500;
const DELAY_OF_MESSAGES = 3000;
const DELAY_OF_NEW_ACCOUNT = 1000;
const DELAY_OF_QUARVEL_POINTS = 500;

function refreshInFront({ access, tabData }: MainController): void {
  const { user, store } = access.getState();
  const tab = tabAt(access.currentTab());
  // This fetches the session too.
  if (tab === 'MEMBER_CARD') return tabData.fetch();
  tabData.comeBack();
  // In an edition with STORES but neither HOME nor POINT, coming back to the stores fetches the
  // session.
  const isStoresOnly = tab === 'STORES' && !hasTab('HOME') && !hasTab('POINT');
  // With 3 accounts but 2 retailers in the store, a retailer is missing and the session is fetched
  // again. Absent accounts count as 0.
  const misses = R.Constants.enableRegisterAllRetailers && (user.accounts?.length ?? 0) > store.retailers.length;
  if (isStoresOnly || misses) access.dispatch(getSessionInfo()).catch(() => undefined);
}

function runPendingOperation({ getState }: MainAccess): void {
  // Taken out before the clearing and run after it, so an operation that sets a new one does not
  // lose it. Without an account the pending operation is dropped.
  const operation = firstAccount(getState()) && pendingOperation();
  clearOperations();
  operation?.();
}

/** Runs while no page is open above the tabs. */
export function useWorkInFront(main: MainController): void {
  const wasCovered = useRef(false);
  // `useCallback` keeps the effect the same between renders. Without it, each render in front
  // would stop the session and start this work again.
  useFocusEffect(
    useCallback(() => {
      const { access, session, messages, getView } = main;
      // Cancel if a page covers the tabs first, so that Login does not swallow the pending action.
      const settled = setTimeout(
        () => {
          // This comes before the login check because it depends on an account, not on
          // `isLoggedIn`.
          runPendingOperation(access);
          if (!access.getState().user.isLoggedIn) return;
          pollForTab(session, tabAt(access.currentTab()), getView().stack);
          refreshInFront(main);
        },
        wasCovered.current ? TIME_OF_TRANSITION : 0,
      );
      messages.fetchAfter(DELAY_OF_MESSAGES);
      return () => {
        // The first run waits 0 ms, since no page is closing above the tabs. After this cleanup
        // the next one waits 500 ms.
        wasCovered.current = true;
        clearTimeout(settled);
        session.stop();
      };
    }, [main]),
  );
}

/** Handles events from outside while the main screen is mounted. */
export function useOutsideEvents(main: MainController): void {
  useEffect(() => {
    const { access, session, phase, tabData, onBackButton } = main;
    phase.refresh();
    const ends = [
      lifecycle.subscribe((next) => phase.onPhase(next)),
      lifecycle.onBackButton(onBackButton),
      tabData.watch(),
    ];
    const quarvel = eventListener.addEventListener('QuarvelWebViewClosed', () => {
      // A session that is already running is left alone instead of being started a second time.
      if (!session.isRunning) session.startAfter(DELAY_OF_QUARVEL_POINTS);
      if (access.getState().user.isLoggedIn) void access.dispatch(refetchCoupons());
    });
    // The listeners have to go together with the controller, or a later event would call one that
    // is stopped.
    return () => {
      ends.forEach((end) => end());
      eventListener.removeEventListener(quarvel);
      main.stop();
    };
  }, [main]);
}

/** Updates the tabs after a sign-in, a sign-out or a change of the accounts. */
export function useMemberChanges({ access, resetTabs }: MainController, position: number): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const accountCount = useAppSelector(({ user }) => user.accounts?.length);
  // Begins as logged out, so mounting with a member who is already signed in counts as a sign-in.
  const before = useRef({ isLoggedIn: false, accountCount });

  useEffect(() => {
    const was = before.current;
    // Updated before the early returns, so that each run is compared with the one just before it.
    before.current = { isLoggedIn, accountCount };
    if (was.isLoggedIn && !isLoggedIn) resetTabs();
    if (!isLoggedIn || accountCount === undefined) return undefined;
    if (!was.isLoggedIn) {
      if (access.getState().user.isDataRegistered) refreshCoupons(access, access.currentTab());
      return undefined;
    }
    // While signed in, a count that goes from 1 to 2, or from undefined to 1, refreshes the
    // coupons after a second. Another change within that second cancels the timer.
    if (was.accountCount === accountCount || R.Constants.enableFavoriteStore) return undefined;
    const timer = setTimeout(() => refreshCoupons(access, access.currentTab()), DELAY_OF_NEW_ACCOUNT);
    return () => clearTimeout(timer);
  }, [access, accountCount, isLoggedIn, resetTabs]);

  // Once per sign-in. The tab of the member cards fetches them itself.
  const hasMemberCards = useRef(false);
  const needsMemberCards =
    isLoggedIn &&
    Boolean(accountCount) &&
    R.Enums.SUBSCRIPTION_TAB_POSITION !== R.Constants.UNDEFINED_TAB_POSITION &&
    tabAt(position) !== 'MEMBER_CARD';
  useEffect(() => {
    if (!isLoggedIn) hasMemberCards.current = false;
    if (!needsMemberCards || hasMemberCards.current) return;
    // Set before the fetch, so that a change of the tab meanwhile does not start a second one. A
    // failed fetch is not repeated here before the next sign-in.
    hasMemberCards.current = true;
    refreshMemberCards(access).catch(() => undefined);
  }, [access, isLoggedIn, needsMemberCards]);

  // Login and accounts are read from the state and are not dependencies, so this looks once on
  // mounting and not after each sign-in. An empty list and a missing one both count as no account.
  useEffect(() => {
    const { user } = access.getState();
    const { multiRetailer, disableAddStoreView } = R.Constants;
    const mayJoin = multiRetailer && !disableAddStoreView && !user.skipRegistration;
    if (mayJoin && user.isLoggedIn && user.isDataRegistered && !user.accounts?.length) {
      openPage(access, 'AddRetailerScreen');
    }
  }, [access]);
}
