import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';

import { ProfileEvents } from '#/action/profileEvents';
import { useShell } from '#/app/gate/shell';
import { backCall, pageCall, readAddress } from '#/app/web/pageBridge';
import { isOwnSite } from '#/core/api/ownSites';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import { lifecycle } from '#/platform/lifecycle';
import type { WebPageHandle, WebPageState } from '#/platform/webPage.types';
import { isAppCovered } from '#/uikit/popups/Layer';

/**
 * When the page of the shop exists. It begins once the screen is first seen and outlasts a change of tabs; after an
 * offline spell, or when the member's profile or store has changed, it begins anew as soon as the screen is seen again.
 * So does one that the network has cut off without the app being offline.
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

/** Pages close by going to such an address. */
const isClosed = (state?: WebPageState) => readAddress(state?.url ?? '').segment === 'close';

/** What the app does to the page, and what it has to remember of it. */
export function usePageHandle(isFocused: boolean, goesBackInPage: boolean, goBack: () => boolean) {
  const isMenuOpen = useShell()?.isOpen ?? false;
  const page = useRef<WebPageHandle>(null);
  const shown = useRef<WebPageState>(undefined);
  /** The page's next "back" is the member's own wish. */
  const isBackWished = useRef(false);

  const call = useCallback((name: string, ...values: unknown[]) => {
    page.current?.runScript(`${pageCall(name, ...values)}; true;`);
  }, []);

  const isCovered = !isFocused || isMenuOpen;
  useEffect(() => {
    // Its keyboard would stay over what comes next.
    if (isCovered) call('document.activeElement.blur');
  }, [isCovered, call]);

  const pressBack = useRef<() => boolean>(() => false);
  useEffect(() => {
    pressBack.current = () => {
      if (!isFocused || isAppCovered()) return false;
      const isScanning = NavigationService.getArrayCurrentRouteState().at(-1) === 'ScanQR';
      const { url = '', canGoBack } = shown.current ?? {};
      // Nothing is asked of other sites, and nothing heard from them.
      if (page.current && canGoBack && goesBackInPage && isOwnSite(url) && !isScanning) {
        isBackWished.current = true;
        page.current.runScript(backCall);
        return true;
      }
      if (!isScanning) return goBack();
      NavigationService.goBack();
      return true;
    };
  });
  useEffect(() => lifecycle.onBackButton(() => pressBack.current()), []);

  return {
    call,
    isBackWished,
    /** It shows nothing any more. */
    hasClosed: () => isClosed(shown.current),
    /** What stands in its place knows no way back. */
    forget() {
      shown.current = undefined;
    },
    forwardWebRef: useCallback((handle: WebPageHandle | null) => {
      page.current = handle;
    }, []),
    forwardWebNavigationState: useCallback((state: WebPageState) => {
      shown.current = state;
      // The page has led back within itself: what it closes from now on is no answer to the member's press.
      if (!state.loading && !isClosed(state)) isBackWished.current = false;
    }, []),
  };
}
