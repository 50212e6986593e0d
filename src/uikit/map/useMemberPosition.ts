import { useIsFocused } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useRef } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { usePositionUpdates } from '#/core/location/usePositionUpdates';
import { LOCATION_STATUS } from '#/core/location/userLocation';
import { type Location, locationEqualTo } from '#/core/utils/place';
import type { RootState } from '#/store/slices/slices';

/** Time for the page to be seen before the phone asks about the position. */
const FIRST_REQUEST_AFTER = 300;

/** The member's position, if the phone tells it now. */
export function memberPosition({ user }: Pick<RootState, 'user'>): Location | undefined {
  return user.locationStatus === LOCATION_STATUS.SUCCESS ? user.currentLocation : undefined;
}

interface MemberPositionOptions {
  /** The page stands still: the phone may ask the member now. */
  isSettled: boolean;
  moveTo: (place: Location) => void;
  /** Shown when there is no position. */
  fallback: Location;
  /** Where the map stands. */
  centre: RefObject<Location>;
}

/** Keeps the map with the member: asks for the position once by itself, and whenever `locate` is called. */
export function useMemberPosition({ isSettled, moveTo, fallback, centre }: MemberPositionOptions) {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const position = useAppSelector(memberPosition);
  const isFocused = useIsFocused();
  const hasAsked = useRef(false);

  const request = useCallback(
    async (isOwnWish: boolean) => {
      hasAsked.current = true;
      const known = memberPosition(getState());
      if (known) moveTo(known);
      try {
        const found = await dispatch(LocationManager.performGetCurrentLocation());
        if (!locationEqualTo(found, known)) moveTo(found);
      } catch (error) {
        if (!isOwnWish && !locationEqualTo(centre.current, fallback)) moveTo(fallback);
        if (isOwnWish) offerLocationSettings(error);
      }
    },
    [dispatch, getState, moveTo, centre, fallback],
  );

  useEffect(() => {
    if (!isSettled || !isFocused || hasAsked.current) return;
    const timer = setTimeout(() => void request(false), FIRST_REQUEST_AFTER);
    return () => clearTimeout(timer);
  }, [isSettled, isFocused, request]);

  usePositionUpdates();

  // The member has allowed it, or is under the open sky again.
  const wasKnown = useRef(position !== undefined);
  useEffect(() => {
    if (position && !wasKnown.current && isFocused) moveTo(position);
    wasKnown.current = position !== undefined;
  }, [position, isFocused, moveTo]);

  return { position, locate: () => void request(true) };
}
