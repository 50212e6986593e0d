import { useIsFocused } from '@react-navigation/native';
import { useEffect, useId } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { lifecycle } from '#/platform/lifecycle';

import { LocationManager } from './LocationManager';
import { refreshUserLocation } from './userLocation';

/** Keeps the member's position up to date while the page is in front: finding it costs the phone. */
export function usePositionUpdates(): void {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const name = useId();
  useEffect(() => {
    if (!isFocused) return undefined;
    const listen = () =>
      void LocationManager.listening(name, ({ latitude, longitude }) => {
        void dispatch(refreshUserLocation({ location: { latitude, longitude } }));
      });
    listen();
    const stop = lifecycle.subscribe((phase) => {
      if (phase !== 'active') return;
      // The member may have allowed it in the phone's settings; a refusal has ended the updates.
      listen();
      void dispatch(refreshUserLocation());
    });
    return () => {
      LocationManager.unlistening(name);
      stop();
    };
  }, [dispatch, name, isFocused]);
}
