/*
 * Checks which entries a menu gets from the edition's tables and where a press on them leads. The
 * tests share the real store and the registry `R`, write their tables and constants straight into
 * it and then build a menu with `menuWith`. Navigation, commands and opened addresses are mocks,
 * so a press can be followed by its calls. Values that later tests rely on must be put back by the
 * test that changes them.
 */
import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { persistor, store } from '#/store/store';

import type { MenuHost } from './menuCatalogue';
import type { MenuItem, MenuTable } from './menuItem';
import { getMenuList, type MenuClassName, menuScreen } from './menuScreen';

const navigation = { navigate: jest.fn(), dispatch: jest.fn() };
const onCommand = jest.fn();
/**
 * The empty return value replaces the real function, so no test opens a browser. Clearing the
 * mocks before each test removes the calls but keeps this replacement.
 */
const launchURL = jest.spyOn(Communication, 'launchURL').mockReturnValue();

/**
 * The table stays in `R` after the call, and an empty one selects the default menu of the host.
 * Fields in `host` come last and override the mocks and the store.
 */
function menuWith(table: MenuTable, host: Partial<MenuHost> = {}, className: MenuClassName = 'DrawerMenuView') {
  R.Enums.MENU = table as typeof R.Enums.MENU;
  const { getState, dispatch } = store;
  return menuScreen(className, { getState, dispatch, navigation, onCommand, ...host });
}
const keys = (items: MenuItem[][]) => items.map((group) => group.map(({ key }) => key));

// Restoring the stored state takes a moment, and would overwrite what the tests dispatch.
beforeAll(() => persistor.ready);
// Runs after the stored state is restored, as Jest waits for the hook above. The menu button on
// the left matters: without one, the drawer gets no entries from an edition's table.
beforeAll(() => {
  R.load({ Enums: { NAVIGATION_BUTTON: { LEFT: { type: 'menu' }, RIGHT: { type: 'pin' } } } });
  ConfigLoader.load({ envs: [{ name: 'test', CUSTOMER_URL: 'https://site' } as Environment], active: 'test' }, false);
});
beforeEach(() => jest.clearAllMocks());

test('each host has its own default menu, but a menu of the edition is for both', () => {
  expect(keys(menuWith([], {}, 'MainSettingView').menuItems)).toEqual(R.Enums.SETTING_MENU_DEFAULT);
  expect(keys(menuWith([]).menuItems)).toEqual(R.Enums.DRAWER_MENU_DEFAULT);
  expect(keys(menuWith([['QA']]).menuItems)).toEqual([['QA']]);

  // With no menu button on either side, the edition's table gives the drawer nothing, while the
  // settings still show it.
  const { NAVIGATION_BUTTON } = R.Enums;
  R.Enums.NAVIGATION_BUTTON = { LEFT: { type: 'settings' }, RIGHT: { type: 'pin' } };
  expect(menuWith([['QA']]).menuItems).toEqual([]);
  expect(keys(menuWith([['QA']], {}, 'MainSettingView').menuItems)).toEqual([['QA']]);
  R.Enums.NAVIGATION_BUTTON = NAVIGATION_BUTTON;
});

test('a table changes single fields of an entry, adds its own and never touches the catalogue', () => {
  const catalogue: MenuItem[] = [{ key: 'contact_us', icon: 'mail', requireLogin: false }];
  const own = { key: 'shop', url: 'https://shop', requireLogin: false };
  // Covers three kinds of element: a known key, an unknown key that is dropped, and an object with
  // an unknown key that becomes an entry. The last group changes a known entry.
  const table: MenuTable = [['contact_us', 'unknown', own], [{ key: 'contact_us', title: 'home_page' }]];
  expect(getMenuList(catalogue, table)).toEqual([
    [catalogue[0], own],
    [{ key: 'contact_us', icon: 'mail', requireLogin: false, title: 'home_page' }],
  ]);
  // The merge must copy the entry. Otherwise the title from the second group would also show up in
  // the first.
  expect(catalogue[0]).not.toHaveProperty('title');
});

