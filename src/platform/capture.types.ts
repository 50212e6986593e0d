import type { View } from 'react-native';

/**
 * Draws what the view shows at this moment into a JPEG file, and resolves with the file's address. Quality goes from 0
 * to 1. Android keeps no view that only holds others: give it `collapsable={false}`.
 */
export type Capture = (view: View, quality: number) => Promise<string>;
