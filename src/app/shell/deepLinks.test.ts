/*
 * Runs openLink against a small fake state and watches the effects: navigation, toasts, popups and
 * calls to createQRTransaction. The first tests cover where a link leads and which bookings start
 * at once, the describe block those that take points and need the member's consent, and the last
 * one the headers made from a link's query. Spies are created once and their records emptied
 * before each test, so the expectations count only the calls of their own test.
 */
import * as transactions from '#/action/session/qrTransaction';
import { ApiService } from '#/core/api/ApiService';
import { type AlertPopup, Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { NavigationService } from '#/core/navigation/NavigationService';
import { clearOperations, pendingOperation } from '#/core/navigation/pendingOperation';
import { R } from '#/resource/registry';

import { arrive } from './arrivals';
import { linkHeaders, openLink } from './deepLinks';
import type { LinkAccess } from './linkAccess';

jest.mock('./arrivals', () => ({ arrive: jest.fn() }));

/**
 * The account, its retailer and the currency C1 with the unit pt belong together: the popup's
 * 500pt is put together from the link's amount and this unit.
 */
const entry = {
  account: { id: 'A', rewardsBalance: [{ redeemableBalance: 120 }] },
  retailer: { id: 'R1', currencyRules: [{ currency: { id: 'C1', unitShort: 'pt' } }] },
};

/**
 * Without accounts the link is opened by a visitor, with them by a member. The state holds only
 * what these tests need, hence the cast to LinkAccess.
 */
function openAs(accounts: object[] | undefined, url: string, isConnected = true) {
  const state = {
    user: { accounts, currentAccountId: 'A' },
    store: { retailers: [{ id: 'R1', tierInfoUrl: '/ranks.png' }], retailerSelected: '', stores: [] },
    connection: { isConnected },
  };
  const dispatch = jest.fn(async (action: unknown) => action);
  const access = { store: { getState: () => state, dispatch }, setBusy: jest.fn(), mainScreen: () => null };
  openLink(url, access as unknown as LinkAccess);
  return dispatch;
}

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);
const show = jest.spyOn(Toast, 'show').mockImplementation(() => undefined);
const book = jest.spyOn(transactions, 'createQRTransaction').mockImplementation((() => 'booking') as never);
/**
 * Takes the recorded calls out of the mock, so the visitor's navigation is not counted again for
 * the member.
 */
const goals = () => navigate.mock.calls.splice(0).map(([name]) => name);

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));
// clearAllMocks empties the records but keeps the implementations, so the spies created above go
// on replacing the real functions.
beforeEach(() => {
  R.Enums.TAB_POSITION = { HOME: 0, COUPON: 1 };
  clearOperations();
  jest.clearAllMocks();
});

// The address alone does not decide whether a login is needed: cms_content opens for a visitor
// with a sectionAppKey, but asks for the login when its query contains {user_id}.
test.each([
  ['pelorin://rank_detail', 'ImageView', 'ImageView'],
  ['pelorin://cms_content?sectionAppKey=NEWS', 'RootWebPage', 'RootWebPage'],
  ['pelorin://cms_content?id={user_id}', 'Login', 'RootWebPage'],
  ['pelorin://point_exchange', 'Login', 'Reward'],
  ['pelorin://tip_staff', 'Login', 'TipScreen'],
  ['pelorin://shop/takeout?title=x', 'Login', 'StoresView'],
  ['pelorin://ranking', 'Login', 'RankingScreen'],
  // A tab, and a name that every object has.
  ['pelorin://coupon', undefined, undefined],
  ['pelorin://constructor', undefined, undefined],
])('%s leads a visitor to %s and a member to %s', (url, visitorGoal, memberGoal) => {
  openAs(undefined, url);
  expect(goals()).toEqual(visitorGoal ? [visitorGoal] : []);
  // Plays the end of a login. For point_exchange, the visitor is sent to Login, the stored
  // operation hands the same link to arrive, and the member who opens it then reaches Reward.
  pendingOperation()?.();
  expect(jest.mocked(arrive).mock.calls).toEqual(visitorGoal === 'Login' ? [[{ kind: 'link', url }]] : []);
  openAs([entry], url);
  expect(goals()).toEqual(memberGoal ? [memberGoal] : []);
});

