import { useCallback, useEffect, useRef, useState } from 'react';

import { ApiService } from '#/core/api/ApiService';
import { accepted, Failure, nameOfError } from '#/core/failure';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useIsShown } from '#/core/hooks/useIsShown';
import { sleep } from '#/core/utils/waiting';
import { noteMember } from '#/store/signedInMember';

import { useReconnect } from './useReconnect';
import { useTimer } from './useTimer';

/** The member's own press must not repeat what has only just been answered. */
const REST = 4000;
const RETRY_AFTER = 1000;

async function fetchToken() {
  const { jwtToken, expiration } = accepted(await ApiService.generateJwtTokenForQR());
  if (!jwtToken) throw new Failure('unexpected', 'error_has_occurred');
  return { jwtToken, lifetime: expiration ? expiration * 1000 : undefined };
}

/** One more try for whoever walks through a hole in the network. */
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
 * The signed token with which a till knows the member. It is renewed when its time is over, and given to nobody from
 * then on; all that is due while another screen is in front happens as one request when this one is back.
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
  const work = useRef({ isRunning: false, isMounted: false }).current;
  const latest = useRef(onError);
  useEffect(() => {
    latest.current = onError;
  });
  useEffect(() => {
    work.isMounted = true;
    return () => {
      work.isMounted = false;
    };
  }, [work]);

  const timer = useTimer(() => {
    setKey(undefined);
    setDue(true);
  });
  const countdown = useRef(timer);
  useEffect(() => {
    countdown.current = timer;
  });
  useReconnect(() => {
    if (!timer.timeIsRunning) setDue(true);
  });

  const refreshToken = useCallback(async () => {
    if (!getState().connection.isConnected) {
      latest.current?.(new Failure('unreachable', 'error_no_internet_connection'));
      return;
    }
    if (work.isRunning) return;
    work.isRunning = true;
    setFetching(true);
    setError(undefined);
    const isSameMember = noteMember();
    try {
      const { jwtToken, lifetime } = await fetchPatiently();
      if (!work.isMounted || !isSameMember()) return;
      setKey(jwtToken);
      countdown.current.startTimer(lifetime);
      setReceivedAt(Date.now());
    } catch (reason) {
      if (!work.isMounted || !isSameMember()) return;
      const failure = reason instanceof Error ? reason : new Error(nameOfError(reason));
      setError(failure);
      latest.current?.(failure);
    } finally {
      work.isRunning = false;
      setFetching(false);
    }
  }, [getState, work]);

  // A request that has failed is made again for whoever comes back to the screen.
  useEffect(() => {
    if (isSeen && !countdown.current.timeIsRunning) setDue(true);
  }, [isSeen]);
  useEffect(() => {
    if (!isDue || !isSeen) return;
    setDue(false);
    void refreshToken();
  }, [isDue, isSeen, refreshToken]);

  useEffect(() => {
    if (receivedAt === undefined) return undefined;
    const rest = setTimeout(() => setReceivedAt(undefined), REST);
    return () => clearTimeout(rest);
  }, [receivedAt]);

  return { qrKey, fetching, error, timeLeft: timer.timeLeft, refreshToken, refreshable: receivedAt === undefined };
}
