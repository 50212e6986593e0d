import type { FeatureRoutes } from '#/app/gate/feature';
import { accountRoutes } from '#/screens/account/routes';
import { activityRoutes } from '#/screens/activity/routes';
import { commerceRoutes } from '#/screens/commerce/routes';
import { couponRoutes } from '#/screens/coupon/routes';
import { developerRoutes } from '#/screens/developer/routes';
import { homeRoutes } from '#/screens/home/routes';
import { pointRoutes } from '#/screens/point/routes';
import { staffRoutes } from '#/screens/staff/routes';
import { storeRoutes } from '#/screens/store/routes';

/** The routes of all features. `later.ts` has the code of their pages. */
export const featureRoutes: FeatureRoutes[] = [
  accountRoutes,
  homeRoutes,
  pointRoutes,
  couponRoutes,
  storeRoutes,
  activityRoutes,
  commerceRoutes,
  staffRoutes,
  developerRoutes,
];
