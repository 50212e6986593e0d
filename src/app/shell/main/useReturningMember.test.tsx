/*
 * Runs `useReturningMember` with the real store and a replaced `switchTab`, to see which tab opens
 * after a session has expired. Each row gives the member who signs in again, the tab shown at that
 * moment and the switches expected.
 */
import { act, renderHook } from '@testing-library/react';

import { returningMembers } from '#/action/session/expiredSession';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { LoggedOutAction, UserLoggedInAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { inPage } from '#tests/unit/renderPage';

import { useReturningMember } from './useReturningMember';

const [HOME, COUPON, INBOX] = [0, 1, 2];

beforeAll(() => persistor.ready);

test.each([
  ['the same member goes on in the tab from before', 'hanako', HOME, ['COUPON']],
  ['another member begins as usual', 'taro', HOME, []],
  ['who has gone to a third tab stays there', 'hanako', INBOX, []],
])('%s', (_name, id, tabAtSignIn, expected) => {
  // A return counts only from the `DEFAULT_NOT_LOGIN` tab, here HOME. In the third row the member
  // is at 2 instead of 0, so nothing opens.
  jest.replaceProperty(R.Enums, 'TAB_POSITION', { HOME, COUPON, INBOX, DEFAULT: INBOX, DEFAULT_NOT_LOGIN: HOME });
  const opened: string[] = [];
  jest.spyOn(NavigationService, 'switchTab').mockImplementation((name) => void opened.push(name));
  // `currentTab` reads this variable at each call, so the test can move the member between
  // sign-out and sign-in.
  let tab = COUPON;
  const comeToFront = jest.fn();
  const main = { access: { currentTab: () => tab }, handle: { comeToFront } };
  const signIn = (member: string) =>
    act(() => void store.dispatch(UserLoggedInAction.of({ id: member, sessionId: 'me' })));
  signIn('hanako');
  const { unmount } = renderHook(() => useReturningMember(main as never), { wrapper: inPage() });

  returningMembers.tell('hanako');
  expect(comeToFront).toHaveBeenCalled();
  const leave = () => act(() => void store.dispatch(LoggedOutAction.of({ succeed: true })));
  leave();
  tab = tabAtSignIn;
  signIn(id);
  // This only happens once.
  leave();
  signIn(id);
  expect(opened).toEqual(expected);
  unmount();
});
