import { Platform, RefreshControl as SystemRefreshControl } from 'react-native';

import type { RefreshControlProps } from './refreshControl.types';

export function RefreshControl({ covered, ...props }: RefreshControlProps) {
  // iOS moves the whole list down to make room; Android lays its disc over it.
  return <SystemRefreshControl {...props} progressViewOffset={Platform.OS === 'android' ? covered : undefined} />;
}
