/*
 * Checks how boards are split into current and past ones, and how a stored choice is turned into
 * the unit and chart to show. Both tests use the same boards and schedules, so a change to these
 * lists affects the expected values of both.
 */
import type { RankingBoard, RankingSchedule } from '#/action/ranking';

import { splitBoards, viewOf } from './boards';

/**
 * Position 0 still counts as a place, because splitBoards tests whether there is a user object and
 * not its position.
 */
const user = { position: 0 };
const board = (id: string, unitShort: string, more: Partial<RankingBoard> = {}): RankingBoard => ({
  ...{ id, unitShort, unitLong: unitShort, fromDate: '', toDate: '', user, accounts: [], current: true },
  ...more,
});
/**
 * The cast is enough here because splitBoards reads only the id of a schedule.
 */
const schedules = ['earned', 'visits', 'balance', 'ended'].map((id) => ({ id }) as RankingSchedule);
const past = { current: false };
/**
 * The order differs from that of the schedules on purpose of the first test. The second running
 * "balance" board must lose to the first, and "ended" has no running board, so it can appear only
 * in the history.
 */
const boards = [
  board('unscheduled', 'P'),
  board('balance', 'P'),
  board('balance', 'P', { name: 'a second one' }),
  board('visits', '回'),
  board('visits', '回', past),
  board('earned', 'P', { ...past, user: null }),
  board('earned', 'P'),
  board('ended', 'P', past),
];
const idsOf = (list: readonly RankingBoard[]) => list.map(({ id }) => id);

test('charts follow the order of their schedules; past periods without a place for the member are left out', () => {
  const { current, history } = splitBoards(boards, schedules);
  expect(idsOf(current)).toEqual(['earned', 'visits', 'balance']);
  expect(current[2]?.name).toBeUndefined();
  expect(idsOf(history)).toEqual(['visits', 'ended']);
});

// The three current boards form two units: P with earned and balance, and 回 with visits. Chart
// index 1 in unit 0 therefore means balance. A count of 1 keeps only earned, so a stored unit 2
// falls back to 0.
test.each([
  ['the first unit at first', 3, { unit: 0, chartIndexes: {} }, 0, ['earned', 'balance'], 'earned'],
  ['the chart chosen in the unit', 3, { unit: 0, chartIndexes: { 0: 1, 1: 0 } }, 0, ['earned', 'balance'], 'balance'],
  ['the second unit', 3, { unit: 1, chartIndexes: { 0: 1 } }, 1, ['visits'], 'visits'],
  ['the first unit when the chosen one is gone', 3, { unit: 2, chartIndexes: {} }, 0, ['earned', 'balance'], 'earned'],
  ['the only unit, whatever was chosen', 1, { unit: 2, chartIndexes: {} }, 0, ['earned'], 'earned'],
])('the ranking shows %s', (_case, count, choice, unit, charts, chart) => {
  const view = viewOf(splitBoards(boards, schedules).current.slice(0, count), choice);
  expect([view.unit, idsOf(view.charts), view.chart?.id]).toEqual([unit, charts, chart]);
});
