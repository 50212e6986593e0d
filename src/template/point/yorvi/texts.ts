import { R } from '#/resource/registry';
import { joinedRankLines, type RankTexts } from '#/uikit/points/rankLines';

/** How long the code is still valid. */
export function countdownText(hasCode: boolean, timeLeft: number): string {
  const { I18n } = R;
  if (!hasCode) return I18n.t('qr_code_countdown_unavailable');
  const seconds = Math.floor(Math.max(0, timeLeft) / 1000);
  const time = seconds < 60 ? `${seconds}${I18n.t('second')}` : `${Math.floor(seconds / 60)}${I18n.t('minute')}`;
  return time + I18n.t('qr_code_countdown_suffix');
}

const join = (first: string, second: string) => (first ? `${first}${R.I18n.t('comma')}${second}` : second);

/** What the member needs to reach the next rank and to keep this one, in up to two lines. */
export const rankHintLines = (texts: RankTexts): string[] => joinedRankLines(texts, join);
