/*
 * Checks what `receiveTap` hands to the shell when a fetch succeeds, fails or is left out. The
 * flag and the notification in the state show the result.
 */
import { ConnectivityChangeAction, OpenedFromTrayAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { receiveTap } from './tappedNotifications';

const platform = freshPlatform('hanako');
const tap = (data: { [name: string]: string }) =>
  receiveTap(store, { id: 'tapped', message: '', data, userInteraction: true });
/**
 * Resets the state after reading it, so that each call tells only of taps since the one before.
 */
const opened = () => {
  const { openedFromTray, notif } = store.getState().notification;
  store.dispatch(OpenedFromTrayAction.of({ openedFromTray: false, notif: {} }));
  return openedFromTray && notif;
};

// Otherwise the stored state would load later and overwrite what the tests dispatch.
beforeAll(() => persistor.ready);

test('a tapped notification opens once its coupon or message is fetched', async () => {
  const coupon = { referenceId: 'coupon-beer', referenceType: 'COUPON' };
  // The refused fetch makes the first tap reject before anything is handed over. The second tap
  // fetches the coupon and gets through.
  await platform.refuse('coupons/eligible/mine');
  await expect(tap(coupon)).rejects.toBeTruthy();
  expect(opened()).toBe(false);
  await tap(coupon);
  expect(opened()).toMatchObject(coupon);

  const messageId = 'message-person-hanako-1';
  await tap({ messageId });
  expect(opened()).toMatchObject({ messageId });
  // The message may come later than its notification.
  await tap({ messageId: 'unknown' });
  expect(opened()).toMatchObject({ messageId: 'unknown' });
  // Offline, the notification is handed over without a fetch.
  store.dispatch(ConnectivityChangeAction.of({ isConnected: false }));
  await tap({ messageId: 'unknown' });
  expect(opened()).toMatchObject({ messageId: 'unknown' });
});
