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
import { useContext } from 'react';

import { FRESH_FOR } from '#/core/freshness';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { navigationRef } from '#/core/navigation/NavigationService';
import { connectivity } from '#/platform/connectivity';
import { lifecycle } from '#/platform/lifecycle';

import { onMemberChange } from './signedInMember';
import { logFailure } from './thunk';

onlineManager.setEventListener((setOnline) => connectivity.subscribe(setOnline));
// The library asks again when the app comes to the front. Here, so does a page or tab.
focusManager.setEventListener((comeToFront) => {
  const ends = [
    lifecycle.subscribe((phase) => comeToFront(phase === 'active')),
    navigationRef.addListener('state', () => comeToFront()),
  ];
  return () => ends.forEach((end) => end());
});

/** Within this time, the request guard refuses a repeat. */
const REPEATED_AFTER = 4000;

type Asked = Pick<Query, 'state'>;

const ifFailed = ({ state }: Asked) => (state.status === 'error' ? 'always' : false);
/** What has just failed is not asked again with each change of pages. */
const ifOld = ({ state }: Asked) =>
  state.status === 'error'
    ? Date.now() - state.errorUpdatedAt > REPEATED_AFTER && 'always'
    : Date.now() - state.dataUpdatedAt > FRESH_FOR;

/** Caches what was fetched since the sign-in. Each sign-in and sign-out empties it. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({ onError: (error, { queryKey }) => logFailure(String(queryKey[0]), error) }),
  defaultOptions: {
    queries: {
      gcTime: Infinity,
      // The request guard refuses a quick repeat, and the platform would refuse again. The member's retry or a new
      // connection starts the next try.
      retry: false,
      refetchOnReconnect: ifFailed,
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
  const page = useContext(NavigationContext);
  // `useIsFocused` would redraw the page with each change of tabs.
  const refetchOnWindowFocus = (query: Asked) => page?.isFocused() !== false && ifOld(query);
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
