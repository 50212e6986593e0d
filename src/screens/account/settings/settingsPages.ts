import type { Screens } from '#/app/gate/ScreenStack';

/** The settings, inside their tab or above the tabs. */
export const settingsPages: Screens<object> = { MainSetting: {}, ProfileSetting: {}, UserInfo: {} };
