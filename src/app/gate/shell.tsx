import { createContext, type ReactNode, type RefObject, useContext, useRef } from 'react';

import type { BarStyle } from '#/core/navigation/routes';
import type { LocaleKey } from '#/resource/locales/locales';

/** Shows the text of a locale key in the shell's bottom alert. */
export type NinjaCallback = (key: LocaleKey, values?: Readonly<Record<string, string | number>>) => void;

/** What code outside the tabs may ask of the mounted main screen. */
export interface MainScreenHandle {
  /** Position of the tab in front. */
  currentTab(): number;
  switchTab(position: number): void;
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

const ShellContext = createContext<ShellProps | null>(null);

export const ShellProvider = ShellContext.Provider;

/** The shell around this screen; nothing in the pages before it, such as the first-run ones. */
export const useShell = () => useContext(ShellContext);

const MainScreenContext = createContext<RefObject<MainScreenHandle | null> | null>(null);

/** Lets what stands beside the tabs reach the main screen. */
export function MainScreenProvider({ children }: { children: ReactNode }) {
  const screen = useRef<MainScreenHandle | null>(null);
  return <MainScreenContext value={screen}>{children}</MainScreenContext>;
}

export const useMainScreen = () => useContext(MainScreenContext);
