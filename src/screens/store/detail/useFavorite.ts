import { useRef, useState } from 'react';

import { addFavoriteStore, removeFavoriteStore } from '#/action/stores/favouriteStores';
import type { PlatformStore } from '#/core/api/types/store';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import { sleep } from '#/core/utils/waiting';
import { retailerIdOf } from '#/store/selectors/membership';

/** Time for the member to read that the store has been added. */
const ADDED_FOR = 1000;

export type FavoritePopupKind = 'added' | 'removal';

/** Adds a store to the member's favourites or removes it, with the popup that belongs to it. */
export function useFavorite(store: PlatformStore | undefined) {
  const dispatch = useAppDispatch();
  const isConnected = useConnectionCheck();
  const isKept = useAppSelector(({ user }) => user.favoriteStores.some(({ id }) => id === store?.id));
  const [popup, setPopup] = useState<FavoritePopupKind>();
  const isBusy = useRef(false);
  const isMounted = useIsMounted();

  const change = async (work: () => Promise<unknown>) => {
    if (!isConnected() || isBusy.current) return;
    isBusy.current = true;
    try {
      await work();
    } catch (error) {
      if (isMounted()) Toast.tellFailure(error);
    } finally {
      isBusy.current = false;
    }
  };

  return {
    popup,
    // The page behind the popup changes only after the popup has closed.
    isFavorite: popup ? popup === 'removal' : isKept,
    async add() {
      if (!store) return;
      await change(async () => {
        setPopup('added');
        await Promise.all([dispatch(addFavoriteStore(store)), sleep(ADDED_FOR)]);
      });
      setPopup(undefined);
    },
    askToRemove() {
      if (isConnected()) setPopup('removal');
    },
    async remove() {
      if (!store || isBusy.current) return;
      await change(() => dispatch(removeFavoriteStore({ id: store.id, retailerId: retailerIdOf(store) })));
      // Closes after a failure too, because the page below shows the error.
      setPopup(undefined);
    },
    closePopup: () => setPopup(undefined),
  };
}
