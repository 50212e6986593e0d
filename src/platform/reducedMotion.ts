import { AccessibilityInfo } from 'react-native';

let isReduced: boolean | undefined;

/** Whether the member has asked their phone for less motion. */
export function wantsReducedMotion(): boolean {
  if (isReduced === undefined) {
    const take = (reduced: boolean) => {
      isReduced = reduced;
    };
    take(false);
    AccessibilityInfo.addEventListener('reduceMotionChanged', take);
    AccessibilityInfo.isReduceMotionEnabled().then(take, () => undefined);
  }
  return isReduced === true;
}
