/*
 * Runs the main screen's controller against the app's store, with a fake navigation and fake time.
 * What the controller opens is recorded in `opened` and its toasts in `alerts`, while `isCovered`
 * plays a page above the tabs. These three and the store are shared by the tests, so `beforeEach`
 * signs a member in and then empties the records. Nothing happens by itself: a test must advance
 * the timers before delayed work or polling shows a result.
 */
import type { MainNavigation } from '#/app/gate/shell';
import { ApiService } from '#/core/api/ApiService';
import { ApiContentType } from '#/core/api/contentTypes';
import { Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import { NavigationService } from '#/core/navigation/NavigationService';
import { lifecycle } from '#/platform/lifecycle';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction, LoggedOutAction, UserLoggedInAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';

import { MainController } from './MainController';

const { POINT, HOME, COUPON, INBOX } = { HOME: 0, COUPON: 1, POINT: 2, INBOX: 3 };
const alerts: string[] = [];
const opened: string[] = [];
let isCovered = false;
const navigation = {
  isFocused: () => !isCovered,
  dispatch: ({ type, payload }: { type: string; payload?: { name: string; params?: object } }) => {
    // A navigation is recorded with its parameters as JSON, so the order of the keys matters in
    // the expected texts.
    opened.push(type === 'NAVIGATE' ? `${payload?.name} ${JSON.stringify(payload?.params)}` : type);
    // Like a real pop, this brings the tabs back to the front.
    if (type === 'POP_TO_TOP') isCovered = false;
  },
} as unknown as MainNavigation;

function openMain(currentTab = HOME): MainController {
  const screenProps = {
    currentTab,
    barStyle: {},
    isOpen: false,
    onMainRef: () => undefined,
  };
  return new MainController(store, () => ({ navigation, screenProps }));
}

type Operation = 'generatePin' | 'getStatusByPin' | 'getFieldsRegister' | 'getSessionInfo' | 'fetchMessageHeaders';
/** Returns these replies in order, and then repeats the last one. */
function answers(operation: Operation, ...replies: object[]) {
  const spy = jest.spyOn(ApiService, operation);
  // With `unused, used`, the first call gets `unused` and all later ones get `used`. A single
  // reply is simply repeated.
  replies.slice(0, -1).forEach((reply) => spy.mockResolvedValueOnce(reply as never));
  return spy.mockResolvedValue(replies.at(-1) as never);
}

// Otherwise the stored state would load later and overwrite what the tests dispatch.
beforeAll(() => persistor.ready);
beforeAll(() => ApiService.init({ CONTENT_TYPE: ApiContentType.V4_1.contentType } as Environment));
beforeEach(() => {
  jest.useFakeTimers();
  jest.replaceProperty(R.Enums, 'TAB_POSITION', {
    HOME,
    COUPON,
    POINT,
    INBOX,
    DEFAULT: POINT,
    DEFAULT_NOT_LOGIN: HOME,
  });
  jest.spyOn(Toast, 'tell').mockImplementation((key) => void alerts.push(key));
  jest.spyOn(NavigationService, 'switchTab').mockImplementation((name) => void opened.push(`tab ${name}`));
  answers('getSessionInfo', { status: 1 });
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
  store.dispatch(UserLoggedInAction.of({ sessionId: 'session', isDataRegistered: true }));
  // The records are emptied last, so that the tests do not see what the dispatches above may have
  // caused.
  opened.length = 0;
  isCovered = false;
  alerts.length = 0;
});
afterEach(() => {
  // The sign-out comes first, while the mocks and the fake time are still in place.
  store.dispatch(LoggedOutAction.of({ succeed: true }));
  jest.restoreAllMocks();
  jest.useRealTimers();
});

describe('the PIN card', () => {
  const live = { status: 0, pin: '123', maxLifeCycle: 60, remainingSeconds: 60 };
  const unused = { status: 1 };
  const used = {
    status: 0,
    retailer: { id: 'r', namePublic: '店' },
    checkedInStore: { id: 's' },
    customer: {},
  };

  test('keeps a valid PIN, and a check-in closes the card and shows the points', async () => {
    const generate = answers('generatePin', live);
    const status = answers('getStatusByPin', unused, used);
    const main = openMain();
    main.showPin();
    // A second request while the first is still under way must not fetch another PIN.
    void main.pin.request();
    await jest.advanceTimersByTimeAsync(4900);
    main.closePin();
    main.showPin();
    await jest.advanceTimersByTimeAsync(200);
    // The status is asked for after 5 s. The card was closed and reopened at 4.9 s, and at 5.1 s
    // there has been one query: reopening neither restarts the wait nor fetches a new PIN.
    expect([generate.mock.calls.length, status.mock.calls.length, main.getView().card]).toEqual([1, 1, 'pin']);
    await jest.advanceTimersByTimeAsync(5000);
    expect(main.getView().card).toBeUndefined();
    expect(opened).toEqual(['CLOSE_DRAWER', 'tab POINT']);
    // After the check-in, another minute must not bring a third query.
    await jest.advanceTimersByTimeAsync(60_000);
    expect(status).toHaveBeenCalledTimes(2);
  });

  test('a member who follows a notification meanwhile stays there', async () => {
    answers('generatePin', live);
    answers('getStatusByPin', used);
    const main = openMain();
    main.showPin();
    // Advancing by 0 ms lets the pending replies arrive, so the PIN is there before the card gives
    // way.
    await jest.advanceTimersByTimeAsync(0);
    main.pin.giveWay();
    await jest.advanceTimersByTimeAsync(5000);
    // The check-in still counts, but it opens nothing.
    expect(store.getState().pin.isChecked).toBe(true);
    expect([main.getView().card, opened]).toEqual([undefined, []]);
  });

  test.each([
    ['opens for a customer who has not filled it in', [{}], ['Register {"retailerId":"r","storeId":"s","title":"店"}']],
    ['stays away when it has no field', [], []],
  ])('the retailer’s form %s', async (_name, data, expected) => {
    jest.replaceProperty(R.Constants, 'registerViaRetailer', true);
    answers('generatePin', live);
    answers('getStatusByPin', used);
    answers('getFieldsRegister', { status: 0, customer: { data } });
    openMain(POINT).showPin();
    await jest.advanceTimersByTimeAsync(5100);
    expect(opened).toEqual(['CLOSE_DRAWER', ...expected]);
  });

  test('shows why there is no PIN, except for an expired session', async () => {
    const main = openMain();
    // Each case has the error, the reason shown on the card, and the card that stays open. An
    // expired session closes the card, and a duplicate request leaves it open without a reason.
    const cases: [unknown, string | undefined, string | undefined][] = [
      [new Failure('expired', 'UNKNOWN_SESSION'), undefined, undefined],
      [new Failure('refused', 'DUPLICATE_REQUEST'), undefined, 'pin'],
      [new Error('Network request failed'), R.I18n.t('UNSPECIFIED_ERROR'), 'pin'],
    ];
    for (const [error, failure, card] of cases) {
      jest.spyOn(ApiService, 'generatePin').mockRejectedValueOnce(error);
      main.showPin();
      await jest.advanceTimersByTimeAsync(0);
      expect(main.getView()).toMatchObject({ pinFailure: failure, card });
    }
    answers('generatePin', live);
    main.showPin();
    // The last case left a reason on the card. It must go as soon as a new request starts, so no
    // time passes before this check.
    expect(main.getView().pinFailure).toBeUndefined();
    main.closePin();
    // Without a connection, `showPin` stops before it requests anything: there is a toast, but no
    // card.
    store.dispatch(ConnectivityChangeAction.of({ isConnected: false }));
    main.showPin();
    expect(alerts.at(-1)).toBe('error_no_internet_connection');
    expect(main.getView().card).toBeUndefined();
  });
});

test.each(['pin', 'barcode'] as const)('the %s card makes way for what a link opens', (card) => {
  answers('generatePin', { status: 1 });
  const main = openMain();
  if (card === 'pin') main.showPin();
  else main.showBarCode();
  expect(main.getView().card).toBe(card);
  isCovered = true;
  main.handle.comeToFront();
  main.handle.openTab('COUPON');
  main.handle.openTab('NOWHERE');
  expect(main.getView().card).toBeUndefined();
  // `NOWHERE` is not a tab and leaves no trace. `splice(0)` also empties the record for the second
  // half of the test.
  expect(opened.splice(0)).toEqual(['CLOSE_DRAWER', 'POP_TO_TOP', 'tab COUPON']);

  isCovered = true;
  // The wanted page is already among the open ones, so the stack is not popped although the tabs
  // are covered.
  jest.spyOn(NavigationService, 'getArrayCurrentRouteState').mockReturnValue(['Main', 'InboxScreen', 'DetailInbox']);
  main.handle.comeToFront('InboxScreen');
  expect(opened).toEqual(['CLOSE_DRAWER']);
});

test('the session is polled while the first page of the home or point tab is in front', () => {
  const main = openMain();
  const names = ['HOME', 'COUPON', 'POINT', 'INBOX'];
  const page = (depth: number) => ({ index: depth, routes: [{ name: 'first' }, { name: 'second' }] });
  // Reports a new state of the tabs and returns whether the session is polled afterwards. The 100
  // ms are longer than the 32 ms that the controller waits before it works for a new tab.
  const show = (index: number, depth?: number) => {
    const routes = names.map((name, i) => ({
      key: name,
      name,
      state: i === index && depth !== undefined ? page(depth) : undefined,
    }));
    main.onTabsChanged({ index, routes } as never);
    jest.advanceTimersByTime(100);
    return main.session.isRunning;
  };
  // This tab reports its first page when it is mounted. That is not a navigation.
  expect(show(HOME, 0)).toBe(false);
  // Other tabs report their stack only when a second page opens.
  const other = openMain();
  // Polling is started by hand, so that its end can be seen.
  other.session.start();
  other.onTabsChanged({ index: HOME, routes: [{ key: 'HOME', name: 'HOME', state: page(1) }] } as never);
  expect(other.session.isRunning).toBe(false);
  // The calls run in this order, and each builds on the one before. The second page of the home
  // tab stops the polling, and going back to the first page starts it again.
  expect([show(POINT), show(HOME, 0), show(HOME, 1), show(HOME, 0), show(COUPON), show(POINT, 1)]).toEqual([
    true,
    true,
    false,
    true,
    false,
    false,
  ]);
  isCovered = true;
  expect(show(HOME, 0)).toBe(false);
  main.session.stop();
});

test('if the app wakes up in the inbox, it asks for the messages once', async () => {
  store.dispatch(UserLoggedInAction.of({ sessionId: 'session', inboxId: 'inbox' }));
  const ask = answers('fetchMessageHeaders', { status: 0 });
  const main = openMain(INBOX);
  // Both listeners react when the app wakes up. If each of them fetched the messages, there would
  // be two requests.
  const ends = [lifecycle.subscribe((phase) => main.phase.onPhase(phase)), main.tabData.watch()];
  window.__phone.background();
  await jest.advanceTimersByTimeAsync(61_000);
  window.__phone.foreground();
  await jest.advanceTimersByTimeAsync(1000);
  expect(ask).toHaveBeenCalledTimes(1);
  // Otherwise these listeners would outlive the test.
  ends.forEach((end) => end());
  main.stop();
});
