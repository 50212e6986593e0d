/** The app with nothing in its coupon tab, to measure other tabs against. */
import { tabScreens } from '#/app/shell/screens';

import '../../index';

delete tabScreens.COUPON;
