import { FavoriteStoreList } from '#/uikit/stores/FavoriteStoreList';

import { CheckLoginWrapper } from './CheckLoginWrapper';

/** The favourite stores for pages that visitors can open too. */
export const FavoriteStoresView = CheckLoginWrapper(FavoriteStoreList, {
  message: 'requireLoginFavoriteStoreText',
  icon: ['ic_store_origin', 'ic_store'],
});
