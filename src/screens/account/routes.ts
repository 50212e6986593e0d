/*
 * Declares which parameters the account pages take and registers these pages with the app. The
 * types and the `accountRoutes` object are separate: the first only guide the compiler, while the
 * second exists at run time. The settings pages appear both under `pages` and in the SETTINGS tab.
 */
import type { FeatureRoutes } from '#/app/gate/feature';
import type { Titled } from '#/core/navigation/routes';

import { settingsPages } from './settings/settingsPages';

export type PolicyParameters = {
  type?: 'contract' | 'user_delete';
  url?: string;
  htmlString?: string;
  title?: string;
  agreeTitle?: string;
  disagreeTitle?: string;
  argeeCallback?: () => void;
  disArgeeCallback?: () => void;
  restrictCancelContract?: boolean;
  showTopView?: boolean;
};

/**
 * Merges these entries into the shared `RouteParameters`. In a union, `undefined` means that the
 * parameters may be left out, whereas `UserInfo` can't be opened without an `index`.
 */
declare module '#/core/navigation/routes' {
  interface RouteParameters {
    Login: undefined;
    Register: { title?: string; hideBackButton?: boolean; retailerId?: string; storeId?: string } | undefined;
    TierGroupScreen: undefined;
    Setting: undefined;
    Profile: undefined;
    PolicyView: PolicyParameters | undefined;
    MainSetting: Titled;
    ProfileSetting: Titled;
    /** `index`: the account's position in the member's list. */
    UserInfo: { index: number; title?: string };
    Welcome: undefined;
    SignUp: undefined;
    SignIn: { email?: string } | undefined;
    Confirm: { email?: string; type?: string } | undefined;
    Verify: { email?: string } | undefined;
  }
}

export const accountRoutes: FeatureRoutes = {
  pages: {
    Login: {},
    Register: {},
    TierGroupScreen: {},
    Setting: {},
    Profile: {},
    // These are pages of the settings too. The drawer opens the first one, and the profile the second.
    ProfileSetting: {},
    UserInfo: {},
    PolicyView: {},
  },
  tabs: { SETTINGS: settingsPages },
};
