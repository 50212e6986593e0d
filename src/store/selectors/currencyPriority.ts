import { R } from '#/resource/registry';

/** Priority of the currency that the edition puts first on its point cards. */
const mainPriority = (): number => R.Constants.rewardBalanceCurrencyIndex + 1;

/** The first entry for the currency of this priority, by default the main one. */
export function findDataWithinPriorityCurrency<Entry extends { currency?: { priority?: number } }>(
  list: readonly Entry[] | undefined,
  priority = mainPriority(),
): Entry | undefined {
  return list?.find(({ currency }) => currency?.priority === priority);
}
