/*
 * Pairs the favourite stores in the application state with the query that fetches them.
 */
import { getAllFavouriteStoreOrThrow } from '#/action/stores/favouriteStores';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useMemberQuery } from '#/store/queries';
import { listFavoriteStoreSelector } from '#/store/selectors/storeSelectors';

/** The member's favourite stores: first the stored ones, then those from the platform. */
export function useFavouriteStores() {
  const dispatch = useAppDispatch();
  const favoriteStores = useAppSelector(listFavoriteStoreSelector);
  const query = useMemberQuery({
    queryKey: ['favouriteStores'],
    queryFn: () => dispatch(getAllFavouriteStoreOrThrow()),
  });
  // `favoriteStores` comes from the selector, not from the query's result, so a screen can show
  // stored entries while the request is still running.
  return { favoriteStores, query };
}
