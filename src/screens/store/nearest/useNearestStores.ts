import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useId, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { findNearestStores } from '#/action/stores/storeActions';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { nameOfError } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useIsForeground } from '#/core/hooks/useIsForeground';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { refreshUserLocation } from '#/core/location/userLocation';
import { type Location, locationOf } from '#/core/utils/place';
import { lifecycle } from '#/platform/lifecycle';
import type { RootState } from '#/store/slices/slices';
import { defaultLocation } from '#/uikit/map/defaultLocation';
import { memberPosition } from '#/uikit/map/useMemberPosition';

import { arrangeNearestStores, headedBy, headedByNearest, type NearestStores } from './nearestStores';

const nothing: NearestStores = { stores: [], selectedId: undefined };

/** Time for the page to be seen before the phone asks about the position. */
const FIRST_REQUEST_AFTER = 500;
/** After a longer wait the member has answered the phone's question, and wants to see where they are. */
const LONG_WAIT = 2000;

/** The app itself refuses what it has just asked. */
const isRepeated = (error: unknown): boolean => ['AGING_REQUEST', 'PENDING_REQUEST'].includes(nameOfError(error));

interface PositionRequest {
  /** Tells the member what to change when there is no position. */
  explains?: boolean;
  /** Brings the map to the member in any case. */
  centres?: boolean;
}

/** The stores around the signed-in member, and where the map stands. */
export function useNearestStores() {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const position = useAppSelector(memberPosition);
  const isShown = useIsFocused() && isLoggedIn;
  const [nearest, setNearest] = useState(nothing);
  const latest = useRef(nearest);
  latest.current = nearest;
  const [centre, setCentre] = useState<Location>(() => memberPosition(getState()) ?? defaultLocation());
  /** The first stores may move the map, as long as no position has. */
  const awaitsCentre = useRef(true);

  const centreOn = useCallback((place: Location) => {
    awaitsCentre.current = false;
    setCentre({ ...place });
  }, []);

  /** The last answer did not come. */
  const isMissing = useRef(false);
  /** Until the member has chosen a store, the list and the map follow them. */
  const isChosen = useRef(false);
  /** Numbers of the last question, and of the last one whose answer is shown: an older answer may come later. */
  const asked = useRef(0);
  const answered = useRef(0);
  const load = useCallback(async () => {
    const from = memberPosition(getState());
    const own = ++asked.current;
    isMissing.current = false;
    try {
      const { stores } = await dispatch(findNearestStores(from, false));
      if (stores.length === 0 || own < answered.current) return;
      answered.current = own;
      const checkedInId = getState().user.accounts?.[0]?.checkedInStore?.id;
      const before = from && !isChosen.current ? nothing : latest.current;
      const arranged = arrangeNearestStores(before, { stores, position: from, checkedInId });
      setNearest(arranged);
      const head = locationOf(arranged.stores[0]);
      if (!before.selectedId && awaitsCentre.current && head) setCentre(head);
    } catch (error) {
      if (isRepeated(error)) return;
      isMissing.current = true;
      Toast.show({ message: ErrorMessageFactory.get(error) });
    }
  }, [dispatch, getState]);

  const locate = useCallback(
    async ({ explains = false, centres = false }: PositionRequest = {}) => {
      const start = Date.now();
      try {
        const found = await dispatch(LocationManager.performGetCurrentLocation());
        const isAnswered = Date.now() - start > LONG_WAIT || lifecycle.phase() !== 'active';
        if (centres || isAnswered || !isChosen.current) centreOn(found);
      } catch (error) {
        if (explains) offerLocationSettings(error);
      }
    },
    [centreOn, dispatch],
  );

  // Each time the page comes to the front, and whenever the member has moved.
  const { latitude, longitude } = position ?? {};
  useEffect(() => {
    if (isShown) void load();
  }, [isShown, latitude, longitude, load]);
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useEffect(() => {
    if (isShown && isConnected && isMissing.current) void load();
  }, [isShown, isConnected, load]);

  // The member may have moved while the page or the whole app was away.
  const isForeground = useIsForeground();
  const hasAsked = useRef(false);
  useEffect(() => {
    // Whoever has just refused to tell it is not asked again.
    if (!isShown || !isForeground || (hasAsked.current && !memberPosition(getState()))) return undefined;
    const timer = setTimeout(() => {
      hasAsked.current = true;
      void locate();
    }, FIRST_REQUEST_AFTER);
    return () => clearTimeout(timer);
  }, [isShown, isForeground, getState, locate]);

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
