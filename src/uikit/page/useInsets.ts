import { createContext, useContext } from 'react';
import { type EdgeInsets, SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { os } from '#/platform/os';

const none: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What system bars and round corners cover of the screen. */
export const useInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? none;

/** Set for everything inside a frame that itself ends above the phone's lower bar, such as a page or the tabs. */
export const EndsAboveBar = createContext(false);

/** The height that has to stay free below what is drawn here. */
export function useBottomInset(): number {
  const { bottom } = useInsets();
  return useContext(EndsAboveBar) ? 0 : bottom;
}

/** Height of the phone's status bar. 0 in browsers. */
export function useStatusBarHeight(): number {
  const { top } = useInsets();
  return os.branch === 'ios' ? Math.max(20, top) : top;
}
