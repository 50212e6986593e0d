/*
 * Checks that `useBookings` tells the member of an outcome that was stored before the start. A
 * refused gift is put into the storage, its kind is registered only after 1.5 seconds, and then
 * exactly one popup has to appear and the stored list has to become empty.
 */
import { renderHook, waitFor } from '@testing-library/react';

import { bookings, bookingTexts } from '#/action/bookings';
import { setPageCode } from '#/app/gate/lazyPage';
import { type AlertPopup, Popup } from '#/core/handles/popup';
import { sleep } from '#/core/utils/waiting';
import { keyValueStore } from '#/platform/keyValueStore';
import { persistor, store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';
import { inPage } from '#tests/unit/renderPage';

import { useBookings } from './useBookings';

freshPlatform('hanako');

beforeAll(() => persistor.ready);

test('unread news are shown after a restart, even if the code of their pages is loaded late', async () => {
  const accountId = store.getState().user.accounts?.[0]?.account.id;
  const note = {
    kind: 'gift',
    key: 'a gift',
    what: { accountId, name: 'a tip' },
    requestId: '1',
    state: 'refused',
    since: 0,
    tried: 0,
  };
  await keyValueStore.setItem('Bookings', JSON.stringify([note]));
  setPageCode(async () => {
    // Until this ends, the kind `gift` is unknown. A look at the notes before that would skip this
    // one.
    await sleep(1500);
    bookings.of({ name: 'gift', key: [], texts: bookingTexts });
    return {};
  });
  // Plays the member who presses the first button, so that the news count as read.
  const show = jest
    .spyOn(Popup, 'showPopup')
    .mockImplementation(async (popup) => (popup as AlertPopup).options?.[0]?.onPress?.());

  const { unmount } = renderHook(() => useBookings(store as never), { wrapper: inPage() });
  await waitFor(() => expect(show.mock.calls).toEqual([[expect.objectContaining({ title: 'a tip' })]]));
  await waitFor(async () => expect(await keyValueStore.getItem('Bookings')).toBe('[]'));
  unmount();
});
