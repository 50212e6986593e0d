/** The app with an empty coupon tab. The opening times of other tabs are compared with it. */
import { wholeTabs } from '#/app/shell/screens';

import '../../index';

wholeTabs.delete('COUPON');
