import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useId, useRef, useState } from 'react';

import { findNearestStores } from '#/action/stores/storeActions';
import { REPEATED_AFTER } from '#/core/api/patiently';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { refreshUserLocation } from '#/core/location/userLocation';
import { type Location, locationOf } from '#/core/utils/place';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { useMemberQuery } from '#/store/queries';
import { firstAccount } from '#/store/selectors/membership';
import { useFailureNotice } from '#/uikit/lists/FetchedList';
import { defaultLocation } from '#/uikit/map/defaultLocation';
import { memberPosition } from '#/uikit/map/useMemberPosition';

import { arrangeNearestStores, headedBy, headedByNearest, type NearestStores } from './nearestStores';

const nothing: NearestStores = { stores: [], selectedId: undefined };

/** Lets the member see the page before the phone asks for the location permission. */
const FIRST_REQUEST_AFTER = 500;
/** A longer wait means that the phone has asked for permission. The member has allowed it, so the map moves to them. */
const LONG_WAIT = 2000;

interface PositionRequest {
  /** If there is no position, offers the phone's settings. */
  explains?: boolean;
  /** Moves the map to the member even if they have chosen a store. */
  centres?: boolean;
}

/** The stores near the signed-in member, and the centre of the map. */
export function useNearestStores() {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const position = useAppSelector(memberPosition);
  const isFocused = useIsFocused();
  const isShown = isFocused && isLoggedIn;
  const [nearest, setNearest] = useState(nothing);
  const [centre, setCentre] = useState<Location>(() => memberPosition(getState()) ?? defaultLocation());
  /** The first stores move the map, unless a position has already done so. */
  const awaitsCentre = useRef(true);
  /** Until the member chooses a store, the list and the map follow the member's position. */
  const isChosen = useRef(false);

  const centreOn = useCallback((place: Location) => {
    awaitsCentre.current = false;
    setCentre({ ...place });
  }, []);

  const query = useMemberQuery({
    queryKey: ['nearestStores', position],
    queryFn: async () => (await dispatch(findNearestStores(position, false))).stores,
    subscribed: isFocused,
    staleTime: REPEATED_AFTER,
  });
  const arrange = useEffectEvent((stores: readonly PlatformStore[]) => {
    const checkedInId = firstAccount(getState())?.checkedInStore?.id;
    const before = position && !isChosen.current ? nothing : nearest;
    const arranged = arrangeNearestStores(before, { stores, position, checkedInId });
    setNearest(arranged);
    const head = locationOf(arranged.stores[0]);
    if (!before.selectedId && awaitsCentre.current && head) setCentre(head);
  });
  const found = query.data;
  useEffect(() => {
    if (found?.length) arrange(found);
  }, [found]);
  useFailureNotice(query, nearest.stores.length > 0);

  const locate = useCallback(
    async ({ explains = false, centres = false }: PositionRequest = {}) => {
      const start = Date.now();
      const known = memberPosition(getState());
      if (centres && known) centreOn(known);
      try {
        const place = await dispatch(LocationManager.performGetCurrentLocation());
        const isAnswered = Date.now() - start > LONG_WAIT || lifecycle.phase() !== 'active';
        if (centres || isAnswered || !isChosen.current) centreOn(place);
      } catch (error) {
        if (explains) offerLocationSettings(error);
      }
    },
    [centreOn, dispatch, getState],
  );

  // The member may have moved while the page or the app was in the background.
  const hasAsked = useRef(false);
  useEffect(() => {
    if (!isShown) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const ask = () => {
      clearTimeout(timer);
      // A member who has refused is not asked again.
      if (hasAsked.current && !memberPosition(getState())) return;
      timer = setTimeout(() => {
        hasAsked.current = true;
        void locate();
      }, FIRST_REQUEST_AFTER);
    };
    ask();
    const stop = lifecycle.subscribe((phase) => void (phase === 'active' && ask()));
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isShown, getState, locate]);

  // Waits for a first position: the member may allow it in the phone's settings, or the phone may get a signal.
  const name = `nearest stores ${useId()}`;
  const isLost = isShown && !position;
  useEffect(() => {
    if (!isLost) return undefined;
    const find = async () => {
      if (!hasAsked.current) return;
      const { data } = await dispatch(refreshUserLocation());
      if (data.location) centreOn(data.location);
    };
    void LocationManager.listening(name, () => void find());
    let before = lifecycle.phase();
    const stop = lifecycle.subscribe((phase) => {
      if (phase === 'active' && before !== 'inactive') void find();
      before = phase;
    });
    return () => {
      LocationManager.unlistening(name);
      stop();
    };
  }, [isLost, name, dispatch, centreOn]);

  /** A collapsed sheet shows only the first row, so the chosen store moves there. */
  const select = useCallback(
    (id: string, isCollapsed: boolean) => {
      const { stores } = nearest;
      isChosen.current = true;
      setNearest({ stores: isCollapsed ? headedByNearest(stores, id) : stores, selectedId: id });
      const place = locationOf(stores.find((store) => store.id === id));
      if (place) setCentre(place);
    },
    [nearest],
  );

  return {
    ...nearest,
    query,
    centre,
    position,
    isLoggedIn,
    locate,
    select,
    /** Puts the chosen store first, because the sheet shows one row again. After a drag, it also sorts the others. */
    collapse(isByDrag: boolean) {
      setNearest(({ stores, selectedId }) =>
        selectedId && stores[0]?.id !== selectedId
          ? { selectedId, stores: (isByDrag ? headedByNearest : headedBy)(stores, selectedId) }
          : { stores, selectedId },
      );
    },
  };
}
