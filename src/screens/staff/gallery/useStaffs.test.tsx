/*
 * Counts the requests of `useStaffs` over several openings in a row. The openings share the app's
 * store and what was fetched before, so the order of the steps matters and the counts add up.
 */
import { act, renderHook } from '@testing-library/react';

import { ApiService } from '#/core/api/ApiService';
import { ConnectivityChangeAction, UserLoggedInAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { inPage } from '#tests/unit/renderPage';

import { useStaffs } from './useStaffs';

/**
 * A timer fires after the promises that are already resolved, so the mocked answers have arrived
 * by then.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve)));

beforeAll(() => persistor.ready);

test('a tip fetches the staff each time; the gallery and the pictures are fetched once, and after a pull', async () => {
  const search = jest.fn().mockResolvedValue({ status: 0, data: [{ id: 'waiter' }] });
  const pictures = jest.fn().mockResolvedValue({ status: 0, data: [] });
  Object.assign(ApiService, { searchAccountStaff: search, getAccountFolders: pictures });
  store.dispatch([
    UserLoggedInAction.of({ id: 'hanako', sessionId: 'me' }),
    ConnectivityChangeAction.of({ isConnected: true }),
  ]);
  const open = async (isForTip: boolean) => {
    const { result, unmount } = renderHook(() => useStaffs({ id: 'store', retailerId: 'retailer' }, { isForTip }), {
      wrapper: inPage(),
    });
    await settle();
    expect(result.current.staffs).toEqual([{ id: 'waiter' }]);
    return { pull: () => act(() => result.current.query.refetch()), unmount };
  };
  // Searches for staff first, fetches of picture folders second.
  const asked = () => [search.mock.calls.length, pictures.mock.calls.length];

  (await open(true)).unmount();
  expect(asked()).toEqual([1, 1]);
  (await open(true)).unmount();
  expect(asked()).toEqual([2, 1]);
  // The tips have filled the same query key, so the gallery asks for nothing.
  const gallery = await open(false);
  expect(asked()).toEqual([2, 1]);
  // A pull fetches despite the endless `staleTime`, and for the gallery that includes the
  // pictures: 2 and 1 become 3 and 2.
  await gallery.pull();
  expect(asked()).toEqual([3, 2]);
});
