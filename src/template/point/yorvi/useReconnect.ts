/*
 * Keeps the connection flag of the previous effect run in a ref and calls back only when it turns
 * from false to true.
 */
import { useEffect, useRef } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useEffectEvent } from '#/platform/useEffectEvent';

/** Calls back each time the phone is online again. */
export function useReconnect(callback: () => void): void {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  // Starts with the current value, so mounting while online is no reconnect.
  const wasConnected = useRef(isConnected);
  const onReconnect = useEffectEvent(callback);
  useEffect(() => {
    if (isConnected && !wasConnected.current) onReconnect();
    wasConnected.current = isConnected;
  }, [isConnected]);
}
