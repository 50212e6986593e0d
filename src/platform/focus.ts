import { AccessibilityInfo } from 'react-native';

import type { MoveFocus } from './focus.types';

export const moveFocus: MoveFocus = (view) => {
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  // When the view has gone, phones choose the place by themselves.
  return () => undefined;
};
