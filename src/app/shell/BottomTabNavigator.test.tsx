import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useEffect } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';

import { links } from '#/platform/links';

import { createBottomTabNavigator, type TabOptions } from './BottomTabNavigator';

const Tabs = createBottomTabNavigator();
type Route = { name: string };
type TabState = { routes: Route[]; index: number };
const events: string[] = [];
const log = (event: string) => void events.push(event);

function Page({ route: { name } }: { route: Route }) {
  useEffect(() => {
    log(`${name} opens`);
    return () => log(`${name} closes`);
  }, [name]);
  return <p>{name}</p>;
}

const tabs: { [name: string]: TabOptions } = {
  HOME: { badgePath: 'inbox.unread', isBadgeVisible: true },
  POINT: {},
  EAGER: { lazy: false },
  BRIEF: { unmountOnBlur: true },
  BUTTON: { onPress: () => log('BUTTON runs') },
};

function App() {
  return (
    <Provider store={createStore(() => ({ inbox: { unread: 0 } }))}>
      <NavigationContainer>
        <Tabs.Navigator
          backBehavior="none"
          enableHandleDeeplink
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

const press = (name: string) => act(() => void fireEvent.click(screen.getByTestId(`tabbaritem-${name}`)));
const recent = () => events.splice(0);

test('tabs open when they are first shown and then stay; links open them too, the launching one once', async () => {
  jest.useFakeTimers();
  let deliver: (url: string) => void = () => undefined;
  jest.spyOn(links, 'initial').mockResolvedValue('pelorin://point?from=mail');
  jest.spyOn(links, 'subscribe').mockImplementation((listener) => {
    deliver = listener;
    return () => undefined;
  });
  const link = (url: string) => act(() => deliver(url));

  const { unmount } = render(<App />);
  expect(recent()).toEqual(['HOME opens', 'EAGER opens']);
  await act(async () => {});
  // Whoever keeps the tab in front hears of the first one before it hears of the linked one.
  expect(recent()).toEqual(['now HOME', 'POINT opens', 'now POINT']);

  press('BRIEF');
  press('POINT');
  press('POINT');
  expect(recent()).toEqual([
    'BRIEF pressed',
    'BRIEF opens',
    'now BRIEF',
    'POINT pressed',
    'BRIEF closes',
    'now POINT',
    'POINT pressed',
  ]);

  press('BUTTON');
  link('pelorin://nowhere');
  link('pelorin://button');
  expect(recent()).toEqual(['BUTTON runs', 'BUTTON pressed']);
  act(() => jest.advanceTimersByTime(200));
  expect(recent()).toEqual(['BUTTON runs']);

  unmount();
  recent();
  render(<App />);
  await act(async () => {});
  expect(recent()).toEqual(['HOME opens', 'EAGER opens']);
  jest.useRealTimers();
});
