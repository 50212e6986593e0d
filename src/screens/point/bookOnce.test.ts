/*
 * Runs `bookOnce` against scripted answers: each row lists what successive calls throw or return,
 * and the outcome expected. Pauses are mocked away.
 */
import { Failure, nameOfError } from '#/core/failure';

import { bookOnce } from './bookOnce';

jest.mock('#/core/utils/waiting', () => ({ sleep: () => Promise.resolve() }));

const lost = new Failure('cutOff', 'error_network_request_failed');
const offline = new Failure('unreachable', 'error_no_internet_connection');
/**
 * Has the same kind as `lost` but another name, so it does not count as a lost answer.
 */
const repeated = new Failure('cutOff', 'AGING_REQUEST');

test.each<[string, (Error | 'booked')[], string]>([
  ['a lost answer is asked for again', [lost, 'booked'], 'booked'],
  ['also when the network is gone meanwhile', [lost, offline, 'booked'], 'booked'],
  ['the member hears that nobody knows', [lost, lost, lost, lost], 'booking_unknown'],
  ['without a network nothing was booked', [offline], offline.message],
  ['a second scan right after the first is not sent later', [repeated], repeated.message],
])('%s', async (_name, answers, outcome) => {
  const left = [...answers];
  const book = async () => {
    const answer = left.shift();
    if (answer instanceof Error) throw answer;
    return answer;
  };
  expect(await bookOnce(book).catch(nameOfError)).toBe(outcome);
  // Leftover answers would mean that `bookOnce` gave up too early.
  expect(left).toEqual([]);
});
