/*
 * Takes a member through the steps that handle secrets and searches everything stored after each
 * one for their values. The steps share one store, one platform and one sign-in, so they run in
 * the order they are written. A last test looks for harmless traces of the same steps, which shows
 * that the search covers places that are really written to.
 */
import { waitFor } from '@testing-library/react';

import { Analytics } from '#/core/analytics/Analytics';
import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ApiContentType } from '#/core/api/contentTypes';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { AppLogger } from '#/core/log/AppLogger';
import { sleep } from '#/core/utils/waiting';
import type { Environment } from '#/resource/environment';
import {
  ConnectivityChangeAction,
  LoadConfigAction,
  UserLoggedInAction,
  UserSaveUserSocialProfileAction,
} from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { openPlatform } from '#tests/unit/platform';
import { everythingStored } from '#tests/unit/storage';

import { generatePin, getStatusByPin } from './session/pin';
import { createQRTransaction } from './session/qrTransaction';
import { signInByEmailAction } from './signIn/emailSignIn';

let platform: Awaited<ReturnType<typeof openPlatform>>;
beforeAll(async () => {
  platform = await openPlatform();
  // The stored state has to be restored before the first dispatch, or restoring it could overwrite
  // what the dispatch has set.
  await persistor.ready;
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
});
afterAll(() => platform.close());

/**
 * The environment is held in three places: the config loader, the API service and the store. They
 * are changed together so that requests and stored configuration agree.
 */
function switchTo(environment: Environment): void {
  ConfigLoader.load({ envs: [environment], active: environment.name }, false);
  ApiService.init(environment);
  store.dispatch(LoadConfigAction.of({ baseEnvs: [environment], envs: [environment], active: environment.name }));
}

const answerNext = (path: string, body: unknown) => platform.control('next', { path: `/api/${path}`, body });

/**
 * All steps of a member's visit that handle secrets, in their order. Each returns the secrets that it used. A feature
 * with a new secret needs a step here.
 */
