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

/** How long the member sees the page before the phone asks for the position. */
const FIRST_REQUEST_AFTER = 300;

/** The member's position, if it is known now. */
export function memberPosition({ user }: Pick<RootState, 'user'>): Location | undefined {
  return user.locationStatus === LOCATION_STATUS.SUCCESS ? user.currentLocation : undefined;
}

interface MemberPositionOptions {
  /** Whether the opening transition has ended. The phone only asks the member after it. */
  isSettled: boolean;
  moveTo: (place: Location) => void;
  /** Shown if there is no position. */
  fallback: Location;
  /** The map's current centre. */
  centre: RefObject<Location>;
}

/** Moves the map to the member. It asks for the position once by itself, and again at each call of `locate`. */
export function useMemberPosition({ isSettled, moveTo, fallback, centre }: MemberPositionOptions) {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const position = useAppSelector(memberPosition);
  const isFocused = useIsFocused();
  const hasAsked = useRef(false);

  const request = useCallback(
    async (byMember: boolean) => {
      hasAsked.current = true;
      const known = memberPosition(getState());
      if (known) moveTo(known);
      try {
        const found = await dispatch(LocationManager.performGetCurrentLocation());
        if (!locationEqualTo(found, known)) moveTo(found);
      } catch (error) {
        if (byMember) offerLocationSettings(error);
        else if (!locationEqualTo(centre.current, fallback)) moveTo(fallback);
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

  // Follows a position that becomes known later, after the member has allowed it or the phone has reception again.
  const wasKnown = useRef(position !== undefined);
  useEffect(() => {
    if (position && !wasKnown.current && isFocused) moveTo(position);
    wasKnown.current = position !== undefined;
  }, [position, isFocused, moveTo]);

  return { position, locate: () => void request(true) };
}
