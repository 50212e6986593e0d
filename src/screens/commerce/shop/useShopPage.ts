import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';

import { ProfileEvents } from '#/action/profileEvents';
import { useShell } from '#/app/gate/shell';
import { backCall, pageCall, readAddress } from '#/app/web/pageBridge';
import { isOwnSite } from '#/core/api/ownSites';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import type { WebPageHandle, WebPageState } from '#/platform/webPage.types';
import { isAppCovered } from '#/uikit/popups/Layer';

/**
 * Decides when the shop's web page exists. It loads when the screen is first seen, and stays when the member changes
 * tabs. It loads again, as soon as the screen is seen, after:
 * - a time offline
 * - a change of the member's profile or store
 * - a failed load while the app itself was online
 */
export function usePageLife(isOpenedForOrder: boolean) {
  const isFocused = useIsFocused();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [isStarted, setStarted] = useState(isFocused || isOpenedForOrder);
  const [isStale, setStale] = useState(!isConnected);
  const [isCutOff, setCutOff] = useState(false);
  if (isFocused && !isStarted) setStarted(true);
  if (!isConnected && !isStale) setStale(true);
  if (isCutOff && !(isConnected && isFocused)) {
    setCutOff(false);
    setStale(true);
  }
  if (isConnected && isFocused && isStale) setStale(false);
  useEffect(() => ProfileEvents.subscription(() => setStale(true)), []);
  return { isFocused, isConnected, setCutOff, exists: isStarted && !(isStale && isConnected) };
}

/** A web page closes itself by opening an address that ends in "close". */
const isClosed = (state?: WebPageState) => readAddress(state?.url ?? '').segment === 'close';

/** Controls the web page, and remembers what it shows. */
export function usePageHandle(isFocused: boolean, goesBackInPage: boolean, goBack: () => boolean) {
  const isMenuOpen = useShell()?.isOpen ?? false;
  const page = useRef<WebPageHandle>(null);
  const shown = useRef<WebPageState>(undefined);
  /** The member has pressed back, so the page's next "back" is their own wish. */
  const isBackWished = useRef(false);

  const call = useCallback((name: string, ...values: unknown[]) => {
    page.current?.runScript(`${pageCall(name, ...values)}; true;`);
  }, []);

  const isCovered = !isFocused || isMenuOpen;
  useEffect(() => {
    // Otherwise the page's keyboard would stay open over the next screen.
    if (isCovered) call('document.activeElement.blur');
  }, [isCovered, call]);

  const pressBack = useEffectEvent((): boolean => {
    if (!isFocused || isAppCovered()) return false;
    const isScanning = NavigationService.getArrayCurrentRouteState().at(-1) === 'ScanQR';
    const { url = '', canGoBack } = shown.current ?? {};
    // Other sites do not know this call.
    if (page.current && canGoBack && goesBackInPage && isOwnSite(url) && !isScanning) {
      isBackWished.current = true;
      page.current.runScript(backCall);
      return true;
    }
    if (!isScanning) return goBack();
    NavigationService.goBack();
    return true;
  });
  useEffect(() => lifecycle.onBackButton(() => pressBack()), []);

  return {
    call,
    isBackWished,
    hasClosed: () => isClosed(shown.current),
    /** Call it when a load has failed: the page's history no longer counts. */
    forget() {
      shown.current = undefined;
    },
    forwardWebRef: useCallback((handle: WebPageHandle | null) => {
      page.current = handle;
    }, []),
    forwardWebNavigationState: useCallback((state: WebPageState) => {
      shown.current = state;
      // The page has gone back within itself. If it closes later, the member's press is not the reason.
      if (!state.loading && !isClosed(state)) isBackWished.current = false;
    }, []),
  };
}
