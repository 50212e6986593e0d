/*
 * Checks how parseReply reports fields of a wrong type, by collecting what the mocked logger
 * receives.
 */
import { parseReply } from './parseReply';

/**
 * Jest lifts the mock above this line and lets its factory use outer variables only if their names
 * start with "mock".
 */
const mockLogged: unknown[][] = [];
jest.mock('#/core/log/AppLogger', () => ({
  getLogger: () => ({ warn: (...words: unknown[]) => mockLogged.push(words) }),
}));

test('an invalid field is logged once per run, without its value', () => {
  const accounts = [{ account: { id: { of: 'Hanako' } } }, { account: { id: 'a' }, retailer: { id: 'r' } }];
  const reply = JSON.stringify({ status: 0, person: { id: 'p', name: ['Hanako'] }, accounts });
  for (let time = 0; time < 2; time++) parseReply('getSessionInfo', reply, new Response());
  const log = mockLogged.flat().join('\n');
  expect(log.match(/getSessionInfo person.name/g)).toHaveLength(1);
  expect(log).toContain('getSessionInfo accounts.account.id');
  expect(log).not.toContain('Hanako');
});
