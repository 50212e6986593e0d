import * as transactions from '#/action/session/qrTransaction';
import { Communication } from '#/core/communication';
import { Toast } from '#/core/handles/toast';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';

import { clearOperations, pendingOperation } from '../gate/pendingOperation';
import { isOwnLink, type LinkAccess, linkHeaders, openDeepLink } from './deepLinks';

const entry = {
  account: { id: 'A', rewardsBalance: [{ redeemableBalance: 120 }] },
  retailer: { id: 'R1', currencyRules: [{ currency: { unitShort: 'pt' } }] },
};

function openAs(accounts: object[] | undefined, url: string, isConnected = true) {
  const state = {
    user: { accounts, currentAccountId: 'A' },
    store: { retailers: [{ id: 'R1', tierInfoUrl: '/ranks.png' }], retailerSelected: '', stores: [] },
    connection: { isConnected },
  };
  const dispatch = jest.fn(async (action: unknown) => action);
  const access = { store: { getState: () => state, dispatch }, setBusy: jest.fn(), mainScreen: () => null };
  openDeepLink(url, access as unknown as LinkAccess);
  return dispatch;
}

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);
const show = jest.spyOn(Toast, 'show').mockImplementation(() => undefined);
const book = jest.spyOn(transactions, 'createQRTransaction').mockImplementation((() => 'booking') as never);
const goals = () => navigate.mock.calls.splice(0).map(([name]) => name);

beforeEach(() => {
  R.Enums.TAB_POSITION = { HOME: 0, COUPON: 1 };
  clearOperations();
  jest.clearAllMocks();
});

test.each([
  ['pelorin://rank_detail', 'ImageView', 'ImageView'],
  ['pelorin://cms_content?sectionAppKey=NEWS', 'RootWebPage', 'RootWebPage'],
  ['pelorin://cms_content?id={user_id}', 'Login', 'RootWebPage'],
  ['pelorin://point_exchange', 'Login', 'Reward'],
  ['pelorin://tip_staff', 'Login', 'TipScreen'],
  ['pelorin://shop/takeout?title=x', 'Login', 'StoresView'],
  ['pelorin://ranking', 'Login', 'RankingScreen'],
  // Of a tab, and of nothing.
  ['pelorin://coupon', undefined, undefined],
  ['pelorin://constructor', undefined, undefined],
])('%s leads a visitor to %s and a member to %s', (url, visitorGoal, memberGoal) => {
  openAs(undefined, url);
  expect(goals()).toEqual(visitorGoal ? [visitorGoal] : []);
  const launch = jest.spyOn(Communication, 'launchURL').mockImplementation(() => undefined);
  pendingOperation()?.();
  expect(launch.mock.calls).toEqual(visitorGoal === 'Login' ? [[url]] : []);
  openAs([entry], url);
  expect(goals()).toEqual(memberGoal ? [memberGoal] : []);
});

test('a booking needs a code, a connection, and is never a gift', async () => {
  openAs([entry], 'pelorin://qrtransaction?mode=TRANSACTION');
  openAs([entry], 'pelorin://qrtransaction?qrKey=K&mode=GIVE&targetAccountId=B&giveAmount=100');
  openAs([entry], 'pelorin://qrtransaction?qrKey=K', false);
  expect(book).not.toHaveBeenCalled();
  expect(show).toHaveBeenCalledWith({ message: R.I18n.t('error_no_internet_connection') });
  openAs([entry], 'pelorin://qrtransaction?qrKey=K&multiplier=2');
  expect(book).toHaveBeenCalledWith('K', { multiplier: '2' });

  book.mockReturnValueOnce(Promise.reject({ errorMsg: 'A_WORD_OF_THE_PLATFORM' }) as never);
  openAs([entry], 'pelorin://qrtransaction?qrKey=K');
  await new Promise(setImmediate);
  expect(show).toHaveBeenLastCalledWith({ message: R.I18n.t('UNSPECIFIED_ERROR') });
});

test('only what can be a header becomes one', () => {
  const query = { cmstitle: 'News', id: '7', 'a b': '1', split: 'x\r\nAuthorization: y', town: '新宿 3' };
  expect(linkHeaders(query)).toEqual({ 'X-ARG-id': '7', 'X-ARG-town': '%E6%96%B0%E5%AE%BF 3' });
});

test('links of other apps are not the app’s own, and an app without a name has none', () => {
  const own = [isOwnLink('pelorin://a', 'Pelorin'), isOwnLink('https://a', 'Pelorin'), isOwnLink('https://a', '')];
  expect(own).toEqual([true, false, false]);
});
