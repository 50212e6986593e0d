import type { View } from 'react-native';

/**
 * Saves what the view shows now as a JPEG file, and resolves with the file's address. `quality` goes from 0 to 1.
 * Android removes a view that only contains other views, unless it has `collapsable={false}`.
 */
export type Capture = (view: View, quality: number) => Promise<string>;
