import { AccessibilityInfo } from 'react-native';

import type { MoveFocus } from './focus.types';

export const moveFocus: MoveFocus = (view) => {
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  // When the view is gone, phones choose the next focus by themselves.
  return () => undefined;
};
