/*
 * Checks which addresses a content's page may load, before and after its first load and after the
 * connection was lost. The web page is replaced by a mock that only records its props, and the
 * test calls those handlers itself.
 */
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';

import { Communication } from '#/core/communication';
import type { WebPageProps } from '#/platform/webPage.types';

import { homeSampleStore } from '../homeSamples';
import { CMSPage } from './CMSPage';

let mockPage: WebPageProps;
// The variable's name has to begin with "mock", since Jest moves this call above the imports and
// otherwise rejects outside variables in the factory.
jest.mock('#/platform/webPage', () => ({ WebPage: (props: WebPageProps) => void (mockPage = props) }));

test('after a tunnel, the page may redirect again without the browser opening', () => {
  const launch = jest.spyOn(Communication, 'launchURL').mockImplementation(() => undefined);
  const store = homeSampleStore('usual');
  render(
    <Provider store={store}>
      <CMSPage cms={{ id: '1', url: 'https://short.example', useWebPage: true, webHeader: {} }} />
    </Provider>,
  );
  const elsewhere = 'https://news.example';
  expect(mockPage.shouldLoad?.(elsewhere)).toBe(true);
  act(() => mockPage.onLoadEnd?.({} as never));
  // The props are read anew from mockPage, because the render after onLoadEnd has recorded a new
  // shouldLoad.
  expect(mockPage.shouldLoad?.(elsewhere)).toBe(false);
  expect(launch.mock.calls).toEqual([[elsewhere]]);

  // Going offline unmounts the page, and coming back mounts one that counts as not yet loaded.
  for (const isConnected of [false, true]) {
    act(() => void store.dispatch({ type: 'CONNECTIVITY_CHANGE', data: { isConnected } } as never));
  }
  expect(mockPage.shouldLoad?.(elsewhere)).toBe(true);
  expect(launch).toHaveBeenCalledTimes(1);
});