test('a menu from the server may change entries and add its own', () => {
  const value = [
    ['nonsense', { key: 'contact_us', title: 'tab_coupon' }, { key: 'news', url: 'https://news', requireLogin: false }],
    ['store'],
  ];
  for (const name of ['MENU', 'DRAWER_MENU_DEFAULT'] as const) {
    // Empties `MENU` again, so that the second round really reads `DRAWER_MENU_DEFAULT` and not
    // the table left by the first.
    menuWith([]);
    R.update([{ path: `Enums.${name}`, value }]);
    const { getState, dispatch } = store;
    // Not through `menuWith`, which would overwrite the table that the update has just put in
    // place.
    const { menuItems } = menuScreen('DrawerMenuView', { getState, dispatch, navigation, onCommand });
    expect(keys(menuItems)).toEqual([['contact_us', 'news'], ['store']]);
    expect(menuItems[0]?.[0]).toMatchObject({ title: 'tab_coupon', icon: R.IconName.ic_contact_us });
  }
});

test('an entry opens the address that the edition gave it', () => {
  // The same key twice in a group gives two separate entries, one without an address and one with
  // its own.
  const [[plain, changed] = []] = menuWith([['browser', { key: 'browser', url: 'https://news' }]]).menuItems;
  // Passes no entry on purpose. The second address can arrive only because the menu fills in the
  // entry itself.
  plain?.callback?.(navigation);
  changed?.callback?.(navigation);
  expect(launchURL.mock.calls).toEqual([[undefined], ['https://news']]);
});

test.each([
  ['home', { HOME: 0 }, 'tab'],
  ['home', {}, 'nothing'],
  ['store', {}, 'StoreListScreen'],
  ['store', { STORES: 0 }, 'StoreListScreen'],
  ['store', { STORES: 3 }, 'tab'],
])('entry "%s" with the tabs %o leads to: %s', (key, positions, target) => {
  const { TAB_POSITION } = R.Enums;
  R.Enums.TAB_POSITION = positions;
  menuWith([[key]]).menuItems[0]?.[0]?.callback?.(navigation);
  // Restored before the expectations, so a failing case does not pass its tabs on to the next one.
  R.Enums.TAB_POSITION = TAB_POSITION;
  const [command] = onCommand.mock.calls;
  const [page] = navigation.navigate.mock.calls;
  expect(command ? 'tab' : (page?.[0] ?? 'nothing')).toBe(target);
  // Each row names at most one tab, so the first value is the expected position, such as 3 for the
  // stores.
  if (command) expect(command).toEqual(['tab_switch', { tabPosition: Object.values(positions)[0] }]);
});

test('a member who writes to the chain is named in the address', () => {
  const customer = { logicalIdStr: '12 3', name: '山田&花子' };
  const getState = () => ({ ...store.getState(), user: { isLoggedIn: true, accounts: [{ customer }] } }) as never;
  R.Constants.contactUrl = 'https://contact';
  const contact = (host?: Partial<MenuHost>) =>
    menuWith([['contact_us']], host).menuItems[0]?.[0]?.callback?.(navigation);
  // The first call has a signed-in member, the second uses the store's state without one. The
  // third finds a mail address, so only two addresses are opened.
  contact({ getState });
  contact();
  R.Constants.contactMail = 'no address';
  contact();
  expect(launchURL.mock.calls).toEqual([
    ['https://contact?id=12%203&user=%E5%B1%B1%E7%94%B0%26%E8%8A%B1%E5%AD%90'],
    ['https://contact'],
  ]);
});

test("the rank page shows the member's tier group, then the retailer's, then says that there is none", () => {
  const tierGroups = [{ id: 'g', theme: { media: [{ mediaType: 'TIER_GROUP_RANK_DETAIL', mediaURL: 'group' }] } }];
  const entry = { account: { tierInfo: { tierGroupId: 'g' } }, retailer: { tierInfoUrl: 'retailer' } };
  const open = (accounts: unknown[], groups: unknown[]) => {
    const state = { user: { accounts }, store: { retailers: [], stores: [], tierGroups: groups } };
    menuWith([], { getState: () => state as never })._rankDetailOnPress(navigation);
    return navigation.navigate.mock.lastCall?.[1].url;
  };
  // The member's tier group exists here too, but it is ignored until the layout flag is set in the
  // next line.
  expect(open([entry], tierGroups)).toBe('retailer');
  R.Layout.isHasTierGroup = true;
  // With the flag set: a matching group wins, a missing group falls back to the retailer's page,
  // and without an account there is no address.
  expect([open([entry], tierGroups), open([entry], []), open([], tierGroups)]).toEqual([
    'group',
    'retailer',
    undefined,
  ]);
});
