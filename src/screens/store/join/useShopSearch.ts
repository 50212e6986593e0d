import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { findNearestStores, searchRetailer, searchStore } from '#/action/stores/storeActions';
import { nameOfError } from '#/core/failure';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { getUserLocation, LOCATION_STATUS, refreshUserLocation } from '#/core/location/userLocation';
import { timeOut } from '#/core/utils/waiting';
import { lifecycle } from '#/platform/lifecycle';
import type { Coordinates } from '#/platform/position.types';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { logFailure } from '#/store/thunk';

import { type FoundShop, retailersToJoin, storesToJoin } from './joinable';

const TYPING_PAUSE = 500;
const POSITION_PATIENCE = 15_000;

interface Search {
  loading: boolean;
  /** Empty for the stores around the member. */
  keyword: string;
  items: readonly FoundShop[];
  /** The platform has not answered, so there may be shops all the same. */
  hasFailed: boolean;
}

interface PositionRequest {
  /** The phone may ask the member for the permission. */
  asks?: boolean;
  /** Tells the member what to change when there is no position. */
  explains?: boolean;
}

async function inTime<Result>(work: Promise<Result>): Promise<Result> {
  const limit = timeOut(POSITION_PATIENCE);
  try {
    return await Promise.race([work, limit.promise]);
  } finally {
    limit.abort();
  }
}

/** Finds shops by what is typed, or around the member. Of several searches only the last one is shown. */
export function useShopSearch({ onNearestFound }: { onNearestFound: () => void }) {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  const [search, setSearch] = useState<Search>({ loading: false, keyword: '', items: [], hasFailed: false });
  const latest = useRef({ search, onNearestFound });
  latest.current = { search, onNearestFound };
  const run = useRef(0);
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The platform is not asked the same twice within some seconds. */
  const answers = useRef(new Map<string, readonly FoundShop[]>());
  const change = (news: Partial<Search>) => setSearch((before) => ({ ...before, ...news }));

  const ask = useCallback(async (name: string, request: () => Promise<readonly FoundShop[] | null>) => {
    try {
      const found = await request();
      if (found) answers.current.set(name, found);
      return found ?? undefined;
    } catch (error) {
      if (nameOfError(error) === 'AGING_REQUEST') return answers.current.get(name);
      logFailure('searchShops', error);
      return undefined;
    }
  }, []);

  /** A run is over when another has begun, or the page has gone. */
  const begin = useCallback(() => {
    clearTimeout(typing.current);
    typing.current = undefined;
    const own = ++run.current;
    return () => own === run.current;
  }, []);
  useEffect(() => () => void begin(), [begin]);

  const findByKeyword = useCallback(
    async (keyword: string) => {
      const isWanted = begin();
      if (!getState().connection.isConnected) return change({ loading: false, keyword, items: [] });
      change({ loading: true, keyword });
      const found = await ask(`keyword ${keyword}`, async () => {
        const { user, storeWistel } = getState();
        if (!R.Constants.registerViaRetailer) {
          const stores = await searchStore(keyword);
          return stores && storesToJoin(stores, user.accounts);
        }
        return retailersToJoin((await dispatch(searchRetailer(keyword))).retailers, storeWistel.data);
      });
      if (isWanted()) change({ loading: false, hasFailed: !found, items: found ?? [] });
    },
    [ask, begin, dispatch, getState],
  );

  const readPosition = useCallback(
    async (asks: boolean): Promise<Coordinates> => {
      if (asks) return dispatch(LocationManager.performGetCurrentLocation());
      const { location, error } = await getUserLocation();
      if (error) throw error;
      return location;
    },
    [dispatch],
  );

  const findNearest = useCallback(
    async ({ asks = false, explains = false }: PositionRequest = {}) => {
      const isWanted = begin();
      if (!getState().connection.isConnected) return change({ loading: false, items: [] });
      change({ loading: true });
      let found: readonly FoundShop[] | undefined;
      let hasFailed = false;
      try {
        const position = await inTime(readPosition(asks));
        found = await ask('nearest', async () => {
          const { stores } = await dispatch(findNearestStores(position));
          return R.Constants.registerViaRetailer ? storesToJoin(stores, getState().user.accounts) : stores;
        });
        hasFailed = !found;
      } catch (error) {
        if (explains) offerLocationSettings(error);
      }
      if (!isWanted()) return;
      if (found) latest.current.onNearestFound();
      setSearch(({ keyword, items }) =>
        found
          ? { loading: false, keyword: '', items: found, hasFailed }
          : { loading: false, keyword, items: keyword ? items : [], hasFailed },
      );
    },
    [ask, begin, dispatch, getState, readPosition],
  );

  const changedText = useCallback(
    (text: string) => {
      // Shops around the member that are found now would take the place of what is being typed.
      begin();
      typing.current = setTimeout(() => void findByKeyword(text), TYPING_PAUSE);
    },
    [begin, findByKeyword],
  );

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const isLocated = useAppSelector(({ user }) => user.locationStatus === LOCATION_STATUS.SUCCESS);
  const before = useRef({ isConnected, isLocated });
  useEffect(() => {
    const was = before.current;
    before.current = { isConnected, isLocated };
    const { loading, keyword, items } = latest.current.search;
    // A search that runs has found the position itself, and what is being typed is searched in a moment.
    if (loading || typing.current) return;
    const isBack = isConnected && !was.isConnected && items.length === 0;
    if (isBack && keyword) void findByKeyword(keyword);
    else if (isBack || (isLocated && !was.isLocated)) void findNearest();
  }, [isConnected, isLocated, findByKeyword, findNearest]);

  // The member may have allowed it in the phone's settings.
  useEffect(
    () => lifecycle.subscribe((phase) => void (phase === 'active' && dispatch(refreshUserLocation()))),
    [dispatch],
  );

  /** Whoever types before the page has come to rest is not interrupted. */
  const findNearestFirst = () => {
    if (run.current === 0) void findNearest({ asks: true });
  };

  return { search, isLocated, isConnected, changedText, findNearest, findNearestFirst };
}
