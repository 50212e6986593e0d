/*
 * Checks what the bar over the tabs shows for a tab, its stack and the member's facts. Most cases
 * are rows of one table, run through `barContent` against the loaded Japanese texts. Title keys
 * that an edition can replace are tested on `navTitle` itself.
 */
import type { TabKey } from '#/resource/enums';
import { R } from '#/resource/registry';

import { barContent, type BarContent, type BarFacts, navTitle, type TabStack } from './topBar';

const member: BarFacts = {
  isLoggedIn: true,
  isRegistered: true,
  hasAccount: true,
  storeCount: 2,
  hasMemberCard: false,
  hasTakeoutStore: false,
};
/**
 * Still registered, so a missing edit button can only come from the missing account.
 */
const newcomer = { ...member, hasAccount: false };
const visitor = { ...member, isLoggedIn: false, isRegistered: false, hasAccount: false };
/**
 * The last name is the page in front: two names give index 1, which is depth 1. A pair adds route
 * parameters to its name.
 */
const pages = (...names: (string | [string, object])[]): TabStack => ({
  index: names.length - 1,
  routes: names.map((page) => (typeof page === 'string' ? { name: page } : { name: page[0], params: page[1] })),
});

beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));
afterEach(() => jest.restoreAllMocks());

const full = { hasLogo: false, hasBackButton: false, hasEditButton: false, size: 'full' } as const;
const deep = { ...full, hasBackButton: true };
// A row names just the fields it is about, since the comparison ignores the others. An undefined
// stack stands for a tab whose stack is not mounted yet.
test.each<[string, TabKey, TabStack | undefined, BarFacts, Partial<BarContent>]>([
  ['the home tab has the logo', 'HOME', undefined, member, { ...full, title: 'ホーム', hasLogo: true }],
  [
    'its list of stores has a title',
    'HOME',
    pages('MainHome', ['StoresView', { title: 'どの店舗？' }]),
    member,
    { ...deep, title: 'どの店舗？' },
  ],
  ['an inbox is a plain tab', 'INBOX', pages('MainInbox'), member, { ...full, title: 'メッセージ' }],
  [
    'a message brings its title and the way back',
    'INBOX',
    pages('MainInbox', ['DetailInbox', { title: '新メニュー' }]),
    member,
    { ...deep, title: '新メニュー' },
  ],
  [
    'a coupon too',
    'COUPON',
    pages('CouponStoreList', ['CouponDetail', { item: { coupon: { title: '半額' } } }]),
    member,
    { ...deep, title: '半額' },
  ],
  ['the only store is shown itself', 'STORES', undefined, { ...member, storeCount: 1 }, { title: '店舗情報' }],
  [
    'the profile can be edited',
    'SETTINGS',
    pages('MainSetting', 'ProfileSetting'),
    member,
    { ...deep, hasEditButton: true },
  ],
  ['not without an account', 'SETTINGS', pages('MainSetting', 'ProfileSetting'), newcomer, deep],
  ['the shop has a bar of its own', 'ONLINE_SHOP', undefined, member, { size: 'strip' }],
  ['its sign-in prompt has none', 'ONLINE_SHOP', undefined, visitor, { size: 'full' }],
  [
    'a shop page in a tab',
    'POINT',
    pages('PointView', ['OnlineShoppingScreen', { isOnlineShopping: true }]),
    member,
    { size: 'strip' },
  ],
  [
    'a page over the whole tab',
    'POINT',
    pages('PointView', ['WebPage', { hideMainTopView: true }]),
    member,
    { size: 'none' },
  ],
])('%s', (_name, tab, stack, facts, expected) => {
  // `isHidden` is false throughout, so a tab without a stack gets 'full' unless its own rule says
  // otherwise.
  expect(barContent(tab, stack, facts, false)).toMatchObject(expected);
});

test('a title for visitors is only used if the tab also has a usual title', () => {
  // HOME has only a visitor's key, so both its titles come from the tab bar. INBOX ends there too,
  // because its key finds no text.
  jest.replaceProperty(R.Enums, 'NAV_TITLE', {
    POINT: 'tab_reward',
    POINT_NOT_LOGIN: 'tab_web',
    HOME_NOT_LOGIN: 'tab_web',
    INBOX: 'no such text' as never,
  });
  // Each pair holds the signed-in title first, then the visitor's.
  const titles = (['POINT', 'HOME', 'INBOX'] as const).map((tab) => [navTitle(tab, true), navTitle(tab, false)]);
  expect(titles).toEqual([
    ['ポイント交換', 'Web'],
    ['ホーム', 'ホーム'],
    ['メッセージ', 'メッセージ'],
  ]);
});
