import { LoadingView } from '#/uikit/progress/LoadingView';

import { useRequiredApiLoading } from './useRequiredApiLoading';

/** Covers a screen until the data that the app needs at the start has arrived. */
export function RequiredApiLoadingView() {
  return useRequiredApiLoading() ? <LoadingView /> : null;
}
