import { MainScreen } from './MainScreen';
import { mainStackScreens } from './screens';
import { ScreenStack } from './ScreenStack';

/** The tabs, and above them every page that takes the whole screen. */
export function MainStackNavigator() {
  return <ScreenStack screens={{ Main: MainScreen, ...mainStackScreens }} />;
}
