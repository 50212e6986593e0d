/*
 * Loading this module registers `CMSPage` through `provideLaterViews` and supplies the components
 * for the `CheckIn` and `Campaigns` routes.
 */
import type { PageCode } from '#/app/gate/lazyPage';
import { provideLaterViews } from '#/uikit/layout/laterView';

import { CMSPage } from './blocks/cms/CMSPage';
import { CmsViewContainer } from './campaigns/CmsViewContainer';
import { CheckInView } from './checkIn/CheckInView';

provideLaterViews({ CMSPage });

export const homePages: PageCode = { CheckIn: CheckInView, Campaigns: CmsViewContainer };
