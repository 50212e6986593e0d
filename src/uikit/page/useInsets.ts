import { useContext } from 'react';
import { type EdgeInsets, initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What the system's bars and the screen's corners cover, also above the navigators, where nothing provides it. */
export const useInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? initialWindowMetrics?.insets ?? none;
