import { useCallback } from 'react';

import { Failure } from '#/core/failure';
import type { AppState } from '#/core/handles/state';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';

/** Call it before a request that the member has asked for. Offline, it tells them so and returns false. */
export function checkConnection({ getState }: { getState: () => Pick<AppState, 'connection'> }): boolean {
  const { isConnected } = getState().connection;
  if (!isConnected) Toast.tell('error_no_internet_connection');
  return isConnected;
}

/** The same for work whose failures are shown together, in a popup for example: offline, it throws one. */
export function requireConnection({ getState }: { getState: () => Pick<AppState, 'connection'> }): void {
  if (!getState().connection.isConnected) throw new Failure('unreachable', 'error_no_internet_connection');
}

export function useConnectionCheck(): () => boolean {
  const store = useAppStore();
  return useCallback(() => checkConnection(store), [store]);
}
