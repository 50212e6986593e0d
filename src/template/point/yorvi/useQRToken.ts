import { useEffect, useRef, useState } from 'react';

import { api } from '#/core/api/api';
import { Failure, nameOfError } from '#/core/failure';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import { useIsShown } from '#/core/hooks/useIsShown';
import { sleep } from '#/core/utils/waiting';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { noteMember } from '#/store/signedInMember';

import { useReconnect } from './useReconnect';
import { useTimer } from './useTimer';

/** The member can ask for a new token only this long after the last one arrived. */
const REST = 4000;
const RETRY_AFTER = 1000;

async function fetchToken() {
  const { jwtToken, expiration } = await api.generateJwtTokenForQR();
  return { jwtToken, lifetime: expiration ? expiration * 1000 : undefined };
}

/** Tries a second time if the network failed: it may have been gone for a moment only. */
async function fetchPatiently() {
  try {
    return await fetchToken();
  } catch (error) {
    if (nameOfError(error) !== 'error_network_request_failed') throw error;
    await sleep(RETRY_AFTER);
    return fetchToken();
  }
}

/**
 * The signed token by which a till recognises the member. It is hidden and renewed when its time is over. While another
 * screen is in front, renewals wait. One request follows when this screen is back.
 */
export function useQRToken({ onError }: { onError?: (error: Error) => void } = {}) {
  const { getState } = useAppStore();
  const isForeground = useIsForeground();
  const isSeen = useIsShown() && isForeground;
  const [isDue, setDue] = useState(true);
  const [qrKey, setKey] = useState<string>();
  const [fetching, setFetching] = useState(false);
  const [error, setError] = useState<Error>();
  const [receivedAt, setReceivedAt] = useState<number>();
  const isRunning = useRef(false);
  const isMounted = useIsMounted();

  const timer = useTimer(() => {
    setKey(undefined);
    setDue(true);
  });
  const renewIfOver = () => {
    if (!timer.timeIsRunning) setDue(true);
  };
  useReconnect(renewIfOver);

  const refreshToken = async () => {
    if (!getState().connection.isConnected) {
      onError?.(new Failure('unreachable', 'error_no_internet_connection'));
      return;
    }
    if (isRunning.current) return;
    isRunning.current = true;
    setFetching(true);
    setError(undefined);
    const isSameMember = noteMember();
    try {
      const { jwtToken, lifetime } = await fetchPatiently();
      if (!isMounted() || !isSameMember()) return;
      setKey(jwtToken);
      timer.startTimer(lifetime);
      setReceivedAt(Date.now());
    } catch (reason) {
      if (!isMounted() || !isSameMember()) return;
      const failure = reason instanceof Error ? reason : new Error(nameOfError(reason));
      setError(failure);
      onError?.(failure);
    } finally {
      isRunning.current = false;
      setFetching(false);
    }
  };

  // If the last request failed, a member who comes back to the screen needs another one.
  const comeBack = useEffectEvent(renewIfOver);
  useEffect(() => {
    if (isSeen) comeBack();
  }, [isSeen]);
  const refresh = useEffectEvent(refreshToken);
  useEffect(() => {
    if (!isDue || !isSeen) return;
    setDue(false);
    void refresh();
  }, [isDue, isSeen]);

  useEffect(() => {
    if (receivedAt === undefined) return undefined;
    const rest = setTimeout(() => setReceivedAt(undefined), REST);
    return () => clearTimeout(rest);
  }, [receivedAt]);

  return { qrKey, fetching, error, timeLeft: timer.timeLeft, refreshToken, refreshable: receivedAt === undefined };
}
