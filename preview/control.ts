/*
 * Lets a test look into the preview and change it while it runs: recorded requests, platform data,
 * planned faults, remote values and a till. The method and the path without `/_control` choose the
 * action, and the actions work directly on the shared `PreviewState`, so a change counts for
 * whatever reads that state next.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

import { sendJson, type RequestBody } from './http';
import { number, record, text, type JsonRecord } from './json';
import { bookVisit, createAccount } from './platform/members';
import type { Fault, PreviewState } from './state';

/**
 * Gives undefined unless the path is a string; `handleControl` turns that into status 400.
 */
function readFault(value: unknown): Fault | undefined {
  const given = record(value);
  if (typeof given.path !== 'string') return undefined;
  // Optional settings are left out when not given. `status`, `body` and `delay` are compared with
  // undefined, so a body of null or a delay of 0 still counts as given.
  return {
    path: given.path,
    times: number(given.times) || 1,
    ...(given.method ? { method: text(given.method).toUpperCase() } : {}),
    ...(given.status === undefined ? {} : { status: number(given.status) }),
    ...(given.body === undefined ? {} : { body: given.body }),
    ...(given.delay === undefined ? {} : { delay: number(given.delay) }),
    ...(given.drop ? { drop: given.drop === 'request' ? 'request' : true } : {}),
    ...(given.works ? { works: true } : {}),
  };
}

/** A till reads a member's PIN. This checks the member in at the store. If there is an amount, the member also pays. */
function readPinAtTill(state: PreviewState, response: ServerResponse, wanted: JsonRecord): void {
  const { data } = state;
  const now = Date.now();
  const pin = data.pins[text(wanted.pin)];
  // An unknown store id falls back to the first store in the data.
  const store = data.stores[text(wanted.storeId)] ?? Object.values(data.stores)[0];
  const member = data.members[pin?.personId ?? ''];
  // One test covers every reason to refuse, before anything changes. A PIN has run out from the
  // very millisecond in `expiresAt`.
  if (!pin || !member || !store || pin.storeId || pin.expiresAt <= now) {
    return sendJson(response, 404, { error: 'No such PIN, or it has run out.' });
  }
  // Marks the PIN as used: the test above refuses a PIN that has a store, so a second read gets
  // 404.
  pin.storeId = store.id;
  const account =
    Object.values(member.accounts).find((entry) => entry.retailerId === store.retailerId) ??
    createAccount(data, member, store.retailerId, now);
  account.checkedInStoreId = store.id;
  const paid = number(wanted.paid) || 0;
  // One point per full 100 yen: 1,980 gives 19 points, and 99 gives none but still books the
  // visit. Without an amount the member is only checked in.
  if (paid > 0) bookVisit(data, account, { storeId: store.id, paid, points: Math.floor(paid / 100), now });
  sendJson(response, 200, { ok: true, storeId: store.id, accountId: account.id });
}

/** The interface with which tests and developers control the preview. */
export function handleControl(
  state: PreviewState,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
  body: RequestBody,
): void {
  const done = () => sendJson(response, 200, { ok: true });
  switch (`${request.method} ${url.pathname.replace('/_control', '')}`) {
    case 'GET /requests':
      return sendJson(response, 200, state.requests);
    case 'POST /reset':
      state.reset();
      return done();
    case 'GET /data':
      return sendJson(response, 200, state.data);
    case 'POST /data':
      state.patch(body.json);
      return done();
    case 'POST /next': {
      // `readFault` turns `times: 0` into 1, so the zero has to be looked up in the raw body
      // below.
      const fault = readFault(body.json);
      if (!fault) return sendJson(response, 400, { error: 'A fault needs a path.' });
      // `times: 0` ends the earlier faults for this path.
      if (record(body.json).times === 0) state.faults = state.faults.filter(({ path }) => path !== fault.path);
      else state.faults.push(fault);
      return done();
    }
    case 'POST /remote-config':
      // Replaces the whole set, so values from an earlier call are gone. Strings stay as they are
      // and others become JSON text: true becomes "true".
      state.remoteValues = Object.fromEntries(
        Object.entries(record(body.json)).map(([key, value]) => [
          key,
          typeof value === 'string' ? value : JSON.stringify(value),
        ]),
      );
      return done();
    case 'POST /till':
      return readPinAtTill(state, response, record(body.json));
    case 'GET /mails':
      return sendJson(response, 200, state.data.mails, url.origin);
    case 'GET /members':
      return sendJson(
        response,
        200,
        Object.values(state.data.members).map(({ id, name, email, password, social, accounts }) => ({
          id,
          name,
          email,
          password,
          social,
          accounts: Object.values(accounts).map((account) => ({
            id: account.id,
            memberNumber: account.logicalId,
            tier: state.data.tiers[account.tierId]?.name,
          })),
        })),
      );
    default:
      return sendJson(response, 404, { error: `No control address ${request.method} ${url.pathname}` });
  }
}
