import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { usePositionUpdates } from '#/core/location/usePositionUpdates';
import { memberPosition } from '#/uikit/map/useMemberPosition';

/** Time for the page to be seen before the phone asks about the position. */
const REQUEST_AFTER = 500;

/** Follows the phone for as long as the page is open. */
export function usePhonePosition() {
  const dispatch = useAppDispatch();
  const position = useAppSelector(memberPosition);
  const isFocused = useIsFocused();
  /** The phone has answered for the first time. */
  const [hasAnswered, setAnswered] = useState(false);
  const [isLocating, setLocating] = useState(false);

  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(() => {
      dispatch(LocationManager.performGetCurrentLocation())
        // The page itself says that there is no position.
        .catch(() => undefined)
        .finally(() => setAnswered(true));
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
      try {
        await dispatch(LocationManager.performGetCurrentLocation());
      } catch (error) {
        offerLocationSettings(error);
      }
      setLocating(false);
    },
  };
}
