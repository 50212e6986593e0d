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

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { connectivity } from '#/platform/connectivity';
import { lifecycle } from '#/platform/lifecycle';

import { onMemberChange } from './signedInMember';
import { logFailure } from './thunk';

onlineManager.setEventListener((setOnline) => connectivity.subscribe(setOnline));
focusManager.setEventListener((setFocused) => lifecycle.subscribe((phase) => setFocused(phase === 'active')));

/** Retries only failed queries. Fetched data stays until the member refreshes it. */
const ifFailed = ({ state }: Query) => (state.status === 'error' ? 'always' : false);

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
      refetchOnWindowFocus: ifFailed,
      structuralSharing: false,
    },
  },
});
// `QueryClientProvider` would do this, but the app does not use it.
queryClient.mount();
onMemberChange(() => queryClient.clear());

/** TanStack's `useQuery` with the app's client, for data that visitors may see too. */
export const useAppQuery = <Data, Key extends QueryKey>(
  options: UseQueryOptions<Data, Error, Data, Key>,
): UseQueryResult<Data> => useQuery(options, queryClient);

/** The same for the member's own data: it waits for the sign-in. */
export function useMemberQuery<Data, Key extends QueryKey>({
  enabled = true,
  ...options
}: UseQueryOptions<Data, Error, Data, Key> & { enabled?: boolean }): UseQueryResult<Data> {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  return useAppQuery({ ...options, enabled: enabled && isLoggedIn });
}
