/*
 * Checks how readScannedText sorts scanned texts into bookings, platform pages, other addresses
 * and booking links without a store's code, with one table row for each text and its expected
 * meaning.
 */
import { settings } from '#/resource/settings';

import { readScannedText, type ScannedText } from './scannedText';

// Pins the domain, so the addresses in the table do not depend on the configured one.
beforeEach(() => jest.replaceProperty(settings, 'platformDomain', 'platform.example'));
afterEach(() => jest.restoreAllMocks());

/**
 * Without a second argument the options are {}, which is what a bare key such as PLRSHOP001 gives.
 */
const booking = (qrKey: string, options = {}): ScannedText => ({ kind: 'booking', qrKey, options });

test.each<[string, ScannedText]>([
  ['PLRSHOP001', booking('PLRSHOP001')],
  ['pelorin://qrtransaction?qrKey=A1&mode=REVOKE&multiplier=5', booking('A1', { mode: 'REVOKE', multiplier: '5' })],
  ['PELORIN://qrtransaction?qrKey=ab12.cd', booking('ab12.cd')],
  ['pelorin://qrtransaction?qrKey=A1&mode=GIVE&giveAmount=5', { kind: 'worthless' }],
  ['pelorin://qrtransaction', { kind: 'worthless' }],
  ['pelorin://coupon', booking('pelorin://coupon')],
  ['other://qrtransaction?qrKey=A1', booking('other://qrtransaction?qrKey=A1')],
  ['https://shop.platform.example/menu', { kind: 'page', url: 'https://shop.platform.example/menu' }],
  ['https://platform.example.elsewhere.test/a', { kind: 'address', url: 'https://platform.example.elsewhere.test/a' }],
  ['https://platform.example@elsewhere.test/a', { kind: 'address', url: 'https://platform.example@elsewhere.test/a' }],
  // An address without a scheme cannot be opened.
  ['www.elsewhere.test/a', { kind: 'address', url: 'https://www.elsewhere.test/a' }],
])('%s', (text, meaning) => {
  const read = () => readScannedText(text, 'Pelorin');
  // The camera reads the same code many times.
  expect([read(), read()]).toEqual([meaning, meaning]);
});
