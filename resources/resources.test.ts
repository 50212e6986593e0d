/*
 * Checks the resource pack through the registry that screens read. The tests share R and depend on
 * their order: the first needs it unloaded, the second loads the pack, and the later ones read
 * what that left.
 */
import { processColor } from 'react-native';

import { faultsOfEdition } from '#/app/start/editionFaults';
import { MappingRouteNameHelper } from '#/core/analytics/screenNames';
import { R } from '#/resource/registry';

import { resources } from './resources';

it('speaks Japanese before it is loaded', () => {
  expect(R.Icon).toBeUndefined();
  expect(R.I18n.currentLocale()).toBe('ja-JP');
});

it('gives the app its colours and texts', () => {
  // Copied before loading, to tell a colour left undefined on purpose from one whose reference
  // came to nothing.
  const written: { [name: string]: string | undefined } = { ...R.Colors, ...resources.Colors };
  R.load(resources);

  // A colour without a value is fine, but not one whose value refers to nothing or is no colour.
  const faults = Object.entries(R.Colors).filter(
    ([name, color]) => written[name] !== undefined && processColor(color) == null,
  );
  expect(faults).toEqual([]);
  expect(faultsOfEdition(resources)).toEqual([]);
  // References to other colours.
  const { byPassCodeButton, floatingLabelText, loginForm, primary } = R.Colors;
  // The appended 80 is hexadecimal alpha, 128 of 255, so about half opaque.
  expect([byPassCodeButton, floatingLabelText]).toEqual([primary, `${loginForm}80`]);
  expect(R.BaseColors.yellow).toBe('#e7e253');
  expect(R.I18n.t('app_name')).toBe('焼肉 ペロリン');
});

it('lists its tabs in position order, each with its title', () => {
  const { DEFAULT, DEFAULT_NOT_LOGIN, ...tabs } = R.Enums.TAB_POSITION;
  expect(Object.values(tabs)).toEqual([0, 1, 2, 3, 4]);
  expect(Object.keys(R.Enums.TAB_TITLE)).toEqual(Object.keys(tabs));
  expect([DEFAULT, DEFAULT_NOT_LOGIN]).toEqual([tabs.HOME, tabs.HOME]);
});

// Analytics counts screens with the same name as one.
it("gives a store's page another name than its tab, and each page of the sign-in its own", () => {
  const store = { name: 'Detail', params: { item: { namePublic: '渋谷店' } } };
  const others = ['Main', 'Login', 'SignUp', 'SignIn', 'Confirm', 'Verify'].map((name) => ({ name }));
  const names = [store, ...others].map(MappingRouteNameHelper);
  // Seven routes and the word Other make eight; a shared name, or a route named Other, lowers the
  // count.
  expect(new Set([...names, 'Other']).size).toBe(8);
});
