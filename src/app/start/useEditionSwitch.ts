import { useEffect, useState } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { device } from '#/platform/device';
import { ChangeConfigAction, ToggleShowConfigurationAction } from '#/store/actionTypes';
import { persistor } from '#/store/store';

/** Leaves time to store the new choice. */
const RESTART_AFTER = 1000;

/**
 * For builds with several editions: developers choose one on the configuration screen, and the app restarts with it.
 * Returns true while the restart is pending.
 */
export function useEditionSwitch(hasChoice: boolean): boolean {
  const store = useAppStore();
  const { appName, isShowed, isTransformer } = useAppSelector((state) => state.config);
  const [last, setLast] = useState({ appName, isShowed });
  const [isRestarting, setRestarting] = useState(false);
  // Set during the render, so that the old edition does not appear again before the restart.
  if (last.appName !== appName || last.isShowed !== isShowed) {
    setLast({ appName, isShowed });
    if (last.isShowed && !isShowed && last.appName !== appName) setRestarting(true);
  }

  useEffect(() => {
    if (!isRestarting) return;
    const timer = setTimeout(() => void persistor.flush().finally(device.restart), RESTART_AFTER);
    return () => clearTimeout(timer);
  }, [isRestarting]);
  useEffect(() => {
    if (hasChoice && !isTransformer) store.dispatch(ChangeConfigAction.of({ isTransformer: true }));
  }, [hasChoice, isTransformer, store]);
  useEffect(() => {
    if (hasChoice && !appName && !isShowed) {
      store.dispatch(ToggleShowConfigurationAction.of({ isShowed: true }));
    }
  }, [appName, hasChoice, isShowed, store]);
  return isRestarting;
}
