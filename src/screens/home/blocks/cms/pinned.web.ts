import type { ViewStyle } from 'react-native';

import type { UsePinned } from './pinned.types';

const sticky = { position: 'sticky', top: 0 } as unknown as ViewStyle;

/** Browsers report the size of a block, but no new place: those above may grow later. */
export const usePinned: UsePinned = (currentY) => ({ pinned: currentY ? sticky : {} });
