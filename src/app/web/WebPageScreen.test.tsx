/*
 * Checks how the web page screen reacts to commands, orders, closing and the back button, without
 * showing a real web page. The mocked navigator keeps the props that the screen hands down, and
 * the tests call them as the page would. What follows is written into one shared list of steps, so
 * a test can compare both what happened and in which order.
 */
import { act, screen } from '@testing-library/react';
import { legacy_createStore as createStore } from 'redux';

import { eventListener } from '#/core/events/appEvents';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { WebPageParameters } from '#/core/navigation/routes';
import { lifecycle } from '#/platform/lifecycle';
import { renderPage } from '#tests/unit/renderPage';

import { WebPageScreen } from './WebPageScreen';
import type { WebStackProps } from './webStack';

/**
 * Holds the props of the latest render, so with several screens open it belongs to the one drawn
 * last.
 */
let page: WebStackProps;
jest.mock('./WebPageNavigator', () => ({
  WebPageNavigator({ screenProps }: { screenProps: WebStackProps }) {
    page = screenProps;
    return null;
  },
}));

const steps: string[] = [];
const step = (name: string) => () => void steps.push(name);
let backListeners: (() => boolean)[];
/** The listener that was added last is asked first, as on phones. */
const pressBack = () => backListeners.toReversed().some((listener) => listener());

/**
 * The route list holds just this page. `close` takes it out without unmounting the screen, as if
 * the page had gone while its opener was still busy.
 */
function open(parameters: WebPageParameters) {
  const route = { key: 'page', params: parameters };
  const routes = [route];
  const navigation = {
    isFocused: () => true,
    getState: () => ({ routes }),
    goBack: step('back'),
    popToTop: step('to the top'),
  };
  const view = renderPage(
    <WebPageScreen {...({ navigation, route } as unknown as Parameters<typeof WebPageScreen>[0])} />,
    createStore(() => ({ connection: { isConnected: true } })),
  );
  return { ...view, close: () => void routes.pop() };
}

beforeEach(() => {
  steps.length = 0;
  backListeners = [];
  jest.spyOn(NavigationService, 'goBack').mockImplementation(step('back'));
  jest.spyOn(lifecycle, 'onBackButton').mockImplementation((listener) => {
    backListeners.push(listener);
    return () => void (backListeners = backListeners.filter((other) => other !== listener));
  });
});

/**
 * The callback notes its step and then rejects, so these cases also show that a failing opener
 * does not keep the page open.
 */
const opener = { callback: () => Promise.reject(steps.push('opener')), orderPlaceCallback: step('order') };

test.each<[string | undefined, WebPageParameters, string[]]>([
  ['back', {}, ['back']],
  ['popToTop', opener, ['opener', 'to the top']],
  ['orderPlaced', opener, ['opener', 'order', 'back']],
  [undefined, opener, ['opener']],
  [undefined, {}, ['back']],
  [undefined, { useTopBar: true }, []],
  ['back', { ...opener, onCallback: step('instead') }, ['instead']],
])('the command %s leads on once the opener has done its part', async (command, parameters, expected) => {
  open(parameters);
  // The asynchronous `act` waits for the rejected promise, since the screen goes on only after it
  // has settled.
  await act(async () => page.callback!(command));
  expect(steps).toEqual(expected);
});

test('an order counts also when the page has closed meanwhile, and no other page closes', async () => {
  const { close } = open(opener);
  // The command is sent first and the page closes before the promise settles. The order is still
  // told, but no 'back' follows.
  page.callback!('orderPlaced');
  close();
  await act(async () => {});
  expect(steps).toEqual(['opener', 'order']);
});

test('a page of the tap service, and no other, tells when it has gone', () => {
  const listener = eventListener.addEventListener('QuarvelWebViewClosed', step('gone'));
  const pages = ['profile', 'quarvel.checkIn', 'quarvel.useCoupon'].map((command) => open({ command }));
  expect(steps).toEqual([]);
  // Three pages unmount but only the check-in and coupon pages emit the event, hence two steps.
  pages.forEach(({ unmount }) => unmount());
  eventListener.removeEventListener(listener);
  expect(steps).toEqual(['gone', 'gone']);
});

test('the back button closes the pictures, then pages, then the screen', () => {
  open({ attachWithTopViewLeftButton: true });
  act(() => page.callback!('openImages', { images: [{ url: '/a.png', displayName: '店内' }] }));
  page.onWebviewNavigationChanged!(step('back in the page'));
  const pictures = screen.getByRole('dialog', { name: '店内' });
  // The first press removes the dialog and adds no step. The second runs the page's own step back,
  // and once that is withdrawn, the third leaves the screen.
  act(() => void pressBack());
  expect(pictures.isConnected).toBe(false);
  pressBack();
  page.onWebviewNavigationChanged!();
  pressBack();
  expect(steps).toEqual(['back in the page', 'back']);
});
