/*
 * Tests `UserService` and the code around it for currency rules, rankings and profile events, with
 * small made-up records. Requests are answered by mocks on `ApiService`, and the edition's
 * constants and layout flags are replaced for single tests. Spies and replaced properties are put
 * back after each test. Functions assigned directly to `ApiService` are not, so a test that needs
 * an answer assigns its own.
 */
import { ApiService } from '#/core/api/ApiService';
import type { AccountEntry } from '#/core/api/types/session';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { type PopupConfig, registerPopup } from '#/core/handles/popup';
import { localNotifications } from '#/platform/localNotifications';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { memberChanged } from '#/store/signedInMember';

import { fetchValidationCurrenciesRulesAction } from './currencyRules';
import { ProfileEvents } from './profileEvents';
import { generateDataRanking } from './ranking';
import { getValidation } from './useCurrenciesRulesValidation';
import { UserService } from './userService';

// Must come first, since the tests replace properties of the edition's constants and layout and
// read its translations.
beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));
afterEach(() => jest.restoreAllMocks());

/**
 * The coin stands first in the rules and the balances, but the point has the smaller priority
 * number. This lets the cases below tell the first currency from the main one.
 */
const coin = { id: 'coin', priority: 2, unitShort: 'C', unitLong: 'コイン' };
const point = { id: 'point', priority: 1, unitShort: 'P', unitLong: 'ポイント' };
/**
 * The rules name both currencies whatever the balances are, so an entry can know a currency of
 * which the member holds nothing.
 */
const entryWith = (...balances: { currency: typeof coin; redeemableBalance: number }[]): AccountEntry => ({
  account: { id: 'account', rewardsBalance: balances },
  retailer: { id: 'retailer', currencyRules: [{ currency: coin }, { currency: point }] },
});
const coins = { currency: coin, redeemableBalance: 8 };
const points = { currency: point, redeemableBalance: 30 };

// With coins and points, the first currency gives 8 coins and the main one 30 points. With coins
// alone, the main currency is still the point, so the result is 0 and not the 8 of the coins. An
// index of 0 picks the coins even if the edition allows only the main currency.
test.each([
  ['the first currency', false, entryWith(coins, points), undefined, 8, 'coin'],
  ['the main currency', true, entryWith(coins, points), undefined, 30, 'point'],
  ['never the amount of another currency', true, entryWith(coins), undefined, 0, 'point'],
  ['the given place, whatever the edition says', true, entryWith(coins, points), 0, 8, 'coin'],
])('a member can spend %s', (_case, onlyMain, entry, index, redeemableBalance, currencyId) => {
  jest.replaceProperty(R.Constants, 'shouldUseOnlyFirstPriorityCurrency', onlyMain);
  expect(UserService.getRedeemableObject(entry, index)).toMatchObject({ redeemableBalance, currencyId });
});

test('only a member who has a form to fill in needs to register', () => {
  const member = { isDataRegistered: false, skipRegistration: false, selectedTierGroup: null };
  const customerData = [{ id: 'name' }];
  // The member is not registered, but without any field there is no form to show.
  expect(UserService.needRegister({ ...member, customerData: [] })).toBe(false);
  expect(UserService.needRegister({ ...member, customerData })).toBe(true);
  expect(UserService.needRegister({ ...member, customerData, skipRegistration: true })).toBe(false);
  expect(UserService.needSelectTierGroup({ ...member, customerData })).toBe(false);
  // The member is the same as in the line before and has chosen no group. Only the layout decides
  // now that a choice is needed.
  jest.replaceProperty(R.Layout, 'isHasTierGroup', true);
  expect(UserService.needSelectTierGroup({ ...member, customerData })).toBe(true);
});

test('the icon shows 1 for anything new; with nothing new, notifications are removed', () => {
  const setBadge = jest.spyOn(localNotifications, 'setBadge').mockResolvedValue();
  const dismissAll = jest.spyOn(localNotifications, 'dismissAll').mockResolvedValue();
  UserService.checkBadgeNumber({ numOfUnreadMessages: 5, numOfUnopenedCoupon: 0 });
  expect(dismissAll).not.toHaveBeenCalled();
  UserService.checkBadgeNumber({ numOfUnreadMessages: 0, numOfUnopenedCoupon: 0 });
  expect(dismissAll).toHaveBeenCalled();
  // Five unread messages give a 1, not a 5. The second call has nothing new and sets the icon to
  // 0, which is also when the notifications are removed.
  expect(setBadge.mock.calls).toEqual([[1], [0]]);
});

