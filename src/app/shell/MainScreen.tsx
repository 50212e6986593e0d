import type { RouteName, Routes } from '#/core/navigation/routes';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { createBottomTabNavigator } from './BottomTabNavigator';
import { tabScreens } from './screens';
import { ScreenStack } from './ScreenStack';

const Tabs = createBottomTabNavigator<Routes>();

/** The member's tabs: one for each of the edition's tab positions, in their order. */
export function MainScreen() {
  const positions: { [tab: string]: number | undefined } = R.Enums.TAB_POSITION;
  const titles: { [tab: string]: LocaleKey | undefined } = R.Enums.TAB_TITLE;
  const tabs = Object.keys(positions).filter((tab): tab is RouteName => tab in tabScreens);
  const first = tabs.find((tab) => positions[tab] === positions.DEFAULT_NOT_LOGIN);
  return (
    <Tabs.Navigator initialRouteName={first} backBehavior="none">
      {tabs.map((tab) => (
        <Tabs.Screen key={tab} name={tab} options={{ title: titles[tab] && R.I18n.t(titles[tab]) }}>
          {() => <ScreenStack screens={tabScreens[tab]!} />}
        </Tabs.Screen>
      ))}
    </Tabs.Navigator>
  );
}
