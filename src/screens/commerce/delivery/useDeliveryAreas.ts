import { useIsFocused } from '@react-navigation/native';

import { searchDeliveryAreas } from '#/action/shopping/shippingActions';
import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useMemberQuery } from '#/store/queries';
import { firstAccountId } from '#/store/selectors/membership';
import type { Fetch } from '#/uikit/lists/FetchedList';

/**
 * Looks up which stores deliver to the address, and which of them take orders now. The state keeps both: the first with
 * the address, the second in the list of stores.
 */
export function useDeliveryAreas(addressKeyCode = ''): Fetch {
  const dispatch = useAppDispatch();
  const areas = useMemberQuery({
    queryKey: ['deliveryAreas', addressKeyCode],
    queryFn: async () => (await dispatch(searchDeliveryAreas(addressKeyCode))) ?? null,
    enabled: addressKeyCode !== '',
    subscribed: useIsFocused(),
    refetchOnReconnect: 'always',
  });
  const stores = useStoresQuery(useAppSelector(firstAccountId));
  return {
    error: areas.error ?? stores.error,
    errorUpdatedAt: Math.max(areas.errorUpdatedAt, stores.errorUpdatedAt),
    isFetching: areas.isFetching || stores.isFetching,
    isLoading: areas.isLoading || stores.isLoading,
    isPaused: areas.isPaused || stores.isPaused,
    refetch: (options) => Promise.all([areas.refetch(options), stores.refetch(options)]),
  };
}
