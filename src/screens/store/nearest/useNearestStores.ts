import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useId, useRef, useState } from 'react';

import { findNearestStores } from '#/action/stores/storeActions';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { refreshUserLocation } from '#/core/location/userLocation';
import { type Location, locationOf } from '#/core/utils/place';
import { lifecycle } from '#/platform/lifecycle';
import { useMemberQuery } from '#/store/queries';
import { useFailureNotice } from '#/uikit/lists/FetchedList';
import { defaultLocation } from '#/uikit/map/defaultLocation';
import { memberPosition } from '#/uikit/map/useMemberPosition';

import { arrangeNearestStores, headedBy, headedByNearest, type NearestStores } from './nearestStores';

const nothing: NearestStores = { stores: [], selectedId: undefined };

/** Time for the page to be seen before the phone asks about the position. */
const FIRST_REQUEST_AFTER = 500;
/** After a longer wait the member has answered the phone's question, and wants to see where they are. */
const LONG_WAIT = 2000;
/** The app itself refuses to ask the older platform the same again within this time. */
const REPEATED_AFTER = 4000;

interface PositionRequest {
  /** Tells the member what to change when there is no position. */
  explains?: boolean;
  /** Brings the map to the member in any case. */
  centres?: boolean;
}

/** The stores around the signed-in member, and where the map stands. */
export function useNearestStores() {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const position = useAppSelector(memberPosition);
  const isFocused = useIsFocused();
  const isShown = isFocused && isLoggedIn;
  const [nearest, setNearest] = useState(nothing);
  const [centre, setCentre] = useState<Location>(() => memberPosition(getState()) ?? defaultLocation());
  /** The first stores may move the map, as long as no position has. */
  const awaitsCentre = useRef(true);
  /** Until the member has chosen a store, the list and the map follow them. */
  const isChosen = useRef(false);

  const centreOn = useCallback((place: Location) => {
    awaitsCentre.current = false;
    setCentre({ ...place });
  }, []);

  const query = useMemberQuery({
    queryKey: ['nearestStores', position?.latitude, position?.longitude],
    queryFn: async () => (await dispatch(findNearestStores(position, false))).stores,
    subscribed: isFocused,
    refetchOnWindowFocus: true,
    staleTime: REPEATED_AFTER,
  });
  const arrange = useEffectEvent((stores: readonly PlatformStore[]) => {
    const checkedInId = getState().user.accounts?.[0]?.checkedInStore?.id;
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

  // The member may have moved while the page or the whole app was away.
  const hasAsked = useRef(false);
  useEffect(() => {
    if (!isShown) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const ask = () => {
      clearTimeout(timer);
      // Whoever has just refused to tell it is not asked again.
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

  // The member has allowed it, or is under the open sky again.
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

  return {
    ...nearest,
    query,
    centre,
    position,
    isLoggedIn,
    locate,
    /** While only one row is seen, it is that of the store. */
    select(id: string, isCollapsed: boolean) {
      const { stores } = nearest;
      isChosen.current = true;
      setNearest({ stores: isCollapsed ? headedByNearest(stores, id) : stores, selectedId: id });
      const place = locationOf(stores.find((store) => store.id === id));
      if (place) setCentre(place);
    },
    /** The sheet shows one row again. A drag sorts the others anew. */
    collapse(isByDrag: boolean) {
      setNearest(({ stores, selectedId }) =>
        selectedId && stores[0]?.id !== selectedId
          ? { selectedId, stores: (isByDrag ? headedByNearest : headedBy)(stores, selectedId) }
          : { stores, selectedId },
      );
    },
  };
}
