/*
 * Checks where touches on the home screen lead, using a real sample store and replaced navigation,
 * toasts and links. Every destination is written to one shared log in the order it happens, and
 * the tests compare that log with what they expect. Tests about visitors run in two stages: the
 * action first opens the login, then a login is dispatched and the pending operation is run by
 * hand.
 */
import type { HomeTabProps } from '#/app/gate/shell';
import type { CmsContentItem } from '#/core/api/types/cms';
import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Toast } from '#/core/handles/toast';
import { NavigationService } from '#/core/navigation/NavigationService';
import { pendingOperation } from '#/core/navigation/pendingOperation';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { settings } from '#/resource/settings';

import { type HomeSample, homeSampleStore } from './blocks/homeSamples';
import { createHomeActions } from './homeActions';
import { homeContents } from './homeContents';

/**
 * Replaced by a new array before each test. The helpers read the variable at the time of the call,
 * so they write to the current array.
 */
let opened: unknown[] = [];
const open = (name: string, parameters?: object) => void opened.push([name, parameters]);
/** The stack of an edition that has left out the check-in. */
const navigation = {
  // Neither this stack nor a parent knows a check-in route, which is what lets a test expect that
  // button to do nothing.
  getState: () => ({ routeNames: ['MainHome', 'WebPage'] }),
  getParent: () => undefined,
  dispatch: ({ payload }: { payload: { name: string; params?: object } }) => open(payload.name, payload.params),
};

/**
 * Saves the given contents under ids that follow their order, starting at 0. The item is spread
 * last, so a test can override any default. Banners are returned as a function because they must
 * be derived again after each change of state.
 */
function openHome(member: HomeSample, ...contents: Partial<CmsContentItem>[]) {
  const store = homeSampleStore(member);
  const data = contents.map((item, index) => ({ id: `${index}`, sectionKey: 'ADVERTISE', retailerId: 'r', ...item }));
  store.dispatch({ type: 'SAVE_CMS_CONTENT', data: { data } });
  const tab = {
    showPinCallback: () => void opened.push('PIN'),
    onQuarvel: () => void opened.push('tap service'),
  } as HomeTabProps;
  const accounts = { get: () => ({ data: [], currentAccountId: '' }) };
  const actions = createHomeActions({ store, tab, navigation: navigation as never, accounts });
  return { store, actions, banners: () => homeContents(store.getState()).banners };
}

// These values hold for the whole run. The customer address becomes the start of the expected
// content page, and the platform domain decides which links count as the platform's own.
beforeAll(() => {
  const environment = { name: 'dev', CUSTOMER_URL: 'https://customer.example/' } as Environment;
  ConfigLoader.load({ envs: [environment], active: 'dev' }, false);
  settings.platformDomain = 'platform.example';
});
// Pages are logged as a name with parameters, tabs as a pair starting with 'tab', and toasts and
// links as bare strings.
beforeEach(() => {
  opened = [];
  jest.spyOn(NavigationService, 'navigate').mockImplementation(open);
  jest.spyOn(NavigationService, 'switchTab').mockImplementation((tab) => void opened.push(['tab', tab]));
  jest.spyOn(Toast, 'tell').mockImplementation((key) => void opened.push(key));
  jest.spyOn(Communication, 'launchURL').mockImplementation((url) => void opened.push(url));
  // The table names no ranking tab, so a button for it has nowhere to lead.
  jest.replaceProperty(R.Enums, 'TAB_POSITION', { HOME: 0, COUPON: 1, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 } as never);
});
// Also puts back the replaced properties, including those that a single test sets.
afterEach(() => jest.restoreAllMocks());

// The first row shows that the platform's domain inside a query does not make a link the
// platform's. In the third, the old title is dropped and the new one is encoded and placed before
// the hash. The last has no link, so its page is found by the headers.
test.each([
  ['outside', 'https://shop.example/?x=platform.example', 'https://shop.example/?x=platform.example'],
  ['in another app', 'whatsapp://send', 'whatsapp://send'],
  [
    'in the app, with its title',
    'pelorin://cms_content?contentId=7&cmstitle=old#top',
    'pelorin://cms_content?contentId=7&cmstitle=%E8%82%89%E3%81%AE%E6%97%A5#top',
  ],
  ['among the rewards', 'app://point_exchange', ['Reward', undefined]],
  ['nowhere', 'app://somewhere', undefined],
  ['on the platform', 'https://a.platform.example/7', ['WebPage', expect.objectContaining({ topBarTitle: '肉の日' })]],
  [
    'on its own page',
    undefined,
    [
      'WebPage',
      expect.objectContaining({
        url: 'https://customer.example/views/cms',
        headers: { 'X-ARG-retailerId': 'r', 'X-ARG-sectionAppKey': 'ADVERTISE', 'X-ARG-contentId': '0' },
      }),
    ],
  ],
])('a content opens %s', (_where, externalURL, target) => {
  const { actions, banners } = openHome('usual', { externalURL, title: '肉の日' });
  actions.openContent(banners()[0]);
  // An undefined target means that nothing at all may open, not that an undefined entry is logged.
  expect(opened).toEqual(target === undefined ? [] : [target]);
});

