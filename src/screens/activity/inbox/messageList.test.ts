/*
 * Checks how messages are grouped into sections, when a row keeps its identity, and how the search
 * finds positions. Each test starts from the same four messages in an emptied database, and `now`
 * is fixed so that the sections do not depend on the day of the run.
 */
import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';

import { matchesOf, sectionsOf } from './messageList';

/**
 * Months count from 0, so this is noon on 5 March 2024, local time.
 */
const now = new Date(2024, 2, 5, 12);
/**
 * Dates give milliseconds, but `receivedTime` is in seconds.
 */
const at = (...date: [number, number, number, number, number]) => new Date(...date).getTime() / 1000;

beforeAll(() => LocalDatabase.open());
beforeEach(() => {
  const times = {
    justPastMidnight: at(2024, 2, 5, 0, 10),
    yesterday: at(2024, 2, 4, 23, 50),
    lastOfFebruary: at(2024, 1, 29, 23, 59),
    sameDayLastYear: at(2023, 2, 5, 12, 0),
  };
  LocalDatabase.removeAll();
  for (const [id, receivedTime] of Object.entries(times)) LocalDatabase.save('Message', { id, receivedTime });
});
const listed = () => sectionsOf(Database.getMessages(), { now });
const ids = () => listed().map(({ key, rows }) => [key, ...rows.map(({ id }) => id)]);

test('messages are grouped by day and month, and deleted ones are left out', () => {
  expect(ids()).toEqual([
    ['today', 'justPastMidnight'],
    ['this_month', 'yesterday'],
    ['1-2024', 'lastOfFebruary'],
    ['2-2023', 'sameDayLastYear'],
  ]);
  // One deleted on this phone, one on another phone.
  LocalDatabase.save('Message', { id: 'yesterday', deletedLocal: true });
  // With both messages gone, their sections disappear too instead of staying empty.
  LocalDatabase.save('Message', { id: 'lastOfFebruary', deleted: true });
  expect(ids()).toEqual([
    ['today', 'justPastMidnight'],
    ['2-2023', 'sameDayLastYear'],
  ]);
});

test('a row stays the same object until something that it shows changes', () => {
  const [before] = listed()[0]!.rows;
  // Neither field is among those copied for the list, so the earlier copy is reused.
  LocalDatabase.save('Message', { id: 'justPastMidnight', searchContent: 'a body', readMark: true });
  expect(listed()[0]!.rows[0]).toBe(before);
  // This field is copied, so a new object is due.
  LocalDatabase.save('Message', { id: 'justPastMidnight', readMarkLocal: true });
  expect(listed()[0]!.rows[0]).not.toBe(before);
});

test('the search ignores upper and lower case', () => {
  // In the second text, three characters and a space come before the match, hence 4.
  expect(matchesOf(['Pelorin', '肉の日 PELO', ''], 'pelo')).toEqual([0, 4, -1]);
  expect(matchesOf(['Pelorin'], '')).toEqual([-1]);
});
