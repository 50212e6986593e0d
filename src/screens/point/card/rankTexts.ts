/*
 * Turns the rank data of an account into the hints that members read, either as one sentence or as
 * separate lines below a stamp card. Each line carries a tag for its kind and a text, and an empty
 * text means that there is nothing to say. For stamp cards, the layout decides between the usual
 * lines and the long text for the highest rank. Both versions end in filled, which drops the empty
 * lines.
 */
import { R } from '#/resource/registry';
import { filled, rankHints, type RankLine } from '#/uikit/points/rankLines';

import type { ShownAccount } from './cardContext';

/** All hints about the rank in one line. */
export const rankSentence = (account: ShownAccount): string =>
  rankHints(account)
    .filter(({ of }) => of !== 'keep' || account.expirationDate)
    .map(({ text }) => text)
    .join('・');

/**
 * Chooses the middle line. A highest rank with points still to collect comes first, then the ready
 * text in percentToNextRank, and last a sentence built from the count and the next tier.
 */
function stampCondition(account: ShownAccount): string {
  const { nextExpirationDate, waitingNextRank, percentToNextRank = '', isHighestRank, expirationDate } = account;
  const { remainPoint, unit = '', nextTier, tierName = '' } = account;
  const { I18n, Layout } = R;
  // 3 and '個' give '3個'. A missing remainPoint counts as 0.
  const value = `${remainPoint ?? 0}${unit}`;
  // With remainPoint 0 the highest rank has nothing left to collect, so it falls through to the
  // ready text below.
  if (isHighestRank && remainPoint) {
    return I18n.t('next_rank_hint', {
      value,
      rank: Layout.pointLayout?.hideHighestRankTextInHint ? '' : tierName,
      action: I18n.t('rank_keep_name'),
      condition: expirationDate ? I18n.t('condition_next_rank_hint') : '',
    });
  }
  if (nextExpirationDate || waitingNextRank || isHighestRank) return percentToNextRank;
  return I18n.t('next_rank_hint_without_expiration', {
    value,
    rank: nextTier?.name ?? '',
    action: I18n.t('rank_up_name'),
  });
}

/** The long text of some editions. It tells members with the highest rank what they could lose. */
function highestRankLines({ remainPoint, keepTargetValue, unit = '', expirationDate = '' }: ShownAccount): RankLine[] {
  const { I18n } = R;
  const amount = remainPoint ?? 0;
  const condition = I18n.t('highest_rank_hint', {
    value: `${amount}${unit}`,
    action: I18n.t('rank_keep_name'),
    condition: expirationDate ? I18n.t('condition_next_rank_hint') : '',
  });
  // The condition also appears when the amount is 0 but a keepTargetValue exists. With neither,
  // only the date, if there is one, and the 'next_rank_highest' text remain.
  return [
    { of: 'expiration', text: expirationDate },
    { of: 'condition', text: amount || keepTargetValue ? condition : '' },
    { of: 'keep', text: I18n.t(keepTargetValue ? 'keep_highest_rank_condition' : 'next_rank_highest') },
  ];
}

/** The hints below a stamp card. */
export function stampRankLines(account: ShownAccount): RankLine[] {
  if (account.isHighestRank && R.Layout.pointLayout?.useDynamicHighestRankFullText) {
    return filled(highestRankLines(account));
  }
  const { expirationDate = '', keepTargets } = account;
  // Without a date the last line stays empty, even if keepTargets is set. With a date but no
  // keepTargets, the general text about the reset stands in.
  return filled([
    { of: 'expiration', text: expirationDate },
    { of: 'condition', text: stampCondition(account) },
    { of: 'keep', text: expirationDate && (keepTargets || R.I18n.t('reset_point')) },
  ]);
}
