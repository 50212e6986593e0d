import type { ViewStyle } from 'react-native';

import { os } from '#/platform/os';

/** On iPhones, a view's shadow has the shape of its content. Elsewhere it is a box, so the ticket draws its own. */
const isCast = os.branch === 'ios';

export const castShadow: ViewStyle | undefined = isCast
  ? { shadowColor: '#000000', shadowOffset: { width: 0, height: 2 }, shadowRadius: 2, shadowOpacity: 0.15 }
  : undefined;

export const drawnShadow = isCast ? undefined : '#8E8E931A';
