import type {} from '#/platform/phoneControls.web';
import { eventListener } from '#/core/events/appEvents';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction, OpenedFromTrayAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { firstTab } from '../firstTab';
import { showArrivingMessages } from './arrivingMessages';
import { openNotification } from './tappedNotifications';

const platform = freshPlatform('hanako');
const tap = (data: { [name: string]: string }) =>
  openNotification(store, { id: 'tapped', message: '', data, userInteraction: true });
const opened = () => {
  const { openedFromTray, notif } = store.getState().notification;
  store.dispatch(OpenedFromTrayAction.of({ openedFromTray: false, notif: {} as never }));
  return openedFromTray && notif;
};

// What the last run left comes back late, and would overwrite what the tests dispatch.
beforeAll(() => persistor.ready);
test('messages that arrive while points are earned are shown afterwards, in their order', async () => {
  const stop = showArrivingMessages(store);
  const arrive = (title: string) => window.__phone.push({ notification: { title }, data: {} });
  const shown = () => window.__phone.notifications.map(({ title }) => title);
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'scanning' });
  arrive('first');
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'animation' });
  arrive('second');
  expect(shown()).toEqual([]);
  await sleep(1600);
  // Only tells the app that there is something new.
  window.__phone.push({ data: {} });
  arrive('third');
  expect(shown()).toEqual(['first', 'second', 'third']);
  stop();
});

test('a push brings its picture, unless others could change that on the way', () => {
  const stop = showArrivingMessages(store);
  const pictures = ['https://cdn.example/a.png', `${location.origin}/_media/a.png`, 'http://cdn.example/a.png'];
  for (const image of pictures) window.__phone.push({ notification: { title: 'new', image }, data: {} });
  expect(window.__phone.notifications.slice(-3).map(({ image }) => image)).toEqual([
    ...pictures.slice(0, 2),
    undefined,
  ]);
  stop();
});

test('a tapped notification opens once the app knows what it leads to', async () => {
  const coupon = { referenceId: 'coupon-beer', referenceType: 'COUPON' };
  await platform.refuse('coupons/eligible/mine');
  await expect(tap(coupon)).rejects.toBeTruthy();
  expect(opened()).toBe(false);
  await tap(coupon);
  expect(opened()).toMatchObject(coupon);

  const messageId = 'message-person-hanako-1';
  await tap({ messageId });
  expect(opened()).toMatchObject({ messageId });
  // The inbox waits for a message that comes after its notification.
  await tap({ messageId: 'unknown' });
  expect(opened()).toMatchObject({ messageId: 'unknown' });
  store.dispatch(ConnectivityChangeAction.of({ isConnected: false }));
  await tap({ messageId: 'unknown' });
  expect(opened()).toMatchObject({ messageId: 'unknown' });
});

test.each([
  ['a coupon', { id: '1', referenceType: 'COUPON' }, undefined, {}, 4],
  ['a coupon without a tab for it', { id: '1', referenceType: 'COUPON' }, undefined, { COUPON: -1 }, 2],
  ['a message', { id: '1', messageId: '2' }, undefined, {}, 3],
  ['a link before a notification', { id: '1', messageId: '2' }, 0, {}, 0],
  ['nothing', {}, undefined, {}, 2],
])('the first tab after %s', (_case, notif, linked, positions, expected) => {
  jest.replaceProperty(R.Enums, 'TAB_POSITION', { STORES: 0, INBOX: 3, COUPON: 4, DEFAULT: 2, ...positions });
  const { user, ...state } = store.getState();
  expect(firstTab({ ...state, user, notification: { openedFromTray: true, notif } }, linked)).toBe(expected);
});
