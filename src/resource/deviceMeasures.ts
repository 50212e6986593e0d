import { Dimensions } from 'react-native';
import { type EdgeInsets, initialWindowMetrics } from 'react-native-safe-area-context';

import { os } from '#/platform/os';
import { screenSize } from '#/resource/screenSize';

interface Size {
  width: number;
  height: number;
}

/** What layouts know about the device, in layout points. */
export interface DeviceMeasures {
  branch: 'ios' | 'android';
  window: Size;
  screen: Size;
  /** Only on Android. */
  statusBar: number;
  /** The safe area of the window at start-up. 0 where the system reports none. */
  insets: { top: number; bottom: number };
}

let firstInsets = initialWindowMetrics?.insets;

/**
 * On Android, a push can start the app's code before there is a window. The app calls this once it has one. Returns
 * whether what was measured before has to be measured again.
 */
export function noteFirstInsets(insets: EdgeInsets): boolean {
  if (firstInsets) return false;
  firstInsets = insets;
  return true;
}

export function measureDevice(): DeviceMeasures {
  const insets = firstInsets ?? { top: 0, bottom: 0 };
  return {
    branch: os.branch,
    window: Dimensions.get('window'),
    screen: screenSize(),
    statusBar: os.branch === 'android' ? insets.top : 0,
    insets,
  };
}

/** Window heights of iPhones with a notch or an island, in case the insets are unknown. */
const NOTCHED_HEIGHTS = [780, 812, 844, 852, 874, 896, 912, 926, 932, 956];

/** Every notch is at least this high. During a call, the status bar of an older phone is 40 points high. */
const LOWEST_NOTCH = 44;

/** Every phone's screen is narrower than this. Every tablet's is wider. */
const TABLET_WIDTH = 600;

/** Whether the window reaches under a notch. Tablets have insets too, but their bars have the normal height. */
export function isNotchedPhone({ branch, window, screen, insets }: DeviceMeasures): boolean {
  return (
    branch === 'ios' &&
    Math.min(screen.width, screen.height) < TABLET_WIDTH &&
    (insets.top >= LOWEST_NOTCH || NOTCHED_HEIGHTS.includes(window.height) || NOTCHED_HEIGHTS.includes(window.width))
  );
}
