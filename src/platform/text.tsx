/*
 * Phones enlarge texts themselves, so React Native's components pass through unchanged.
 */
import { useWindowDimensions } from 'react-native';

import type { UseTextSize } from './text.types';

export { Text, TextInput } from 'react-native';

export const useTextSize: UseTextSize = () => useWindowDimensions().fontScale;
