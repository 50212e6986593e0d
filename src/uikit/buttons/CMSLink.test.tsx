/*
 * Renders `CMSLink` against the real store with a faked content request, and presses its children
 * before and after the content arrives. One child has its own press handler and the other has
 * none, so both ways of attaching the link are covered.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { Pressable, Text, View } from 'react-native';

import { ApiService } from '#/core/api/ApiService';
import { Communication } from '#/core/communication';
import type { RetailerRecord } from '#/database/records/store';
import { FetchStoreListAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { renderPage } from '#tests/unit/renderPage';

import { CMSLink } from './CMSLink';

test('a press opens the content; without content, the child handles the press', async () => {
  const own = jest.fn();
  const launch = jest.spyOn(Communication, 'launchURL').mockImplementation(() => undefined);
  let arrive = (_data: object[]): void => undefined;
  // The request stays pending until the test calls `arrive`, which gets its real function only
  // once the request is made. This keeps the first press ahead of the content.
  ApiService.getCMSContent = () => new Promise((resolve) => (arrive = (data) => resolve({ status: 0, data } as never)));
  await persistor.ready;
  const retailers = [{ id: 'r1', type: 'RETAILER' } as RetailerRecord];
  store.dispatch(FetchStoreListAction.of({ retailers, stores: [] }));
  renderPage(
    <CMSLink sectionKey="KEY" title="link">
      <Pressable onPress={own}>
        <Text>button</Text>
      </Pressable>
      <View />
    </CMSLink>,
  );
  fireEvent.click(screen.getByText('button'));
  expect(own).toHaveBeenCalledTimes(1);
  await act(async () => arrive([{ id: 'c', externalURL: 'https://c.example' }]));
  fireEvent.click(screen.getByText('button'));
  fireEvent.click(screen.getByRole('link', { name: 'link' }));
  expect(own).toHaveBeenCalledTimes(1);
  // One launch comes from the wrapped handler of the `Pressable`, the other from the link laid
  // over the empty `View`.
  expect(launch.mock.calls).toEqual([['https://c.example'], ['https://c.example']]);
  expect(store.getState().cms.externals.KEY?.cms.id).toBe('c');
});
