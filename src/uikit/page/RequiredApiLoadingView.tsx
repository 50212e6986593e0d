import { LoadingView } from '#/uikit/progress/LoadingView';

import { useRequiredApiLoading } from './useRequiredApiLoading';

/** Covers a screen until the data that it needs at start is there. */
export function RequiredApiLoadingView() {
  return useRequiredApiLoading() ? <LoadingView /> : null;
}
