import type { StackNavigationProp } from '@react-navigation/stack';
import { createContext, type ReactNode, type RefObject, useContext, useRef } from 'react';

import type { BarStyle, RouteName, Routes } from '#/core/navigation/routes';
import type { StoreSegmentKey, TabKey } from '#/resource/enums';
import type { HomeTabLayout } from '#/resource/homeLayout';

/** The navigation of the main stack, which contains the tabs and the pages above them. */
export type MainNavigation = StackNavigationProp<Routes>;

/** Controls the mounted main screen from outside the tabs. */
export interface MainScreenHandle {
  /** Position of the tab in front. */
  currentTab(): number;
  switchTab(tab: TabKey | number): void;
  /** Closes what lies over the tabs: a card, a popup, the menu and pages. This page stays open if it is in front. */
  comeToFront(page?: RouteName): void;
  /** Does the same as a press on this tab. Does nothing if the edition does not have it. */
  openTab(key: string): void;
  /** Opens the check-in page of the tap service. */
  _onQuarvel(): void;
  /** Restarts the polling of the member's session. Call it after a booking of points. */
  _restartSessionInfoIfNeed(): void;
}

/** The `screenProps` of the main stack and of most pages in it. */
export interface ShellProps {
  /** Position of the first tab to show. */
  currentTab: number;
  barStyle: BarStyle;
  /** Whether the drawer is open. */
  isOpen: boolean;
  /** Called with the main screen when it is mounted, and with null when it is unmounted. */
  onMainRef: (screen: MainScreenHandle | null) => void;
}

/**
 * The `screenProps` of the pages inside the tabs. They never change while the main screen is mounted, so no page
 * renders again for them. Pages select changing values from the application state.
 */
export interface TabProps {
  /** The main stack's navigation, which opens pages above the tabs. */
  rootNavigation: MainNavigation;
  barStyle: BarStyle;
  switchTab: (tab: TabKey | number) => void;
  /** Shows the member's PIN card. If the last PIN has expired, it gets a new one. */
  showPinCallback: () => void;
  closePinCallback: () => void;
  /** Opens the check-in page of the tap service. */
  onQuarvel: () => void;
  /** Called when the page's scan screen has closed. */
  callback: () => void;
  /** Called when the point card shows another retailer. */
  onChangeRetailer: (name: string) => void;
  /** Called when the list of stores shows a segment, also the first one. */
  onSegmentChanged: (segment: StoreSegmentKey) => void;
  /** Called when the sheet over the map of stores has moved to its lower (0) or upper (1) position. */
  onContentModeChanged: (mode: 0 | 1) => void;
  /** Returns true if the main screen has handled the shop page's command. */
  onWebViewBackPress: (command: string) => boolean;
}

export interface HomeTabProps extends TabProps {
  layout: HomeTabLayout | undefined;
}

const ShellContext = createContext<ShellProps | null>(null);

export const ShellProvider = ShellContext.Provider;

/** The shell around this screen. Null on pages that come before the shell, such as the first-run pages. */
export const useShell = () => useContext(ShellContext);

const MainScreenContext = createContext<RefObject<MainScreenHandle | null> | null>(null);

/** Gives components next to the tabs, such as the drawer, access to the main screen. */
export function MainScreenProvider({ children }: { children: ReactNode }) {
  const screen = useRef<MainScreenHandle | null>(null);
  return <MainScreenContext value={screen}>{children}</MainScreenContext>;
}

export const useMainScreen = () => useContext(MainScreenContext);
