import { useEffect, useRef } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';

/** Calls back each time that the phone has a connection again. */
export function useReconnect(callback: () => void): void {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const wasConnected = useRef(isConnected);
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  useEffect(() => {
    if (isConnected && !wasConnected.current) latest.current();
    wasConnected.current = isConnected;
  }, [isConnected]);
}
