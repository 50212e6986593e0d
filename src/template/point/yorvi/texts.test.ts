/*
 * Checks the wording of the countdown and how the rank hints are joined into lines.
 */
import { R } from '#/resource/registry';

import { countdownText, rankHintLines } from './texts';

// The expected units and the comma are Japanese, so the locale is fixed first.
beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));

// Times are rounded down: 61 seconds give one minute, and 59,999 ms give 59 seconds.
test.each<[timeLeft: number, text: string]>([
  [61_000, '1分'],
  [59_999, '59秒'],
  [0, '0秒'],
])('a code with %i ms left is valid for %s', (timeLeft, text) => {
  expect(countdownText(true, timeLeft)).toBe(text + R.I18n.t('qr_code_countdown_suffix'));
});

/**
 * Short words in place of real hints make their order visible.
 */
const [percentToNextRank, expirationDate, keepTargets] = ['next', 'until', 'keep'];
test.each([
  [{ percentToNextRank }, ['next']],
  [{ percentToNextRank, expirationDate }, ['until、next']],
  [{ percentToNextRank, expirationDate, keepTargets }, ['until、next', 'keep']],
  [{ percentToNextRank, expirationDate, isHighestRank: true }, ['next', 'until']],
  [{ percentToNextRank, expirationDate, keepTargets, isHighestRank: true }, ['next', 'until、keep']],
])('the rank hints %o', (hints, lines) => {
  expect(rankHintLines(hints)).toEqual(lines);
});
