/*
 * Runs the two appointment actions against a fixed member and looks at the address that reaches
 * the navigator. For a page of the platform, read decrypts the parameters c and i with Node's own
 * crypto and the member's fields are compared one by one; for the other cases the address must
 * arrive unchanged. Each call of open loads its own environment first, so a test can take the key
 * away.
 */
import { createDecipheriv } from 'node:crypto';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment } from '#/resource/environment';
import { settings } from '#/resource/settings';
import type { GetState } from '#/store/dispatch';

import { openAppointmentHistory, openAppointmentWebsite } from './appointments';

jest.mock('#/core/api/ApiService', () => ({ ApiService: { getUserAgent: () => 'agent' } }));

const KEY = 'a'.repeat(32);
/**
 * The values probe edge cases. Of the phones "1", "2" and "" the empty one is dropped and the last
 * of the rest, "2", is sent. The space and the ampersand in the name would break the query string
 * if they were not percent-encoded.
 */
const user = {
  sessionId: 'me',
  person: {
    id: 'p',
    name: '花 子&',
    data: ['1', '2', ''].map((value) => ({ displayStyle: 'PHONE', value })),
  },
  accounts: [{ account: { id: 'a' }, customer: { id: 'c' }, retailer: { id: 'r' } }],
};
const getState = (() => ({ user })) as unknown as GetState;

function open(action: typeof openAppointmentWebsite, reservationUrl: string, APPOINTMENT_KEY = KEY) {
  const environment = { name: 'test', BASE_URL: 'https://api', PLATFORM_CODE: 'P', APPOINTMENT_KEY };
  ConfigLoader.load({ envs: [environment as Environment], active: 'test' }, false);
  const navigate = jest.fn();
  action({ id: 's', retailerId: 'r', reservationUrl }, { navigate }, { useTopBar: true })(jest.fn() as never, getState);
  const [name, parameters] = navigate.mock.calls[0];
  expect([name, parameters.useTopBar]).toEqual(['WebPage', true]);
  return parameters.url as string;
}

/**
 * The decrypted text is a query string itself, so it is parsed a second time.
 */
function read(url: string) {
  const { c = '', i = '' } = Object.fromEntries(new URL(url).searchParams);
  const decipher = createDecipheriv('aes-256-cbc', KEY, Buffer.from(i, 'hex'));
  return Object.fromEntries(new URLSearchParams(decipher.update(c, 'hex', 'utf8') + decipher.final('utf8')));
}

beforeEach(() => {
  settings.platformDomain = 'pelorin.example';
});

test('the appointment site gets the member data, and nobody else can read it', () => {
  const url = open(openAppointmentWebsite, 'https://book.pelorin.example/s?x=1');
  expect(url).toMatch(/^https:\/\/book\.pelorin\.example\/s\?x=1&c=[\da-f]+&i=[\da-f]{32}$/);
  expect(read(url)).toMatchObject({
    personName: '花 子&',
    personPhone: '2',
    customerId: 'c',
    accountId: 'a',
    storeId: 's',
    apiUrl: 'https://api/api/',
    inboxId: '',
  });
  // The same page opened twice must give two addresses, which a constant IV would not.
  expect(open(openAppointmentWebsite, 'https://book.pelorin.example/s?x=1')).not.toBe(url);
  const history = open(openAppointmentHistory, 'https://book.pelorin.example/s?x=1');
  expect(history).toMatch(/^https:\/\/book\.pelorin\.example\/booker\/history\?c=/);
});

// The second address starts with the platform's domain and repeats it in the query, yet its host
// is another one.
test.each([
  ['without a page', '', KEY],
  ['on another site', 'https://pelorin.example.org/?u=pelorin.example', KEY],
  ['without a key', 'https://pelorin.example/s', ''],
  ['on a way that others can read', 'http://pelorin.example/s', KEY],
])('the page opens without member data: %s', (_case, url, key) => {
  expect(open(openAppointmentWebsite, url, key)).toBe(url);
});
