/*
 * Runs the gate against a small Redux store and checks who gets the whole screen, what the others
 * read and where the button takes them. A case picks a member state and a set of gate options, and
 * `open` renders a gated `Screen` with both. The screen shows its `isGated` flag as text and logs
 * its member effect in `steps`. That array and the two mocks are shared by all cases, so they are
 * emptied before each one.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { legacy_createStore as createStore } from 'redux';

import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { renderPage } from '#tests/unit/renderPage';

import { CheckLoginWrapper, type GatedScreenProps, type GateOptions } from './CheckLoginWrapper';
import { useMemberEffect } from './useMemberEffect';

type Member = Partial<RootState['user']>;
const accounts = [{ account: { id: 'A' }, retailer: { id: 'R' } }] as RootState['user']['accounts'];
const visitor: Member = { isLoggedIn: false, accounts: undefined };
const member: Member = { isLoggedIn: true, accounts };
const newcomer: Member = { isLoggedIn: true, accounts: [] };
/**
 * Still signed out: the gate looks for both ids, and admits such a guest only if its options say
 * so.
 */
const shopGuest: Member = { ...visitor, accessOnlineShopInfo: { retailerId: 'R', accountId: 'A' } };

const navigate = jest.fn();
/**
 * Actions without a `user`, such as Redux's own first one, leave the state as it is.
 */
function createState(user: Member) {
  const initial = { user, store: {}, connection: { isConnected: true }, navigator: { mainNavigator: { navigate } } };
  return createStore((state: typeof initial = initial, action: { type: string; user?: Member }) =>
    action.user ? { ...state, user: action.user } : state,
  );
}

const base: GateOptions = { message: 'requireLoginPointText', icon: 'ic_point' };
const withRetailer: GateOptions = { ...base, addRetailerMessage: 'requireLoginInboxText' };
const register = jest.fn();
/**
 * Has both kinds of account prompt; the form wins over `addRetailerMessage`.
 */
const withForm: GateOptions = {
  ...withRetailer,
  registrationConfigs: () => ({ message: 'One more form', onPress: register }),
};

const steps: string[] = [];
function Screen({ isGated }: GatedScreenProps) {
  useMemberEffect(() => {
    steps.push('begin');
    return () => void steps.push('end');
  }, []);
  return <p>{isGated ? 'reduced' : 'whole'}</p>;
}

function open(options: GateOptions, user: Member) {
  const store = createState(user);
  const Gated = CheckLoginWrapper(Screen, options);
  const view = renderPage(<Gated />, store);
  // `act` flushes the new render and its effects, so `steps` can be checked right after.
  const become = (next: Member) => act(() => void store.dispatch({ type: 'member', user: next }));
  return { ...view, become };
}

beforeEach(() => {
  steps.length = 0;
  jest.clearAllMocks();
});

test.each<[string, Member, GateOptions]>([
  ['a member', member, withForm],
  ['a member without an account, where none is needed', newcomer, base],
  ['a guest of the shop, where these are welcome', shopGuest, { ...withForm, admitsShopGuests: true }],
])('%s sees the whole screen', (_who, user, options) => {
  open(options, user);
  expect(screen.getByText('whole')).toBeTruthy();
  expect(screen.queryByTestId(R.IDs.requireLoginButton)).toBeNull();
});

// An empty goal means that the button calls `register` instead of navigating. The goal `Login`
// holds only while `R.Layout.showPolicyViewLogin` is off.
test.each<[string, Member, GateOptions, string, unknown[]]>([
  ['a visitor', visitor, withForm, 'requireLoginPointText', ['Login']],
  ['a guest of the shop elsewhere', shopGuest, base, 'requireLoginPointText', ['Login']],
  ['a newcomer', newcomer, withRetailer, 'requireLoginInboxText', ['AddRetailerScreen']],
  ['a newcomer with a form to fill in', newcomer, withForm, 'One more form', []],
])('%s is asked and led on', (_who, user, options, message, goal) => {
  open(options, user);
  const text = R.I18n.t(message as 'requireLoginText');
  // The form's message is plain text, not a locale key, so it is compared untranslated.
  expect(document.body.textContent).toContain(message === 'One more form' ? message : text);
  expect(screen.getByText('reduced')).toBeTruthy();
  fireEvent.click(screen.getByTestId(R.IDs.requireLoginButton));
  expect(navigate.mock.calls).toEqual(goal.length > 0 ? [goal] : []);
  expect(register).toHaveBeenCalledTimes(goal.length > 0 ? 0 : 1);
});

test('work for the member runs from the sign-in to the sign-out, and ends with the screen', () => {
  const { become, unmount } = open(base, visitor);
  expect(steps).toEqual([]);
  become(member);
  // Still the same sign-in, so this change must not add another pair of steps.
  become({ ...member, displayName: 'Hanako' });
  become(visitor);
  expect(steps).toEqual(['begin', 'end']);
  become(member);
  unmount();
  expect(steps).toEqual(['begin', 'end', 'begin', 'end']);
});
