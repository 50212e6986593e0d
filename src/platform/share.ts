/*
 * Passes files to Expo's share dialog and texts to React Native's.
 */
import * as Sharing from 'expo-sharing';
import { Share as TextShare } from 'react-native';

import type { Share } from './share.types';

export const share: Share = {
  file: (uri, { title, mimeType } = {}) =>
    Sharing.shareAsync(uri, {
      ...(title === undefined ? {} : { dialogTitle: title }),
      ...(mimeType === undefined ? {} : { mimeType }),
    }),
  async text(message) {
    // The result is dropped, so a sheet closed without a choice resolves too.
    await TextShare.share({ message });
  },
};
