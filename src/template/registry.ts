import type { TemplateLayouts } from '#/resource/templateLayouts';

import { Point } from './Point';
import { RequireLogin } from './RequireLogin';
import { Reward } from './Reward';
import { Splash } from './Splash';
import { Stamp } from './Stamp';
import { StoreDetail } from './StoreDetail';
import { SubscriptionDetail } from './SubscriptionDetail';
import { SubscriptionList } from './SubscriptionList';
import { SubscriptionMain } from './SubscriptionMain';

/** The screens whose arrangement an edition chooses. */
export const T = {
  Splash,
  Point,
  Stamp,
  SubscriptionDetail,
  SubscriptionList,
  SubscriptionMain,
  Reward,
  StoreDetail,
  RequireLogin,

  /**
   * Applies an edition's `Layout` group to the templates. Call it after `R.load`. A nested table is replaced as a
   * whole. What an earlier edition has set stays.
   */
  load(layout?: TemplateLayouts): void {
    Object.assign(T.Splash.Template, layout?.splashLayout);
    Object.assign(T.Point.Template, layout?.pointLayout);
    Object.assign(T.SubscriptionDetail.Template, layout?.subscriptionDetailLayout);
    Object.assign(T.SubscriptionList.Template, layout?.subscriptionListLayout);
    Object.assign(T.SubscriptionMain.Template, layout?.subscriptionMainLayout);
    Object.assign(T.Reward.Template, layout?.rewardLayout);
    Object.assign(T.StoreDetail.Template, layout?.storeDetailLayout);
    Object.assign(T.RequireLogin.Template, layout?.requireLoginLayout);
  },
};
