import { useIsFocused } from '@react-navigation/native';
import { useEffect, useId } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { lifecycle } from '#/platform/lifecycle';

import { LocationManager } from './LocationManager';
import { refreshUserLocation } from './userLocation';

/** Keeps the member's position up to date, but only while the page is in front: positioning drains the battery. */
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
      // A refusal may have ended the updates, but the member may have given the permission in the phone's settings
      // since.
      listen();
      void dispatch(refreshUserLocation());
    });
    return () => {
      LocationManager.unlistening(name);
      stop();
    };
  }, [dispatch, name, isFocused]);
}
