/*
 * Plays visits at the till against PinCycle, with the real store but with faked time and faked
 * answers from ApiService. visit() walks through 240 seconds one by one, changes the connection
 * and the app's phase at the given seconds, and returns whether the card is still shown, the last
 * tab switched to, and when the first PIN was asked about after its end. The table pairs each
 * timing with that outcome.
 */
import { ApiService } from '#/core/api/ApiService';
import { ApiContentType } from '#/core/api/contentTypes';
import { NavigationService } from '#/core/navigation/NavigationService';
import { sleep } from '#/core/utils/waiting';
import { setPhase } from '#/platform/phoneControls.web';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction, LoggedOutAction, UserLoggedInAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';

import type { MainAccess } from './mainAccess';
import { PinCycle } from './pinCycle';

/**
 * PinCycle asks every 5 seconds, so its last question before this end comes at 25 and the next at
 * 30. A PIN read at 27 is therefore noticed only after its end.
 */
const END = 28;

/** All times are in seconds after the member got the PIN, which ends after `END`. */
interface Visit {
  /** When the till reads the PIN. */
  readAt?: number;
  /** The phone stops the app in the background. */
  away?: [from: number, to: number];
  /**
   * The connection is lost at `from` and is back at `to`.
   */
  offline?: [from: number, to: number];
  /** How many questions after the PIN's end get no answer. */
  lost?: number;
  /** The member asks for the next PIN. */
  pressedAt?: number;
}

// Otherwise the stored state would load later and overwrite what the tests dispatch.
beforeAll(() => persistor.ready);
beforeAll(() => ApiService.init({ CONTENT_TYPE: ApiContentType.V4_1.contentType } as Environment));
beforeEach(() => {
  jest.useFakeTimers();
  // The visits stay on tab 0, so a check-in has to switch to POINT at 1, and seen.tab shows
  // whether it did.
  jest.replaceProperty(R.Enums, 'TAB_POSITION', { HOME: 0, POINT: 1, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 });
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
  store.dispatch(UserLoggedInAction.of({ sessionId: 'session', isDataRegistered: true }));
});
afterEach(() => {
  store.dispatch(LoggedOutAction.of({ succeed: true }));
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/** What the member sees after four minutes, and when the app has asked for the PIN after its end. */
async function visit({ readAt = Infinity, away = [-1, -1], offline = [-1, -1], lost = 0, pressedAt }: Visit) {
  const start = Date.now();
  const seconds = () => (Date.now() - start) / 1000;
  const askedAt: number[] = [];
  let pins = 0;
  // The first PIN must come without a sleep, because request() is awaited before the loop moves
  // the faked clock. Later PINs take half a second, which leaves time for the answer about the old
  // one.
  jest.spyOn(ApiService, 'generatePin').mockImplementation(async () => {
    pins += 1;
    if (pins > 1) await sleep(500);
    return { status: 0, pin: `${pins}`, maxLifeCycle: 30, remainingSeconds: END };
  });
  // Only questions about the first PIN after its end are recorded. push returns the new length, so
  // with `lost` at 2 the first two give 1 and 2 and are rejected, and the third gives 3 and is
  // answered.
  jest.spyOn(ApiService, 'getStatusByPin').mockImplementation((_session, pin) => {
    const isLost = pin === '1' && seconds() > END && askedAt.push(seconds()) <= lost;
    if (isLost || !store.getState().connection.isConnected) return Promise.reject(new Error('Network request failed'));
    return Promise.resolve({ status: pin === '1' && seconds() >= readAt ? 0 : 31 });
  });
  const seen = { card: false, tab: 'HOME' };
  jest.spyOn(NavigationService, 'switchTab').mockImplementation((name) => void (seen.tab = name));
  const access = {
    dispatch: store.dispatch,
    getState: store.getState,
    navigation: { dispatch: () => undefined },
    currentTab: () => 0,
  } as unknown as MainAccess;
  const card = { show: (isShown: boolean) => void (seen.card = isShown), wait: () => undefined, fail: () => undefined };
  const cycle = new PinCycle(access, card);

  await cycle.request();
  for (let second = 0; second < 240; second++) {
    // This is not awaited, because the next PIN arrives only when the loop moves the clock on.
    if (second === pressedAt) void cycle.request();
    // The default of -1 never matches a second, so the connection then stays as it is.
    if (offline.includes(second)) {
      store.dispatch(ConnectivityChangeAction.of({ isConnected: second === offline[1] }));
    }
    if (second === away[0]) setPhase('background');
    // The phase has to be active before resume(), because check() does not ask about an ended PIN
    // while the app is in the background.
    if (second === away[1]) {
      setPhase('active');
      cycle.resume();
    }
    const isStopped = second >= away[0] && second < away[1];
    // Moving only the system time fires no timers, as in an app that the phone has stopped.
    if (isStopped) jest.setSystemTime(Date.now() + 1000);
    else await jest.advanceTimersByTimeAsync(1000);
  }
  cycle.stop();
  return { ...seen, askedAt };
}

// A check-in moves the member until 60 seconds after the end, which is second 88. Coming back at
// 50 still opens POINT, but at 100 only the card closes. When all answers are lost, the third
// question at 40 is the last, and the card stays open.
test.each<[string, Visit, Awaited<ReturnType<typeof visit>>]>([
  ['is read in its last second', { readAt: 27 }, { card: false, tab: 'POINT', askedAt: [30] }],
  ['is never read', { away: [100, 110] }, { card: true, tab: 'HOME', askedAt: [30] }],
  ['ends while the app is away', { readAt: 27, away: [26, 50] }, { card: false, tab: 'POINT', askedAt: [50] }],
  ['ended long ago', { readAt: 27, away: [26, 100] }, { card: false, tab: 'HOME', askedAt: [100] }],
  ['ends offline', { readAt: 27, offline: [26, 42] }, { card: false, tab: 'POINT', askedAt: [45] }],
  ['ends while two answers are lost', { readAt: 27, lost: 2 }, { card: false, tab: 'POINT', askedAt: [30, 35, 40] }],
  ['ends while all answers are lost', { readAt: 27, lost: 9 }, { card: true, tab: 'HOME', askedAt: [30, 35, 40] }],
  ['is followed by the next', { readAt: 27, pressedAt: 29 }, { card: false, tab: 'POINT', askedAt: [29] }],
])('a PIN that %s', async (_case, times, outcome) => {
  expect(await visit(times)).toEqual(outcome);
});
