import { useEffect, useRef, useState } from 'react';

import { findNearestStores, searchRetailer } from '#/action/stores/storeActions';
import { api } from '#/core/api/api';
import { refusedAs } from '#/core/failure';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { LocationManager } from '#/core/location/LocationManager';
import { offerLocationSettings } from '#/core/location/offerLocationSettings';
import { refreshUserLocation } from '#/core/location/userLocation';
import { type Location, locationEqualTo } from '#/core/utils/place';
import { waitAtMost } from '#/core/utils/waiting';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { useAppQuery } from '#/store/queries';
import type { StoreAccess } from '#/store/thunk';
import { memberPosition } from '#/uikit/map/useMemberPosition';

import { type FoundShop, retailersToJoin, storesToJoin } from './joinable';

const TYPING_PAUSE = 500;
const FIRST_POSITION_PATIENCE = 15_000;

const none: readonly FoundShop[] = [];

async function findByWords({ dispatch, getState }: StoreAccess, words: string): Promise<readonly FoundShop[]> {
  if (R.Constants.registerViaRetailer) {
    return retailersToJoin((await dispatch(searchRetailer(words))).retailers, getState().storeWistel.data);
  }
  const stores = await refusedAs('error_has_occurred', api.searchStores(words));
  return storesToJoin(stores, getState().user.accounts);
}

async function findAround({ dispatch, getState }: StoreAccess, place?: Location): Promise<readonly FoundShop[]> {
  const { stores } = await dispatch(findNearestStores(place));
  return R.Constants.registerViaRetailer ? storesToJoin(stores, getState().user.accounts) : stores;
}

/** Finds shops by the typed text. While there is no text, finds those near the member. */
export function useShopSearch({ clearText }: { clearText: () => void }) {
  const access = useAppStore();
  const { dispatch, getState } = access;
  // A few steps are no new place, for which the list would load again.
  const place = useAppSelector(memberPosition, (a, b) => a === b || locationEqualTo(a, b));
  const isLocated = place !== undefined;
  /** The stored position may be from yesterday, so the search waits for the phone's first answer. */
  const [isLocating, setLocating] = useState(true);
  const [words, setWords] = useState('');
  const typing = useRef<ReturnType<typeof setTimeout>>(undefined);

  const query = useAppQuery({
    queryKey: ['shopsToJoin', words || place],
    queryFn: () => (words ? findByWords(access, words) : findAround(access, place)),
    enabled: words !== '' || (isLocated && !isLocating),
  });

  const stopTyping = () => {
    clearTimeout(typing.current);
    typing.current = undefined;
  };
  useEffect(() => stopTyping, []);
  const changedText = (text: string) => {
    stopTyping();
    typing.current = setTimeout(() => {
      typing.current = undefined;
      setWords(text.trim());
    }, TYPING_PAUSE);
  };

  /** The phone may ask the member for permission. */
  const locate = async (onFailure: (error: unknown) => void = () => undefined) => {
    setLocating(true);
    await waitAtMost(FIRST_POSITION_PATIENCE, dispatch(LocationManager.performGetCurrentLocation()).catch(onFailure));
    setLocating(false);
  };

  const comeBack = useEffectEvent(async () => {
    const wasLocated = isLocated;
    await dispatch(refreshUserLocation());
    if (wasLocated || typing.current || !memberPosition(getState())) return;
    // The member has allowed the location in the phone's settings to see the shops nearby.
    clearText();
    setWords('');
  });
  useEffect(() => lifecycle.subscribe((phase) => void (phase === 'active' && comeBack())), []);

  return {
    query,
    shops: query.data ?? none,
    isAround: words === '',
    isLocated,
    isLocating: isLocating && words === '',
    changedText,
    locate,
    /** Replaces the search by text. If there is no position, offers the phone's settings. */
    findNearest() {
      stopTyping();
      setWords('');
      void locate(offerLocationSettings);
    },
  };
}
