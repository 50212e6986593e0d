import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { LocationManager, POSITION_PATIENCE } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { usePositionUpdates } from '#/core/location/usePositionUpdates';
import { waitAtMost } from '#/core/utils/waiting';
import { memberPosition } from '#/uikit/map/useMemberPosition';

/** Lets the member see the page before the phone asks for the location permission. */
const REQUEST_AFTER = 500;

/** The phone's position, updated for as long as the page is open. */
export function usePhonePosition() {
  const dispatch = useAppDispatch();
  const position = useAppSelector(memberPosition);
  const isFocused = useIsFocused();
  /** The phone has answered for the first time, or has taken too long. */
  const [hasAnswered, setAnswered] = useState(false);
  const [isLocating, setLocating] = useState(false);

  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(() => {
      // A failure needs no message, because the page says that there is no position.
      const request = dispatch(LocationManager.performGetCurrentLocation());
      void waitAtMost(POSITION_PATIENCE, request).then(() => setAnswered(true));
    }, REQUEST_AFTER);
    return () => clearTimeout(timer);
  }, [dispatch, isFocused]);

  usePositionUpdates();

  return {
    position,
    hasAnswered,
    isLocating,
    async locate() {
      setLocating(true);
      const request = dispatch(LocationManager.performGetCurrentLocation()).catch(offerLocationSettings);
      await waitAtMost(POSITION_PATIENCE, request);
      setLocating(false);
    },
  };
}
