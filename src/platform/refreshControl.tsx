import { Platform, RefreshControl as SystemRefreshControl } from 'react-native';

import type { RefreshControlProps } from './refreshControl.types';

export function RefreshControl({ covered, ...props }: RefreshControlProps) {
  // iOS moves the whole list down to make room. Android draws its indicator over the list.
  return <SystemRefreshControl {...props} progressViewOffset={Platform.OS === 'android' ? covered : undefined} />;
}