test('a booking needs a code, a connection, and is never a gift', async () => {
  openAs([entry], 'pelorin://qrtransaction?mode=TRANSACTION');
  openAs([entry], 'pelorin://qrtransaction?qrKey=K&mode=GIVE&targetAccountId=B&giveAmount=100');
  openAs([entry], 'pelorin://qrtransaction?qrKey=K', false);
  // Covers the three links above together: one without qrKey, one with the mode GIVE, and one
  // without a connection. The last of them shows the toast.
  expect(book).not.toHaveBeenCalled();
  expect(show).toHaveBeenCalledWith({ message: R.I18n.t('error_no_internet_connection') });
  openAs([entry], 'pelorin://qrtransaction?qrKey=K&multiplier=2');
  // Without a mode that takes points the booking starts without a popup, and the multiplier stays
  // the string from the link.
  expect(book).toHaveBeenCalledWith('K', { multiplier: '2' });
  const setting = jest.replaceProperty(R.Constants, 'multiRetailer', true);
  openAs([entry], 'pelorin://qrtransaction?qrKey=K&mode=REVOKE&multiplier=2&personId=another');
  setting.restore();
  // With multiRetailer on, only the code is passed on; the mode, multiplier and personId of the
  // link are left out, and no popup comes first.
  expect(book).toHaveBeenLastCalledWith('K', {});

  // Rejects just this one booking. The platform's own word is not shown to the member, who gets
  // the text of UNSPECIFIED_ERROR.
  book.mockReturnValueOnce(Promise.reject({ errorMsg: 'A_WORD_OF_THE_PLATFORM' }) as never);
  openAs([entry], 'pelorin://qrtransaction?qrKey=K');
  await new Promise(setImmediate);
  expect(show).toHaveBeenLastCalledWith({ message: R.I18n.t('UNSPECIFIED_ERROR') });
});

describe('a link that takes points', () => {
  // Both end in a value that the cases below can extend: adding 2 turns the code K into K2, or the
  // currency C1 into C12, which the entry does not know.
  const revoke = 'pelorin://qrtransaction?mode=REVOKE&qrKey=K';
  const redeem = 'pelorin://qrtransaction?mode=REDEEM&qrKey=K&rewardCurrencyId=C1';
  const ask = jest.spyOn(Popup, 'show').mockReturnValue(true);
  const settled = () => new Promise(setImmediate);

  beforeEach(() => {
    // Assigned anew before each test, since one case below replaces it with a search that finds
    // nothing.
    ApiService.searchStore = jest.fn(
      async () => ({ status: 0, data: [{ id: 'S', name: 'SBY-01', namePublic: '渋谷店' }] }) as never,
    );
  });

  test.each([
    [`${revoke}&multiplier=500`, { multiplier: 500 }],
    [`${revoke}&multiplier=-500`, { multiplier: 500 }],
    [`${redeem}&rewardAmount=500`, { rewardAmount: 500 }],
  ])('%s books when the member has agreed to amount and store', async (url, booked) => {
    openAs([entry], url);
    // The popup names the store, so it opens only after the search has answered.
    await settled();
    expect(book).not.toHaveBeenCalled();
    const { title, message, options } = ask.mock.calls[0]![0] as AlertPopup;
    // The message shows the store's public name and not its internal one, SBY-01.
    expect([title, message]).toEqual([expect.stringContaining('500pt'), expect.stringContaining('渋谷店')]);
    // The first option declines and books nothing; only the second one books. The amount goes out
    // as a positive number, so -500 in the link is booked as 500.
    options?.[0]?.onPress?.();
    expect(book).not.toHaveBeenCalled();
    options?.[1]?.onPress?.();
    expect(book).toHaveBeenCalledWith('K', expect.objectContaining(booked));
  });

  // In each case openLink stops before the popup, so the member is not asked about a booking that
  // cannot be described. The amount 5e3 is refused although Number would read it as 5000.
  test.each([
    ['an amount that cannot be read', `${revoke}&multiplier=5e3`],
    ['no amount', revoke],
    ['points of an unknown kind', `${redeem}2&rewardAmount=500`],
    ['a visit less', 'pelorin://qrtransaction?mode=TRANSACTION&qrKey=K&multiplier=-1x'],
    ['the code of no store', `${revoke}2&multiplier=500`],
  ])('with %s is refused', async (name, url) => {
    // Applies to the last case only, whose name is the one that ends with store.
    if (name.endsWith('store')) ApiService.searchStore = async () => ({ status: 0, data: [] }) as never;
    openAs([entry], url);
    await settled();
    expect([ask.mock.calls, book.mock.calls]).toEqual([[], []]);
  });
});

test('invalid header names and values of a link are dropped', () => {
  const query = { cmstitle: 'News', id: '7', 'a b': '1', split: 'x\r\nAuthorization: y', town: '新宿 3' };
  // A space is not allowed in a header name, and a line break in a value would begin another
  // header, so both entries are missing; cmstitle is left out too. In town the Japanese characters
  // are percent-encoded, while the space and the 3 stay as they are.
  expect(linkHeaders(query)).toEqual({ 'X-ARG-id': '7', 'X-ARG-town': '%E6%96%B0%E5%AE%BF 3' });
});
