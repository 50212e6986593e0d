import { useCallback, useEffect, useRef, useState } from 'react';

import { fetchRemoteConfig, type RemoteConfigResult } from '#/core/config/remoteConfig';
import { Failure } from '#/core/failure';
import { useAppStore } from '#/core/hooks/useAppStore';
import { lifecycle } from '#/platform/lifecycle';
import { logFailure } from '#/store/thunk';

import { isPlainStart } from '../plainStart';
import { textOfFailure } from './failures';
import { fetchInitialData } from './initialData';
import { applyRemoteValues, applyStoredValues, askForUpdate } from './remoteValues';
import { bringMemberBack, takeOverEarlierSession, upgradeToToken } from './sessions';

/** By then the store for updates is in front. If it could not be opened, the member is asked again. */
const TIME_TO_LEAVE = 2000;
/** With the stores of an earlier run there is an app to show, for which nobody has to look at the logo for long. */
const PATIENCE = 2000;

/**
 * The work behind the splash: sessions of the past, the remote configuration, the first data. It begins anew when the
 * member asks for it, and when they come back to the app before it has succeeded.
 */
export function useStartUp() {
  const store = useAppStore();
  const [isReady, setReady] = useState(false);
  const [isWorking, setWorking] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [fault, setFault] = useState<{ error: unknown }>();
  // Something in the state, which trying again would only meet again. The page that says so starts without it.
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

    // A run on its way is not doubled. Should it fail, perhaps for having slept, the next one follows at once.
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
    // A splash that is taken down at once, as in strict mode, does not begin.
    queueMicrotask(() => run.isShown && void start());
    const stop = lifecycle.subscribe((phase) => {
      if (phase === 'active' && !run.isReady) void start();
    });
    return () => {
      run.isShown = false;
      stop();
    };
  }, [run, start]);

  return { isReady, isWorking, failure, start };
}
