import { useIsFocused } from '@react-navigation/native';

import { fetchCategories, fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useMemberQuery } from '#/store/queries';
import { FetchedPlace } from '#/uikit/lists/FetchedList';

/** Fetches the cards on sale and the member's own, each time the screen comes to the front. */
export function useCardFetch() {
  const dispatch = useAppDispatch();
  return useMemberQuery({
    queryKey: ['memberCards'],
    queryFn: async () => {
      const { data } = await dispatch(fetchProductAndSubscription());
      // The categories may have failed alone, and most layouts show cards by category.
      if (data.categories.length === 0) await dispatch(fetchCategories());
      return data;
    },
    subscribed: useIsFocused(),
    // A card may have been bought or used just before the connection was lost.
    refetchOnReconnect: 'always',
  });
}

/** For a page without cards: fetches them, and says that they are loading or could not be loaded. */
export const CardFetch = () => <FetchedPlace query={useCardFetch()} />;
