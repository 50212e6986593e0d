import { useContext } from 'react';
import { StatusBar } from 'react-native';
import { type EdgeInsets, initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { os } from '#/platform/os';

const none: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What the system's bars and the screen's corners cover, also above the navigators, where nothing provides it. */
export const useInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? initialWindowMetrics?.insets ?? none;

/** How much of a page the system's own bar covers. A browser has no such bar. */
export function useStatusBarHeight(): number {
  const { top } = useInsets();
  return os.branch === 'ios' ? Math.max(20, top) : (StatusBar.currentHeight ?? 0);
}
