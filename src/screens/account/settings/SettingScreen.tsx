import { ScreenStack } from '#/app/gate/ScreenStack';

import { settingsPages } from './settingsPages';

/** The settings above the tabs, in editions that have no tab for them. */
export function SettingScreen() {
  return <ScreenStack screens={settingsPages} />;
}
