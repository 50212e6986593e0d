/*
 * Tests `useShopSearch` without its page, with methods of `ApiService` replaced. One test holds
 * back the answers to text searches and releases them in reverse order; the other moves the phone
 * and checks which shops are shown. Fake timers make the typing pause pass only when a test
 * advances them.
 */
import { act, renderHook } from '@testing-library/react';
import { legacy_createStore } from 'redux';

import { ApiService } from '#/core/api/ApiService';
import type { PlatformStore } from '#/core/api/types/store';
import { phone } from '#/platform/phoneControls.web';
import { R } from '#/resource/registry';
import { UserLoggedInAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { inPage } from '#tests/unit/renderPage';

import { useShopSearch } from './useShopSearch';

/**
 * The fixed state of the first test. Its one account lets the test see that a store of the
 * retailer `joined` is left out.
 */
const state = legacy_createStore(() => ({
  connection: { isConnected: true },
  user: { accounts: [{ retailer: { id: 'joined' } }], locationStatus: 3 },
  storeWistel: { data: [] },
}));

beforeEach(() => {
  R.load({});
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('the list shows the shops for the last text, even if an older answer arrives later', async () => {
  // Keeps the resolver of each pending search under its keyword, so the test chooses when and in
  // which order the answers arrive.
  const answers: { [keyword: string]: (stores: PlatformStore[]) => void } = {};
  const search = jest.fn(
    (keyword: string) =>
      new Promise((resolve) => {
        answers[keyword] = (data) => resolve({ status: 0, data });
      }),
  );
  Object.assign(ApiService, { searchStores: search });
  const { result } = renderHook(() => useShopSearch({ clearText: () => undefined }), { wrapper: inPage(state) });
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

  // 499 ms is just short of the pause of 500, so the next text cancels the timer and `s` is never
  // searched. The other two texts wait the full pause and each start a search.
  await type('s', 499);
  await type('sh');
  await type('shi');
  expect(search.mock.calls.flat()).toEqual(['sh', 'shi']);
  await answer('shi', [{ id: 'shibuya' }, { id: 'mine', retailer: { id: 'joined' } }]);
  // This late answer belongs to the query key with `sh`, while the hook now reads the one with
  // `shi`.
  await answer('sh', [{ id: 'shinjuku' }]);
  expect(shown()).toEqual(['shibuya']);

  await type('');
  expect(search).toHaveBeenCalledTimes(2);
  expect([shown(), result.current.isAround]).toEqual([[], true]);
});

test('only shops around the present position are near the member', async () => {
  await persistor.ready;
  store.dispatch(UserLoggedInAction.of({ id: 'hanako', sessionId: 'me' }));
  // The id repeats the `mapX` of the request, so it shows which position was searched: latitude 35
  // gives `at 35`.
  const find = async (_session: string, { mapX }: { mapX: number }) => ({ status: 0, data: [{ id: `at ${mapX}` }] });
  Object.assign(ApiService, { findNearestStores: find });
  const { result } = renderHook(() => useShopSearch({ clearText: () => undefined }), {
    wrapper: inPage(),
  });
  const shownAt = async (latitude?: number) => {
    phone.setPosition(latitude === undefined ? null : { latitude, longitude: 139 });
    await act(async () => {
      void result.current.locate();
      await jest.advanceTimersByTimeAsync(1);
    });
    // The search begins once the position is known.
    await act(() => jest.advanceTimersByTimeAsync(1));
    return result.current.shops.map(({ id }) => id);
  };
  expect(await shownAt(35)).toEqual(['at 35']);
  expect(await shownAt(34)).toEqual(['at 34']);
  // Once the phone has no position, the shops found around the last one must not stay in the list.
  expect(await shownAt()).toEqual([]);
});