const dealings: { [name: string]: () => Promise<unknown[]> } = {
  async 'keys of the environment'() {
    const keys = { X_API_KEY: 'the-api-key', X_AUTH_TOKEN: 'the-app-token', APPOINTMENT_KEY: 'the-booking-key' };
    // The keys are added to the active environment, so its other settings stay in force for the
    // steps that follow.
    switchTo({ ...ConfigLoader.activeEnv()!, ...keys });
    return Object.values(keys);
  },
  async 'password and token of a sign-in'() {
    await store.dispatch(signInByEmailAction('hanako@pelorin.example', 'pelorin1'));
    // The token is read after the sign-in has finished, because it does not exist before.
    return ['pelorin1', AuthenticationHolder.authentication?.credentials];
  },
  async 'tokens of a sign-in provider'() {
    const tokens = { accessToken: 'an-access-token', idToken: 'an-id-token', tokenForBusiness: 'a-business-token' };
    await ApiService.signInBySocial({ providerId: 'Line', ...tokens });
    store.dispatch(UserSaveUserSocialProfileAction.of({ tokenForBusiness: tokens.tokenForBusiness }));
    return Object.values(tokens);
  },
  async 'PIN for the till'() {
    const pin = 'the-pin';
    // The PIN belongs to the member who signed in two steps earlier, and expires after 60,000 ms,
    // one minute.
    await platform.control('data', {
      pins: { [pin]: { personId: 'person-hanako', createdAt: 0, expiresAt: Date.now() + 60_000 } },
    });
    await store.dispatch(generatePin('me'));
    await store.dispatch(getStatusByPin('me', pin));
    return [store.getState().pin.currentPIN, pin];
  },
  async "the member's own codes"() {
    // The call is optional. Without it `qrKey` is undefined, and the check for non-empty texts
    // fails instead of passing unnoticed.
    const { qrKey } = (await ApiService.qrCode?.('account-hanako')) ?? {};
    const { jwtToken } = await ApiService.generateJwtTokenForQR();
    return [qrKey, jwtToken];
  },
  async 'scanned codes'() {
    await store.dispatch(createQRTransaction('PLRTILL001', { mode: 'TRANSACTION', multiplier: 1 }));
    await store.dispatch(createQRTransaction('PLRSHOP002', {}));
    await ApiService.searchStore?.('PLRSHOP003');
    await ApiService.qrCodeRead?.('retailer-pelorin', 'a-members-code');
    const posModeQuery = [{ name: 'bypassCode' as const, value: 'a-bypass-code' }];
    await ApiService.createTransaction({
      accountId: 'account-hanako',
      posModeForOperationType: 'QR_TRANSACTION',
      posModeQuery,
    });
    return ['PLRTILL001', 'PLRSHOP002', 'PLRSHOP003', 'a-members-code', 'a-bypass-code'];
  },
  async 'an answer that cannot be read'() {
    // The error of a JSON parser quotes the text that it could not read.
    await answerNext('sessions/me/info', 'a-bare-token');
    // The failure is the point of this step, so it is swallowed. Awaiting it makes sure that the
    // request is over before the storage is searched.
    await ApiService.getSessionInfo('me').catch(() => undefined);
    return ['a-bare-token'];
  },
  async 'addresses in what is logged and reported'() {
    const url = 'https://shop.example/?sessionId=a-linked-session&from=app';
    Analytics.logEvent('open_online_shop', { url });
    AppLogger.error(new Error(`Cannot open ${url}`), { page: url });
    return ['a-linked-session'];
  },
  async 'session id of the older protocol'() {
    const environment = ConfigLoader.activeEnv()!;
    switchTo({ ...environment, CONTENT_TYPE: ApiContentType.V4_0.contentType });
    const credentials = { email: 'hanako@pelorin.example', password: 'an-older-password' };
    await answerNext('security/signInByEmail', { status: 0, sessionId: 'an-older-session' });
    const { sessionId = '' } = await ApiService.signInByEmail(credentials);
    // Clears the token of the earlier sign-in, so that the calls below do not run with it but
    // depend on the session id.
    AuthenticationHolder.authentication = undefined;
    store.dispatch(UserLoggedInAction.of({ sessionId }));
    await ApiService.getSessionInfo(sessionId);
    await ApiService.findNearestStores(sessionId, { mapX: 35, mapY: 139 });
    return [sessionId, credentials.password];
  },
};

/**
 * Grows from step to step, so each search also looks for the secrets of the steps before. One that
 * is written late is still found.
 */
const used: string[] = [];

test.each(Object.entries(dealings))('%s: no secret is written outside the secure store', async (_, deal) => {
  const secrets = await deal();
  // Each secret must be a text of at least one character. An empty one would be found in any text,
  // and a missing one would mean that the step had tested nothing.
  expect(secrets).toEqual(secrets.map(() => expect.stringMatching(/./)));
  used.push(...(secrets as string[]));
  // Writes out the pending state first; otherwise the search could run before a leaked secret had
  // reached the storage.
  await persistor.flush();
  // The log and the list of guarded requests are written a little later.
  await sleep(600);
  const written = (await everythingStored()).join('\n');
  expect(used.filter((secret) => written.includes(secret))).toEqual([]);
});

// Without this, a storage that stayed empty would pass all the searches above. It relies on their
// steps having run, and expects masked text such as "sessionId=***" where a secret stood.
test('everything else is stored', async () => {
  const traces = [
    String.raw`hanako@pelorin.example\",\"password\":\"***`,
    'Cannot open https://shop.example/?sessionId=***&from=app',
    '/api/platforms/suggestionStores?sessionId=***&mapX=35',
    '"baseEnvs":[{"name":"test"',
    'person-hanako',
  ];
  // Repeats the search until no trace is missing, since some of them are written with a delay.
  await waitFor(async () => {
    const written = (await everythingStored()).join('\n');
    expect(traces.filter((trace) => !written.includes(trace))).toEqual([]);
  });
});
