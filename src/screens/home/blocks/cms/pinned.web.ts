import type { ViewStyle } from 'react-native';

import type { UsePinned } from './pinned.types';

const sticky = { position: 'sticky', top: 0 } as unknown as ViewStyle;

/** Measuring is not enough here: browsers do not report that a block has moved because those above it have grown. */
export const usePinned: UsePinned = (currentY) => ({ pinned: currentY ? sticky : {} });
