import { useCallback, useEffect, useRef, useState } from 'react';

import { isPlainStart } from '#/app/gate/plainStart';
import { fetchRemoteConfig, type RemoteConfigResult } from '#/core/config/remoteConfig';
import { Failure } from '#/core/failure';
import { useAppStore } from '#/core/hooks/useAppStore';
import { lifecycle } from '#/platform/lifecycle';
import { onReconnection } from '#/platform/reconnection';
import { logFailure } from '#/store/thunk';

import { textOfFailure } from './failures';
import { fetchInitialData } from './initialData';
import { applyRemoteValues, applyStoredValues, askForUpdate } from './remoteValues';
import { bringMemberBack, takeOverEarlierSession, upgradeToToken } from './sessions';

/** By then the app store is in front. If it could not be opened, the member is asked again. */
const TIME_TO_LEAVE = 2000;
/** How long the start waits for remote config if there are stored stores to show. */
const PATIENCE = 2000;

/**
 * The work during the splash: it restores old sessions and fetches remote config and the first data. After a failure,
 * it starts again when the member retries or comes back to the app, and when the phone is online again.
 */
export function useStartUp() {
  const store = useAppStore();
  const [isReady, setReady] = useState(false);
  const [isWorking, setWorking] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [fault, setFault] = useState<{ error: unknown }>();
  // A fault in the code or the stored state, so a retry would fail too. The error page offers a restart without that
  // state.
  if (fault) throw fault.error;
  const run = useRef({
    isShown: false,
    isReady: false,
    isRunning: false,
    isWanted: false,
    hasSkipped: false,
  }).current;

  const start = useCallback(async () => {
    const onReady = () => {
      run.isReady = true;
      setReady(true);
    };
    const fail = (error: unknown) => {
      logFailure('start', error);
      if (!(error instanceof Failure)) setFault({ error });
      if (run.isShown && !run.isWanted) {
        setFailure(textOfFailure(error, store.getState().connection.isConnected));
      }
    };
    const prepare = async () => {
      const hasStores = store.getState().store.retailers.length > 0;
      const onLate = (late: RemoteConfigResult) => applyStoredValues(late, store);
      const [remote, isPlain] = await Promise.all([
        fetchRemoteConfig(hasStores ? { patience: PATIENCE, onLate } : {}),
        isPlainStart(),
        takeOverEarlierSession(store),
        upgradeToToken(store),
      ]);
      if (!run.isShown) return;
      applyRemoteValues(isPlain ? { ...remote, resourcesConfig: undefined } : remote, store);
      if (!remote.needUpdate || run.hasSkipped) {
        await bringMemberBack(store);
        return fetchInitialData(store, onReady);
      }
      askForUpdate(remote, (isSkipped) => {
        run.hasSkipped = isSkipped;
        setTimeout(() => run.isShown && void start(), isSkipped ? 0 : TIME_TO_LEAVE);
      });
    };

    // Never two runs at once. If the current one fails, for example because the phone was asleep, the next follows at
    // once.
    run.isWanted = run.isRunning;
    if (run.isRunning) return;
    run.isRunning = true;
    setFailure(undefined);
    setWorking(true);
    do {
      run.isWanted = false;
      await prepare().catch(fail);
    } while (run.isWanted && run.isShown && !run.isReady);
    run.isRunning = false;
    setWorking(false);
  }, [run, store]);

  useEffect(() => {
    run.isShown = true;
    // In strict mode, React unmounts the component at once. That one must not start.
    queueMicrotask(() => run.isShown && void start());
    const goOn = () => {
      if (!run.isReady) void start();
    };
    const stops = [lifecycle.subscribe((phase) => phase === 'active' && goOn()), onReconnection(goOn)];
    return () => {
      run.isShown = false;
      for (const stop of stops) stop();
    };
  }, [run, start]);

  return { isReady, isWorking, failure, start };
}