test('the profile page opens for a known person, and pages that show the profile are notified', () => {
  const environment = { name: 'test', CUSTOMER_URL: 'https://pelorin.example/customer//' } as Environment;
  ConfigLoader.load({ envs: [environment], active: 'test' }, false);
  const navigate = jest.fn();
  const told = jest.fn();
  const stop = ProfileEvents.subscription(told);
  const open = (person?: { id: string }) => UserService.goToEditProfilePage(person, [{ id: 'retailer' }], { navigate });
  open({ id: 'hanako' });
  // The loaded configuration still refers to this object, so the flag works without loading it
  // again. From here on the retailer's id goes along in the cookies.
  environment.EDIT_PROFILE_IN_RETAILER = true;
  open({ id: 'hanako' });
  stop();
  // Both addresses have lost the two slashes at the end of CUSTOMER_URL.
  expect(navigate.mock.calls.map(([, { url, cookies }]) => [url, cookies])).toEqual([
    ['https://pelorin.example/customer', { personId: 'hanako' }],
    ['https://pelorin.example/customer', { personId: 'hanako', retailerId: 'retailer' }],
  ]);
  expect(told).toHaveBeenCalledWith('EDIT_PROFILE');

  const shown: (PopupConfig | undefined)[] = [];
  // Stands in for the popup on the screen and only records what it is asked to show.
  const popup = {
    isOpen: false,
    hide: () => {},
    show: async (config?: PopupConfig) => void shown.push(config),
  };
  const remove = registerPopup(popup);
  open(undefined);
  remove();
  // Without a person, no third navigation happens and one popup appears instead. The 0 shows that
  // `stop` has removed the only listener.
  expect([navigate.mock.calls.length, shown.length, ProfileEvents.notify('RESET')]).toEqual([2, 1, 0]);
});

test('a picture is fetched only once at a time, and after a failure the old one stays', async () => {
  ApiService.getMedia = jest.fn().mockResolvedValue({ status: 0, media: { mediaURL: 'https://a.example/1.png' } });
  const [first, second] = await Promise.all([UserService.getAvatar('a'), UserService.getAvatar('a')]);
  expect(first?.data).toEqual({ avatarURI: 'https://a.example/1.png', avatarMediaId: 'a' });
  // The second call came while the first was still running. It gets null, for which `useAvatar`
  // dispatches nothing.
  expect(second).toBeNull();
  const late = UserService.getAvatar('a');
  // The member changes while the request is open, so its picture must not reach the next member:
  // the answer is dropped as null.
  memberChanged();
  expect(await late).toBeNull();
  // One request for the pair of calls and one for the late call. The finished first request did
  // not block the later one.
  expect(ApiService.getMedia).toHaveBeenCalledTimes(2);
  ApiService.getMedia = jest.fn().mockResolvedValue({ status: 5 });
  expect(await UserService.getAvatar('a')).toBeNull();
});

// Without a rule, or with settings that are broken JSON, all limits are 0. In the last case the
// rule with the other strategy is skipped, and the minimum that its settings leave out becomes 0,
// while 100 and 10 are taken over.
test.each([
  [[], { minimumPerTime: 0, maximumPerTime: 0, unit: 0 }],
  [[{ strategy: 'GIVE_REWARDS', settingsAsJSON: '{' }], { minimumPerTime: 0, maximumPerTime: 0, unit: 0 }],
  [
    [
      { strategy: 'OTHER' },
      { strategy: 'GIVE_REWARDS', textShort: '100Pまで', settingsAsJSON: '{"maximumPerTime":100,"unit":10}' },
    ],
    { textShort: '100Pまで', minimumPerTime: 0, maximumPerTime: 100, unit: 10 },
  ],
])('limits of a gift: %j', async (validation, expected) => {
  ApiService.fetchValidationCurrenciesRules = jest.fn().mockResolvedValue({ status: 0, validation });
  const action = await fetchValidationCurrenciesRulesAction('point');
  expect(action?.data.currenciesRules).toEqual([{ currencyId: 'point', validation: expected }]);
});

test('limits of a tip follow the currency of the first account', () => {
  const accounts = [{ retailer: { currencyRules: [{ currency: { id: 'tip' } }] } }] as unknown as AccountEntry[];
  const limits = { minimumPerTime: 10, maximumPerTime: 500, unit: 10 };
  const none = { minimumPerTime: 0, maximumPerTime: 0, unit: 0 };
  expect(getValidation([{ currencyId: 'other' }, { currencyId: 'tip', validation: limits }], accounts)).toBe(limits);
  // There are rules, but none for the currency of the tip. That gives undefined, which differs
  // from the zeros below.
  expect(getValidation([{ currencyId: 'other', validation: limits }], accounts)).toBeUndefined();
  // Zeros mean that there is nothing to check against: either there are no rules at all, or there
  // is no account and so no currency to look for.
  expect([getValidation([], accounts), getValidation([{ currencyId: 'tip' }], [])]).toEqual([none, none]);
});

test('a ranking by visits has its own units, and no line for a member who is not ranked', () => {
  const rewardCurrency = { unitShort: 'P', unitLong: 'ポイント' };
  const chart = { id: 'chart', rewardCurrency, referenceAccount: { position: 3 } };
  // The second board also has the unit P in its currency, but its rank type replaces it with the
  // translated unit for visits. It has no referenceAccount, so its user is null.
  const boards = generateDataRanking({
    status: 0,
    data: [chart, { id: 'visits', rankType: 'TRANSACTIONS_COUNT', rewardCurrency }],
  });
  expect(boards).toMatchObject([
    { unitShort: 'P', user: { position: 3, own: false }, accounts: [] },
    { unitShort: R.I18n.t('ranking_visited_unit_short'), user: null },
  ]);
  // No boards give null and not an empty list, so callers have to check for it.
  expect(generateDataRanking({ status: 0, data: [] })).toBeNull();
});
