/*
 * Maps the names of the account routes to the components that draw them, in the shape of PageCode.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { LoginScreen } from './LoginScreen';
import { PolicyView } from './policy/PolicyView';
import { ProfileScreen, ProfileSetting } from './profile/ProfileScreen';
import { RegisterScreen } from './RegisterScreen';
import { MainSettingView } from './settings/MainSettingView';
import { SettingScreen } from './settings/SettingScreen';
import { UserInfoView } from './settings/UserInfoView';
import { TierGroupScreen } from './tierGroup/TierGroupScreen';

/**
 * The keys are route names and may differ from the component: Login draws LoginScreen, while
 * shorthand entries such as PolicyView use one name for both.
 */
export const accountPages: PageCode = {
  Login: LoginScreen,
  Register: RegisterScreen,
  TierGroupScreen,
  Setting: SettingScreen,
  MainSetting: MainSettingView,
  ProfileSetting,
  UserInfo: UserInfoView,
  Profile: ProfileScreen,
  PolicyView,
};
