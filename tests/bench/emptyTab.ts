/** The app with an empty inbox tab. The opening times of other tabs are compared with it. */
import { tabScreens } from '#/app/shell/screens';

import '../../index';

delete tabScreens.INBOX;
