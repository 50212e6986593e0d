import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';

import { searchDeliveryAreas } from '#/action/shopping/shippingActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';

/**
 * Looks up who delivers to the address; again when the connection is back and, after a failure, when the member comes
 * back. True while that is on its way.
 */
export function useDeliveryAreas(addressKeyCode: string | undefined): boolean {
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const wanted = isConnected && addressKeyCode ? addressKeyCode : undefined;
  const [searched, setSearched] = useState<string>();
  const [attempt, setAttempt] = useState(0);
  const hasFailed = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (hasFailed.current) setAttempt((last) => last + 1);
    }, []),
  );
  useEffect(() => {
    if (!wanted) return undefined;
    let isCurrent = true;
    hasFailed.current = false;
    const finish = (fails: boolean) => () => {
      if (!isCurrent) return;
      hasFailed.current = fails;
      setSearched(wanted);
    };
    // Without an answer the last one stays.
    dispatch(searchDeliveryAreas(wanted)).then(finish(false), finish(true));
    return () => {
      isCurrent = false;
      setSearched(undefined);
    };
  }, [dispatch, wanted, attempt]);
  return wanted !== undefined && searched !== wanted;
}