test('a content for members asks a visitor to sign in, then opens with their member number', () => {
  // The placeholder occurs twice because only the first one is to be filled in.
  const url = 'https://shop.example/{user_id}?again={user_id}';
  const { store, actions, banners } = openHome('visitor', { externalURL: url });
  actions.openContent(banners()[0]);
  expect(opened).toEqual([['Login', undefined]]);
  const { accounts, person } = homeSampleStore('usual').getState().user;
  store.dispatch({ type: 'LOGGED_IN', data: { accounts, person } } as never);
  // Runs what the touch left waiting for the login; the test does this itself.
  pendingOperation()?.();
  expect(opened[1]).toBe('https://shop.example/2900123456789?again={user_id}');
  // The session poll replaces the member's record. The contents must stay the same objects.
  const before = banners();
  store.dispatch({ type: 'REFRESH_ACCOUNT', data: { accounts, lastCheckedInStore: 'ginza' } } as never);
  // Compares identity, not content: a new but equal array would fail.
  expect(banners()).toBe(before);
  store.dispatch({ type: 'LOGGED_OUT', data: { succeed: true } } as never);
  // After the logout the placeholder is back in the banner, and the stored content still has it,
  // so the number was filled in on derived items only.
  expect([banners()[0]?.url, store.getState().cms.data[0]?.externalURL]).toEqual([url, url]);
});

test.each([
  ['check_in, which this edition lacks', 'earn_point', []],
  ['the tab', 'coupon_tab', [['tab', 'COUPON']]],
  ['a tab that this edition lacks', 'ranking_tab', []],
  [
    'the answers of the chain',
    'web_page',
    [
      [
        'WebPage',
        expect.objectContaining({
          headers: { 'X-ARG-retailerId': 'r', 'X-ARG-sectionAppKey': 'FAQ' },
          hideMainTopView: true,
          useTopBar: true,
        }),
      ],
    ],
  ],
])('a button leads to %s', (_where, type, targets) => {
  jest.replaceProperty(R.Constants, 'qaSectionKey', 'FAQ');
  const { store, actions } = openHome('usual');
  // Supplies the retailer whose id is expected in the page's headers.
  store.dispatch({ type: 'FETCH_STORE_LIST', data: { retailers: [{ id: 'r' }], stores: [] } } as never);
  if (type === 'earn_point') actions.pressButton({ type });
  else actions.pressListButton({ type, title: 'ご質問', translated: true, cmsType: 'retailer_qa' });
  expect(opened).toEqual(targets);
});

// Both homes write to the same log, so the visitor's login comes first and the member's page
// second. The visitor's operation is not run here.
test('the member signs in first, then a page that an edition links to gets the member number', () => {
  const url = 'https://shop.example/{user_id}';
  const button = { type: 'web_page', title: 'ご案内', translated: true, url } as const;
  openHome('visitor').actions.pressListButton(button);
  openHome('usual').actions.pressListButton(button);
  const page = { url: 'https://shop.example/2900123456789', useTopBar: undefined };
  expect(opened).toEqual([
    ['Login', undefined],
    ['WebPage', expect.objectContaining(page)],
  ]);
});

// Each action must log the login alone at first; its own target may appear only after the pending
// operation has run.
test.each([
  ['openPointHistory', ['PointHistory', { currentAccountId: undefined }]],
  ['scanCode', ['ScanQR', expect.anything()]],
  ['showPin', 'PIN'],
  ['openTapService', 'tap service'],
] as const)('%s lets a visitor sign in first', (action, target) => {
  const { store, actions } = openHome('visitor');
  actions[action]();
  expect(opened).toEqual([['Login', undefined]]);
  store.dispatch({ type: 'LOGGED_IN', data: { sessionId: 'session' } } as never);
  pendingOperation()?.();
  expect(opened[1]).toEqual(target);
});

// The toast's key must be the only entry, which proves that the scan page was not opened as well.
test('without a connection no scan begins', () => {
  const { store, actions } = openHome('usual');
  store.dispatch({ type: 'CONNECTIVITY_CHANGE', data: { isConnected: false } } as never);
  actions.scanCode();
  expect(opened).toEqual(['error_no_internet_connection']);
});
