import { useEffect, useState } from 'react';

import { searchDeliveryAreas } from '#/action/shopping/shippingActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';

/** Looks up who delivers to the address, and again when the connection is back; true while that is on its way. */
export function useDeliveryAreas(addressKeyCode: string | undefined): boolean {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const wanted = isConnected && addressKeyCode ? addressKeyCode : undefined;
  const [searched, setSearched] = useState<string>();
  useEffect(() => {
    if (!wanted) return undefined;
    let isCurrent = true;
    const finish = () => isCurrent && setSearched(wanted);
    // Without an answer the last one stays.
    dispatch(searchDeliveryAreas(wanted)).then(finish, finish);
    return () => {
      isCurrent = false;
      setSearched(undefined);
    };
  }, [dispatch, wanted]);
  return wanted !== undefined && searched !== wanted;
}
