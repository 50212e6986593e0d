/*
 * Checks how `api` turns raw replies into lists, whole replies or failures, with three members of
 * `ApiService` replaced by mocks so that nothing is sent. The mocks are shared, so each test that
 * calls one first sets its next reply or failure.
 */
import { Failure, refusedAs, unlessRefused } from '../failure';
import { api } from './api';
import { ApiService } from './ApiService';

const areas = jest.fn();
const coupons = jest.fn();
const pin = jest.fn();
// The proxy behind `api` looks the operation up in `ApiService` at every access, so members
// assigned here take effect without `init`.
beforeAll(() => Object.assign(ApiService, { getAllAreas: areas, fetchAllCoupons: coupons, generatePin: pin }));

const tokyo = { id: 'tokyo', name: '東京' };

test('an empty list may be missing from the reply', async () => {
  areas.mockResolvedValue({ status: 0, data: [tokyo] });
  expect(await api.getAllAreas()).toEqual([tokyo]);
  areas.mockResolvedValue({ status: 0 });
  expect(await api.getAllAreas()).toEqual([]);
});

test('coupons may come without a status', async () => {
  coupons.mockResolvedValue({ data: [{ coupon: { id: 'c' } }] });
  expect(await api.fetchAllCoupons('a')).toHaveLength(1);
  // An object without keys counts as an empty list. The lone `message` below is a key without
  // `data`, so that reply is thrown as a refusal.
  coupons.mockResolvedValue({});
  expect(await api.fetchAllCoupons('a')).toEqual([]);
  coupons.mockResolvedValue({ message: 'Closed for maintenance' });
  await expect(api.fetchAllCoupons('a')).rejects.toThrow('Closed for maintenance');
});

test.each([
  [{ status: 7, errorMsg: 'NO' }, 'refused', 'NO'],
  [{ status: 7, data: [tokyo] }, 'refused', ''],
  [{ status: 500, errorMsg: 'BROKEN' }, 'cutOff', 'BROKEN'],
  [{}, 'cutOff', ''],
])('the reply %j is a failure, not "there are none"', async (reply, kind, message) => {
  areas.mockResolvedValue(reply);
  await expect(api.getAllAreas()).rejects.toMatchObject({ kind, message, reply });
  // Even the `cutOff` rows can be done without, as they carry a reply. The `cutOff` failure
  // without one, further down, passes through unchanged.
  expect(await unlessRefused(api.getAllAreas())).toBeUndefined();
  await expect(refusedAs('error_has_occurred', api.getAllAreas())).rejects.toThrow('error_has_occurred');
});

test('a success without what was asked for is a failure', async () => {
  pin.mockResolvedValue({ status: 0, remainingSeconds: 60 });
  await expect(api.generatePin('me')).rejects.toThrow('error_has_occurred');
  pin.mockResolvedValue({ status: 0, pin: '1234' });
  expect(await api.generatePin('me')).toMatchObject({ pin: '1234' });
});

test.each([
  new Failure('cutOff', 'TIMED_OUT'),
  new Failure('expired', 'UNKNOWN_SESSION', { reply: { status: 1, message: 'UNKNOWN_SESSION' } }),
])('only a refusal can be done without: %s', async (failure) => {
  areas.mockRejectedValue(failure);
  await expect(unlessRefused(api.getAllAreas())).rejects.toBe(failure);
  await expect(refusedAs('error_has_occurred', api.getAllAreas())).rejects.toBe(failure);
});

test('an operation that the platform does not offer is missing', () => {
  // The proxy returns undefined instead of a wrapper, which is what lets callers write
  // `api.getBrands?.(...)`.
  expect(api.getBrands).toBeUndefined();
});
