/*
 * Checks how an edition's settings decide which tabs exist and where the phone's back button
 * leads. Each test replaces parts of `R.Enums` to play an edition, and the hook puts them back so
 * that no edition reaches the next test.
 */
import { R } from '#/resource/registry';

import { listTabs } from './tabs';
import { tabBehind } from './tabWork';

afterEach(() => jest.restoreAllMocks());

test('an edition can add a tab of another kind, and keys without a kind are not tabs', () => {
  // CMS takes the kind HOME from its configuration, while HOME falls back to its own key. SEARCH
  // and DEFAULT are dropped because no kind has that name.
  jest.replaceProperty(R.Enums, 'TAB_POSITION', { HOME: 0, CMS: 1, SEARCH: 2, DEFAULT: 0 });
  jest.replaceProperty(R.Enums, 'TAB_CONFIGURE', { CMS: { name: 'HOME' } });
  expect(listTabs().map(({ key, kind }) => [key, kind])).toEqual([
    ['HOME', 'HOME'],
    ['CMS', 'HOME'],
  ]);
});

describe('the phone’s back button', () => {
  const member = { isLoggedIn: true, isDataRegistered: true, accounts: [{}] };
  const page = (index: number) => ({ index, routes: [{ name: 'first' }, { name: 'second' }] });
  // Index 1 would mean an open page, but the type 'tab' makes it a switch between segments.
  const inSegment = { index: 0, routes: [{ name: 'Main', state: { ...page(1), type: 'tab' } }] };
  const inSegmentPage = { index: 0, routes: [{ name: 'Main', state: page(1) }] };
  // The outer index 1 is enough, although the inner stack is at 0.
  const withPages = { index: 1, routes: [{ name: 'first' }, { name: 'second', state: page(0) }] };

  test.each([
    ['leads from another tab to the member’s first', 1, undefined, member, 2],
    ['or to the visitor’s', 1, undefined, { ...member, isDataRegistered: false }, 0],
    ['leaves the app from there', 2, undefined, member, undefined],
    ['leaves a page first', 1, page(1), member, undefined],
    ['and one further inside', 1, inSegmentPage, member, undefined],
    ['also one that has just shown the first of its own', 1, withPages, member, undefined],
    ['but a segment is no page', 1, inSegment, member, 2],
  ])('%s', (_name, current, stack, who, expected) => {
    jest.replaceProperty(R.Enums, 'TAB_POSITION', {
      HOME: 0,
      COUPON: 1,
      POINT: 2,
      DEFAULT: 2,
      DEFAULT_NOT_LOGIN: 0,
    });
    expect(tabBehind(current, stack, who)).toBe(expected);
  });
});
