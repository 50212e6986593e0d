import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import * as actions from '#/action/stores/storeActions';
import type { PlatformStore } from '#/core/api/types/store';
import { Failure } from '#/core/failure';
import { R } from '#/resource/registry';

import { useShopSearch } from './useShopSearch';

const state = legacy_createStore((_before, { type }) => ({
  connection: { isConnected: type !== 'offline' },
  user: { accounts: [{ retailer: { id: 'joined' } }], locationStatus: 3 },
  storeWistel: { data: [] },
}));
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={state}>{children}</Provider>;

beforeEach(() => {
  jest.restoreAllMocks();
  R.load({});
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('whatever comes late, the list shows what was typed last', async () => {
  const answers: { [keyword: string]: (stores: PlatformStore[]) => void } = {};
  const search = jest.spyOn(actions, 'searchStore').mockImplementation(
    (keyword) =>
      new Promise((resolve) => {
        answers[keyword] = resolve;
      }),
  );
  const { result } = renderHook(() => useShopSearch({ onNearestFound: () => undefined }), { wrapper });
  const type = (text: string, pause = 500) =>
    act(async () => {
      result.current.changedText(text);
      jest.advanceTimersByTime(pause);
    });
  const answer = (keyword: string, stores: PlatformStore[]) => act(async () => answers[keyword]?.(stores));
  const shown = () => result.current.search.items.map(({ id }) => id);

  await type('s', 499);
  await type('sh');
  await type('shi');
  expect(search.mock.calls.flat()).toEqual(['sh', 'shi']);
  await answer('shi', [{ id: 'shibuya' }, { id: 'mine', retailer: { id: 'joined' } }]);
  await answer('sh', [{ id: 'shinjuku' }]);
  expect(shown()).toEqual(['shibuya']);

  // The app does not ask the same again within seconds.
  await type('x');
  await answer('x', []);
  search.mockRejectedValueOnce(new Failure('unreachable', 'AGING_REQUEST'));
  await type('shi');
  expect(shown()).toEqual(['shibuya']);
});

test('what was typed without a network is searched when there is one again', async () => {
  const search = jest.spyOn(actions, 'searchStore').mockResolvedValue([{ id: 'shibuya' }]);
  const { result } = renderHook(() => useShopSearch({ onNearestFound: () => undefined }), { wrapper });
  await act(async () => state.dispatch({ type: 'offline' }));
  await act(async () => {
    result.current.changedText('shi');
    jest.advanceTimersByTime(500);
  });
  expect(search).not.toHaveBeenCalled();
  await act(async () => state.dispatch({ type: 'online' }));
  expect(result.current.search).toMatchObject({ keyword: 'shi', items: [{ id: 'shibuya' }], hasFailed: false });
});
