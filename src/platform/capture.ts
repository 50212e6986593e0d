import { captureRef } from 'react-native-view-shot';

import type { Capture } from './capture.types';

export const capture: Capture = async (view, quality) => {
  const path = await captureRef(view, { format: 'jpg', quality, result: 'tmpfile' });
  return path.includes('://') ? path : `file://${path}`;
};
