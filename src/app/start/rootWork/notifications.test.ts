/*
 * Checks what happens to pushes while the app is in front, and which tab opens first after a
 * notification or link. The push tests drive the simulated phone in window.__phone and read back
 * the notifications it displayed. Each ends its listener with stop(), so that it does not also
 * handle the pushes of later tests.
 */
import { signOutAction } from '#/action/signIn/signOut';
import type {} from '#/platform/phoneControls.web';
import { eventListener } from '#/core/events/appEvents';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { persistor, store } from '#/store/store';
import { freshPlatform } from '#tests/unit/platform';

import { firstTab } from '../firstTab';
import { showArrivingMessages } from './arrivingMessages';

freshPlatform('hanako');

// Otherwise the stored state would load later and overwrite what the tests dispatch.
beforeAll(() => persistor.ready);
test('messages that arrive while points are earned are shown afterwards, in their order', async () => {
  const stop = showArrivingMessages(store);
  const arrive = (title: string) => window.__phone.push({ notification: { title }, data: {} });
  const shown = () => window.__phone.notifications.map(({ title }) => title);
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'scanning' });
  arrive('first');
  // The animation still counts as holding, so "second" waits too. It also starts the 1500 ms timer
  // that emits "free", which the sleep of 1600 ms outlasts.
  eventListener.emitEvent('EARN_POINT_THREAD', { status: 'animation' });
  arrive('second');
  expect(shown()).toEqual([]);
  await sleep(1600);
  // A push without a text only tells the app that there is something new.
  window.__phone.push({ data: {} });
  arrive('third');
  expect(shown()).toEqual(['first', 'second', 'third']);
  stop();
});

test('a push for a member who has signed out is not shown', async () => {
  const stop = showArrivingMessages(store);
  await store.dispatch(signOutAction('me'));
  // The listener reads the user from the store for each message, so it notices the sign-out
  // without being registered again.
  window.__phone.push({ notification: { title: 'late' }, data: {} });
  expect(window.__phone.notifications.map(({ title }) => title)).not.toContain('late');
  stop();
});

test('a push brings its picture, unless others could change that on the way', () => {
  const stop = showArrivingMessages(store);
  const pictures = ['https://cdn.example/a.png', `${location.origin}/_media/a.png`, 'http://cdn.example/a.png'];
  for (const image of pictures) window.__phone.push({ notification: { title: 'new', image }, data: {} });
  // The third push is still shown, but without its picture. Earlier notifications may be in the
  // list, hence the last three.
  expect(window.__phone.notifications.slice(-3).map(({ image }) => image)).toEqual([
    ...pictures.slice(0, 2),
    undefined,
  ]);
  stop();
});

// The columns are the notification, the linked tab, changed positions and the expected tab. A link
// to tab 0 still wins, because it is compared with undefined. With COUPON at -1 there is no such
// tab, so DEFAULT, 2, is used.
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
