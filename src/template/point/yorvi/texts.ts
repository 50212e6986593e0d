import { R } from '#/resource/registry';

import type { PointCardState } from '../../pointBlocks';

/** How long the code is still valid. */
export function countdownText(hasCode: boolean, timeLeft: number): string {
  const { I18n } = R;
  if (!hasCode) return I18n.t('qr_code_countdown_unavailable');
  const seconds = Math.floor(Math.max(0, timeLeft) / 1000);
  const time = seconds < 60 ? `${seconds}${I18n.t('second')}` : `${Math.floor(seconds / 60)}${I18n.t('minute')}`;
  return time + I18n.t('qr_code_countdown_suffix');
}

const join = (first: string, second: string) => (first ? `${first}、${second}` : second);

type Hints = Pick<PointCardState, 'percentToNextRank' | 'expirationDate' | 'keepTargets' | 'isHighestRank'>;

/** What the member needs to reach the next rank and to keep this one, in up to two lines. */
export function rankHintLines(hints: Hints): string[] {
  const { percentToNextRank: next = '', expirationDate: until = '', keepTargets: keep = '', isHighestRank } = hints;
  const lines = isHighestRank ? [next, keep ? join(until, keep) : until] : [join(until, next), keep];
  return lines.filter(Boolean);
}
