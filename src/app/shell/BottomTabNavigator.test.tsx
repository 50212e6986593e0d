/*
 * Drives a real navigator with five kinds of tab and checks the order in which pages mount, hear
 * presses and unmount. Pages and navigator callbacks write to one shared log, which the tests read
 * and empty after each step.
 */
import { NavigationContainer, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useEffect } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';

import { useBottomInset } from '#/uikit/page/useInsets';

import { createBottomTabNavigator, type TabOptions } from './BottomTabNavigator';

const Tabs = createBottomTabNavigator();
type Route = { name: string };
type TabState = { routes: Route[]; index: number };
const events: string[] = [];
const log = (event: string) => void events.push(event);

/**
 * Logs its mounting, its unmounting and the `tabPress` events sent to it, and draws the bottom
 * inset it is given.
 */
function Page({ route: { name }, navigation }: { route: Route; navigation: NavigationProp<ParamListBase> }) {
  useEffect(() => {
    log(`${name} opens`);
    // Stacks close their pages when they get this event while they are in front.
    const stop = navigation.addListener('tabPress' as never, () => log(`${name} hears`));
    return () => {
      stop();
      log(`${name} closes`);
    };
  }, [name, navigation]);
  return <p>{`${name} leaves ${useBottomInset()}`}</p>;
}

const tabs: { [name: string]: TabOptions } = {
  HOME: { badgePath: 'inbox.numOfUnreadMessages', isBadgeVisible: true },
  POINT: {},
  EAGER: { lazy: false },
  BRIEF: { unmountOnBlur: true },
  BUTTON: { onPress: () => log('BUTTON runs') },
};

function App() {
  return (
    <Provider store={createStore(() => ({ inbox: { numOfUnreadMessages: 0 } }))}>
      <NavigationContainer>
        <Tabs.Navigator
          backBehavior="none"
          onStateChange={({ routes, index }: TabState) => log(`now ${routes[index]!.name}`)}
          onTabbarItemPress={({ name }: Route) => log(`${name} pressed`)}
        >
          {Object.entries(tabs).map(([name, options]) => (
            <Tabs.Screen key={name} name={name} component={Page} options={options} />
          ))}
        </Tabs.Navigator>
      </NavigationContainer>
    </Provider>
  );
}

const press = async (name: string) => {
  act(() => void fireEvent.click(screen.getByTestId(`tabbaritem-${name}`)));
  // A new page is drawn in the next frame.
  await act(() => new Promise<void>((resolve) => void requestAnimationFrame(() => resolve())));
};
/**
 * Returns the events since the last call and empties the log, so each expectation covers one step.
 */
const recent = () => events.splice(0);

test('tabs are mounted when first shown and stay mounted, and a press on the tab in front closes no pages', async () => {
  render(<App />);
  // HOME is in front and EAGER is not lazy. The first state is not reported, so there is no "now
  // HOME".
  expect(recent()).toEqual(['HOME opens', 'EAGER opens']);
  await press('POINT');
  expect(recent()).toEqual(['POINT pressed', 'now POINT', 'POINT opens']);
  await press('BRIEF');
  await press('POINT');
  await press('POINT');
  // BRIEF hears nothing at its first press, because it has no listener before it is mounted. POINT
  // is mounted by then, so it hears the press that brings it back. The last press finds POINT in
  // front and leads to the callback alone.
  expect(recent()).toEqual([
    'BRIEF pressed',
    'now BRIEF',
    'BRIEF opens',
    'POINT hears',
    'POINT pressed',
    'BRIEF closes',
    'now POINT',
    'POINT pressed',
  ]);
  await press('BUTTON');
  // There is no "now BUTTON", because its own `onPress` replaces the jump.
  expect(recent()).toEqual(['BUTTON runs', 'BUTTON pressed']);
});

test('pages leave no room for the bar of the phone, because the tabs already stand above it', () => {
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 48, left: 0 }}>
      <App />
    </SafeAreaInsetsContext>,
  );
  // The phone reports 48, but the page inside the tabs must get 0.
  screen.getByText('HOME leaves 0');
});
