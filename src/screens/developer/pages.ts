/*
 * Maps page names to the developer screens in one table. The keys equal the component names,
 * except for `DeveloperMode`.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { ConfigurationScreen } from './configuration/ConfigurationScreen';
import { DeveloperModeScreen } from './DeveloperModeScreen';
import { DeveloperViewLog } from './logs/DeveloperViewLog';
import { ReportScreen } from './report/ReportScreen';

export const developerPages: PageCode = {
  ConfigurationScreen,
  DeveloperMode: DeveloperModeScreen,
  DeveloperViewLog,
  ReportScreen,
};
