/*
 * All code that the first screen does not need. It is loaded later, as a single bundle. With a bundle for each page,
 * their shared code would move into the first bundle and slow down the start.
 */
import type { PageCode } from '#/app/gate/lazyPage';
import { WebPageScreen } from '#/app/web/WebPageScreen';
import { accountPages } from '#/screens/account/pages';
import { activityPages } from '#/screens/activity/pages';
import { commercePages } from '#/screens/commerce/pages';
import { couponPages } from '#/screens/coupon/pages';
import { developerPages } from '#/screens/developer/pages';
import { homePages } from '#/screens/home/pages';
import { pointPages } from '#/screens/point/pages';
import { staffPages } from '#/screens/staff/pages';
import { storePages } from '#/screens/store/pages';
import { SliderCarousel } from '#/uikit/carousel/SliderCarousel';
import { provideLaterViews } from '#/uikit/layout/laterView';

import { CacheableImageView } from './CacheableImageView';

export { DrawerMenuView } from './DrawerMenuView';

provideLaterViews({ SliderCarousel });

export const pages: PageCode = {
  ImageView: CacheableImageView,
  WebPage: WebPageScreen,
  RootWebPage: WebPageScreen,
  ...accountPages,
  ...homePages,
  ...pointPages,
  ...couponPages,
  ...storePages,
  ...activityPages,
  ...commercePages,
  ...staffPages,
  ...developerPages,
};
