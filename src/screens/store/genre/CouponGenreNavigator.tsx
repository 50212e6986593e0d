/*
 * Joins the genre list and the stores of one genre in a stack; both screens receive the same
 * props, the genre query and the handler for a pressed store.
 */
import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';

import { type GenreProps, StoreByGenreView } from './StoreByGenreView';
import { StoreGenreList } from './StoreGenreList';

const screens: Screens<GenreProps> = {
  GenreList: { screen: StoreGenreList, passes: all },
  StoresByGenre: { screen: StoreByGenreView, passes: all },
};

/** First the genres, then the stores of the chosen one. */
export const CouponGenreNavigator = (props: GenreProps) => <ScreenStack screens={screens} screenProps={props} />;
