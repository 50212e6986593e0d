/*
 * A fixed table of React Native shadow styles; `satisfies` checks each entry as a style yet keeps
 * the literal keys, which supply the permitted names.
 */
import type { ViewStyle } from 'react-native';

const black = '#000000';

/** Shadows that layout trees choose by name. */
export const shadows = {
  none: { shadowOpacity: 0 },
  light: { elevation: 8, shadowColor: black, shadowOffset: { width: 0, height: 3 }, shadowOpacity: 0.26 },
  medium: {
    elevation: 4,
    shadowColor: black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.45,
    shadowRadius: 4,
  },
} satisfies Record<string, ViewStyle>;

export type ShadowName = keyof typeof shadows;
