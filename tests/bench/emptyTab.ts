/** The app with nothing in its coupon tab, to measure other tabs against. */
import { wholeTabs } from '#/app/shell/screens';

import '../../index';

wholeTabs.delete('COUPON');
