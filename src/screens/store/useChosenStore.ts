import { useNavigation } from '@react-navigation/native';

import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import type { MainNavigation } from '#/app/gate/shell';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppStore } from '#/core/hooks/useAppStore';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';

import { titleOfStore } from './SearchHeader';
import { accountIdOfStore } from './storeAccount';

/** Ends the busy state of the row or marker that was pressed. */
type Done = () => void;

export interface SearchHost {
  /** Set where a new member chooses the first favourite store. `goOn` then opens the main screen. */
  onStoreSelected?: (store: PlatformStore, done: (goOn?: () => void) => void) => void;
}

interface ChosenStoreOptions extends SearchHost {
  /** Why the member looks for a store. */
  type?: 'favorite' | 'takeout';
  /** The store's page offers to add the store to the favourites. */
  offersFavorite: boolean;
  /** Called instead of opening the order page. */
  onTakeoutStore?: (store: PlatformStore) => void;
}

/** What the area search and the map search do with the store that the member has chosen. */
export function useChosenStore({ type, offersFavorite, onTakeoutStore, onStoreSelected }: ChosenStoreOptions) {
  const navigation = useNavigation<MainNavigation>();
  const { getState } = useAppStore();

  return (store: PlatformStore, done: Done): void => {
    if (onStoreSelected) {
      onStoreSelected(store, (goOn) => {
        done();
        goOn?.();
      });
      return;
    }
    done();
    const { SEARCH_STORE_TYPE } = R.Enums;
    const { isLoggedIn, accounts } = getState().user;
    if (type === SEARCH_STORE_TYPE.FAVORITE) {
      NavigationService.navigate('StoreDetailView', {
        item: store,
        favoriteStore: isLoggedIn && offersFavorite,
        title: titleOfStore(store),
      });
    } else if (type === SEARCH_STORE_TYPE.TAKEOUT) {
      if (onTakeoutStore) onTakeoutStore(store);
      else TakeOutScheduleHelper.openTakeoutScreen(store, navigation, accountIdOfStore(accounts, store));
    }
  };
}
