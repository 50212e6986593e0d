import { useIsFocused } from '@react-navigation/native';

import { searchDeliveryAreas } from '#/action/shopping/shippingActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useMemberQuery } from '#/store/queries';

/** Looks up which stores deliver to the address. The state keeps them with the address. */
export function useDeliveryAreas(addressKeyCode = '') {
  const dispatch = useAppDispatch();
  return useMemberQuery({
    queryKey: ['deliveryAreas', addressKeyCode],
    queryFn: async () => (await dispatch(searchDeliveryAreas(addressKeyCode))) ?? null,
    enabled: addressKeyCode !== '',
    subscribed: useIsFocused(),
    refetchOnReconnect: 'always',
  });
}
