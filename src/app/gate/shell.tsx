import type { StackNavigationProp } from '@react-navigation/stack';
import { createContext, type ReactNode, type RefObject, useCallback, useContext, useRef } from 'react';

import { useAppStore } from '#/core/hooks/useAppStore';
import type { BarStyle, Routes } from '#/core/navigation/routes';
import type { ParsedNotification } from '#/core/notifications/NotificationService';
import type { StoreSegmentKey, TabKey } from '#/resource/enums';
import type { HomeTabLayout } from '#/resource/homeLayout';
import type { LocaleKey } from '#/resource/locales/locales';

/** Of the main stack, which holds the tabs and the pages above them. */
export type MainNavigation = StackNavigationProp<Routes, 'Main'>;

/** Shows the text of a locale key in the shell's bottom alert. */
export type NinjaCallback = (key: LocaleKey, values?: Readonly<Record<string, string | number>>) => void;

/** What code outside the tabs may ask of the mounted main screen. */
export interface MainScreenHandle {
  /** Position of the tab in front. */
  currentTab(): number;
  switchTab(tab: TabKey | number): void;
  /** Closes what lies over the tabs: a card, a popup, the menu and pages. */
  comeToFront(): void;
  /** Does what a press on the tab of this key does; nothing when the edition has none. */
  openTab(key: string): void;
  /** Leads to what a tapped notification tells of. */
  followNotification(notif: ParsedNotification): void;
  /** Opens the check-in page of the tap service. */
  _onQuarvel(): void;
  /** Begins the polling of the member's session anew after something has booked points. */
  _restartSessionInfoIfNeed(): void;
}

/** What the drawer container gives the main stack, and the main stack most of its pages, as `screenProps`. */
export interface ShellProps {
  /** Tab position to begin with. */
  currentTab: number;
  barStyle: BarStyle;
  /** Whether the drawer is open. */
  isOpen: boolean;
  ninjaCallback: NinjaCallback;
  /** The main screen announces itself here, and its end with nothing. */
  onMainRef: (screen: MainScreenHandle | null) => void;
}

/**
 * What the main screen offers the pages inside its tabs, as their stack's `screenProps`. None of it changes
 * while the main screen lives, so no page is drawn again for it; what does change, pages select from the
 * application state.
 */
export interface TabProps {
  /** Of the main stack: opens pages above the tabs. */
  rootNavigation: MainNavigation;
  ninjaCallback: NinjaCallback;
  barStyle: BarStyle;
  switchTab: (tab: TabKey | number) => void;
  /** Shows the member's PIN card, with a new PIN when the last one is over. */
  showPinCallback: () => void;
  closePinCallback: () => void;
  /** Opens the page with which members check in by a tap of their phone. */
  onQuarvel: () => void;
  /** The page's scan screen has closed. */
  callback: () => void;
  /** The point card shows another retailer. */
  onChangeRetailer: (name: string) => void;
  /** The list of stores shows another segment, or its first one. */
  onSegmentChanged: (segment: StoreSegmentKey) => void;
  /** The sheet over the map of stores has come to lie at its lower place (0) or its upper one (1). */
  onContentModeChanged: (mode: 0 | 1) => void;
  /** True when the main screen has done what the shop page asked for. */
  onWebViewBackPress: (command: string) => boolean;
}

/** Tabs of the home kind differ in their layout. */
export interface HomeTabProps extends TabProps {
  layout: HomeTabLayout | undefined;
}

const ShellContext = createContext<ShellProps | null>(null);

export const ShellProvider = ShellContext.Provider;

/** The shell around this screen; nothing in the pages before it, such as the first-run ones. */
export const useShell = () => useContext(ShellContext);

const nowhere: NinjaCallback = () => undefined;

/** The bottom alert of the pages before the shell. */
const FirstAlertContext = createContext(nowhere);
export const FirstAlertProvider = FirstAlertContext.Provider;

/** Shows a text in the bottom alert over all pages around this one. */
export function useBottomAlert(): NinjaCallback {
  const first = useContext(FirstAlertContext);
  return useShell()?.ninjaCallback ?? first;
}

/** Asked before the server is: tells the member when there is no connection, and whether to go on. */
export function useConnectionCheck(): () => boolean {
  const { getState } = useAppStore();
  const alert = useBottomAlert();
  return useCallback(() => {
    const { isConnected } = getState().connection;
    if (!isConnected) alert('error_no_internet_connection');
    return isConnected;
  }, [alert, getState]);
}

const MainScreenContext = createContext<RefObject<MainScreenHandle | null> | null>(null);

/** Lets what stands beside the tabs reach the main screen. */
export function MainScreenProvider({ children }: { children: ReactNode }) {
  const screen = useRef<MainScreenHandle | null>(null);
  return <MainScreenContext value={screen}>{children}</MainScreenContext>;
}

export const useMainScreen = () => useContext(MainScreenContext);
