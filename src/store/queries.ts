import { NavigationContext } from '@react-navigation/native';
import {
  focusManager,
  onlineManager,
  type Query,
  QueryCache,
  QueryClient,
  type QueryKey,
  useQuery,
  type UseQueryOptions,
  type UseQueryResult,
} from '@tanstack/react-query';
import { useContext, useState } from 'react';

import { isDue, onWakingUp } from '#/core/freshness';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { navigationRef } from '#/core/navigation/NavigationService';
import { connectivity } from '#/platform/connectivity';

import { onMemberChange } from './signedInMember';
import { logFailure } from './thunk';

onlineManager.setEventListener((setOnline) => connectivity.subscribe(setOnline));
// The library asks again when the app comes to the front. This adds pages and tabs that come to the front.
focusManager.setEventListener((comeToFront) => {
  const look = () => comeToFront();
  const ends = [onWakingUp(look), navigationRef.addListener('state', look)];
  return () => ends.forEach((end) => end());
});

/** Caches what was fetched since the sign-in. Each sign-in and sign-out empties it. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({ onError: (error, { queryKey }) => logFailure(String(queryKey[0]), error) }),
  defaultOptions: {
    queries: {
      gcTime: Infinity,
      // The request guard refuses a quick repeat, and the platform would refuse again. The member's retry or a new
      // connection starts the next try.
      retry: false,
      refetchOnReconnect: ({ state }) => (state.status === 'error' ? 'always' : false),
      structuralSharing: false,
    },
  },
});
// `QueryClientProvider` would do this, but the app does not use it.
queryClient.mount();
onMemberChange(() => queryClient.clear());

/**
 * TanStack's `useQuery` with the app's client, for data that visitors may see too. It asks when its page opens, and
 * again when the page or the app comes back, if the last answer is old or was a failure.
 */
export function useAppQuery<Data, Key extends QueryKey>(
  options: UseQueryOptions<Data, Error, Data, Key>,
): UseQueryResult<Data> {
  // `useIsFocused` would redraw the page with each change of tabs.
  const page = useContext(NavigationContext);
  const [openedAt] = useState(Date.now);
  const refetchOnWindowFocus = ({ state }: Pick<Query, 'state'>) => {
    const hasFailed = state.status === 'error';
    // A page that has just opened does not come back, even if it shows an older answer.
    const endedAt = hasFailed ? state.errorUpdatedAt : Math.max(state.dataUpdatedAt, openedAt);
    if (page?.isFocused() === false || !isDue({ endedAt, hasFailed })) return false;
    return hasFailed ? 'always' : true;
  };
  return useQuery({ refetchOnWindowFocus, ...options }, queryClient);
}

/** The same for the member's own data: it waits for the sign-in. */
export function useMemberQuery<Data, Key extends QueryKey>({
  enabled = true,
  ...options
}: UseQueryOptions<Data, Error, Data, Key> & { enabled?: boolean }): UseQueryResult<Data> {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  return useAppQuery({ ...options, enabled: enabled && isLoggedIn });
}
