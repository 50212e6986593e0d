import { Platform, RefreshControl as SystemRefreshControl } from 'react-native';

import { retryPictures } from './pictureAddress';
import type { RefreshControlProps } from './refreshControl.types';

export function RefreshControl({ covered, onRefresh, ...props }: RefreshControlProps) {
  const refresh = () => {
    retryPictures();
    onRefresh();
  };
  // iOS moves the whole list down to make room. Android draws its indicator over the list.
  const offset = Platform.OS === 'android' ? covered : undefined;
  return <SystemRefreshControl {...props} onRefresh={refresh} progressViewOffset={offset} />;
}
