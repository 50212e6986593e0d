import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { ApiService } from '#/core/api/ApiService';
import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';

import { useShopSearch } from './useShopSearch';

const state = legacy_createStore(() => ({
  connection: { isConnected: true },
  user: { accounts: [{ retailer: { id: 'joined' } }], locationStatus: 3 },
  storeWistel: { data: [] },
}));
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={state}>{children}</Provider>;

beforeEach(() => {
  R.load({});
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('the list shows the shops for the last text, even if an older answer arrives later', async () => {
  const answers: { [keyword: string]: (stores: PlatformStore[]) => void } = {};
  const search = jest.fn(
    (keyword: string) =>
      new Promise((resolve) => {
        answers[keyword] = (data) => resolve({ status: 0, data });
      }),
  );
  Object.assign(ApiService, { searchStores: search });
  const { result } = renderHook(() => useShopSearch({ clearText: () => undefined }), { wrapper });
  const type = (text: string, pause = 500) =>
    act(async () => {
      result.current.changedText(text);
      await jest.advanceTimersByTimeAsync(pause);
    });
  const answer = (keyword: string, stores: PlatformStore[]) =>
    act(async () => {
      answers[keyword]?.(stores);
      await jest.advanceTimersByTimeAsync(1);
    });
  const shown = () => result.current.shops.map(({ id }) => id);

  await type('s', 499);
  await type('sh');
  await type('shi');
  expect(search.mock.calls.flat()).toEqual(['sh', 'shi']);
  await answer('shi', [{ id: 'shibuya' }, { id: 'mine', retailer: { id: 'joined' } }]);
  await answer('sh', [{ id: 'shinjuku' }]);
  expect(shown()).toEqual(['shibuya']);

  await type('');
  expect(search).toHaveBeenCalledTimes(2);
  expect([shown(), result.current.isAround]).toEqual([[], true]);
});
