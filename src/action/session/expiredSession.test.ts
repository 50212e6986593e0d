/*
 * Lets requests fail because the session has ended, and checks when members are asked to sign in
 * again. A simple popup is registered in place of the app's, so the tests can read the open
 * message and press its button. The question comes a moment after the failure, so `failing` waits
 * for the rejections and then for a timer before a test looks at `message`.
 */
import { ApiService } from '#/core/api/ApiService';
import { type AlertPopup, Popup, type PopupInstance, registerPopup } from '#/core/handles/popup';
import { sleep } from '#/core/utils/waiting';
import { store } from '#/store/store';
import { freshPlatform, holdAnswer, moments, signIn } from '#tests/unit/platform';

import { fetchAllCoupons } from '../coupons/couponActions';
import { deleteMeAction, signOutAction } from '../signIn/signOut';
import { returningMembers } from './expiredSession';
import { fetchHistory } from './history';
import { getSessionInfo } from './sessionInfo';

const platform = freshPlatform('hanako');
const question = 'セッションの有効期限が切れています。再度ログインを行なってください。';

/** Shows one popup at a time, like the app's own. */
const popup = {
  open: undefined as AlertPopup | undefined,
  end: () => {},
  get isOpen() {
    return popup.open !== undefined;
  },
  show(config?: AlertPopup) {
    // Resolves the promise of the popup that is being replaced. Code that waited for it goes on
    // only after the new one is in place, and so finds a popup open.
    popup.end();
    popup.open = config;
    return new Promise<void>((resolve) => (popup.end = resolve));
  },
  hide() {
    popup.open = undefined;
    popup.end();
  },
};
const message = () => popup.open?.message;
function answer(): void {
  // Read before `hide`, which clears the open popup and its options.
  const { onPress } = popup.open?.options?.[0] ?? {};
  popup.hide();
  onPress?.();
}

/**
 * The limit lies a second ahead, so that the present session falls before it.
 */
const endSessions = () =>
  platform.control('data', { members: { 'person-hanako': { sessionsFrom: Date.now() + 1000 } } });
/** The question appears after the next timer. */
const settle = () => sleep(1);
const failing = async (...works: Promise<unknown>[]) => {
  for (const { status } of await Promise.allSettled(works)) expect(status).toBe('rejected');
  await settle();
};

beforeAll(() => registerPopup(popup as PopupInstance));
// Closing a leftover question also lets the loop that showed it end. Otherwise it would count as
// still open in the next test.
beforeEach(() => popup.hide());

test('members are asked once, whatever fails, and sign out with the answer', async () => {
  const returning = jest.fn();
  const forget = returningMembers.add(returning);
  await endSessions();
  // Without `false`, this call fails without raising the question.
  await failing(store.dispatch(getSessionInfo()));
  expect(message()).toBeUndefined();

  const show = jest.spyOn(popup, 'show');
  await failing(
    store.dispatch(fetchAllCoupons()),
    store.dispatch(fetchHistory()),
    store.dispatch(getSessionInfo(false)),
  );
  // Three requests failed, but the popup was shown once.
  expect([message(), show.mock.calls.length]).toEqual([question, 1]);
  // The popup was closed without an answer: the next failure asks again.
  popup.hide();
  await settle();
  expect(message()).toBeUndefined();
  await failing(store.dispatch(fetchHistory()));
  expect(message()).toBe(question);

  answer();
  // The sign-out runs on after the button is pressed, so wait until the state shows it.
  await new Promise<void>((resolve) => store.subscribe(() => store.getState().user.isLoggedIn || resolve()));
  await settle();
  forget();
  expect([returning.mock.calls, message()]).toEqual([[['person-hanako']], undefined]);
});

test('an open popup, or one that replaces the question, is answered first', async () => {
  await endSessions();
  Popup.show({ message: 'an update' });
  await failing(store.dispatch(fetchHistory()));
  expect(message()).toBe('an update');
  popup.hide();
  await settle();
  expect(message()).toBe(question);
  // Replaces the question without an answer, so it has to return once this popup is closed.
  Popup.show({ message: 'a late error' });
  await settle();
  expect(message()).toBe('a late error');
  popup.hide();
  await settle();
  expect(message()).toBe(question);
});

test('a member whose only account is gone has lost the session as well', async () => {
  jest.spyOn(ApiService, 'getSessionInfo').mockResolvedValue({ status: 0, accounts: [] });
  await failing(store.dispatch(getSessionInfo(false)));
  expect(message()).toBe(question);
});

test('a failed request of an earlier session does not ask the next member', async () => {
  await endSessions();
  const refusal = holdAnswer('/accounts/account-hanako');
  const late = store.dispatch(fetchHistory());
  // The request must have reached the platform under the first member before that member signs
  // out.
  await refusal.isThere;
  await store.dispatch(signOutAction('me'));
  moments();
  await signIn('taro');
  // The refusal arrives when taro is signed in, but it belongs to hanako's session.
  refusal.letGo();
  await failing(late);
  expect([store.getState().user.id, message()]).toEqual(['person-taro', undefined]);
});

test('members are not asked while they sign out', async () => {
  const farewell = holdAnswer('/persons/me');
  const leaving = store.dispatch(deleteMeAction());
  await farewell.isThere;
  await endSessions();
  await failing(store.dispatch(fetchHistory()));
  expect(message()).toBeUndefined();
  farewell.letGo();
  // Whether the deletion succeeds does not matter here, but it must be over before the test ends.
  await Promise.allSettled([leaving]);
});
