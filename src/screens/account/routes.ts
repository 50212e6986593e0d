import type { FeatureRoutes } from '#/app/gate/feature';

import { settingsPages } from './settings/settingsPages';

export const accountRoutes: FeatureRoutes = {
  pages: {
    Login: {},
    Register: {},
    TierGroupScreen: {},
    Setting: {},
    Profile: {},
    // Opened from the profile, which stands here too.
    UserInfo: {},
    PolicyView: {},
  },
  tabs: { SETTINGS: settingsPages },
};
