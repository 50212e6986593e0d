/*
 * Builds the stamp card of each account from its reward transactions in the retailer's priority
 * currency. The accounts are fetched in parallel, and one that is refused falls back on the list
 * in the store.
 */
import { api } from '#/core/api/api';
import type { RewardAccumulation } from '#/core/api/types/point';
import type { AccountEntry } from '#/core/api/types/session';
import { Failure, unlessRefused } from '#/core/failure';
import { readTime } from '#/core/utils/dates';
import type { AccountStampList } from '#/store/memberRecords';
import { findDataWithinPriorityCurrency } from '#/store/selectors/currencyPriority';
import { getAppState } from '#/store/store';

/**
 * A transaction without a date counts as time 0 and so sorts first.
 */
const timeOf = ({ date }: RewardAccumulation): number =>
  typeof date === 'string' ? readTime(date).getTime() : (date ?? 0);

/** One stamp for each unit of a transaction, oldest first. */
function toStamps(transactions: readonly RewardAccumulation[]): RewardAccumulation[] {
  return transactions
    .flatMap((transaction) => Array.from({ length: transaction.amount ?? 0 }, () => transaction))
    .sort((a, b) => timeOf(a) - timeOf(b));
}

/** If the platform refuses, the account keeps its known stamps. */
async function fetchStamps({ account, retailer }: AccountEntry): Promise<AccountStampList | undefined> {
  const currencyId = findDataWithinPriorityCurrency(retailer.currencyRules)?.currency?.id;
  // This rejects the whole `fetchStampLists`, not just this account, unlike a refusal below.
  if (!currencyId) throw new Failure('unexpected', 'UNSPECIFIED_ERROR');
  const transactions = await unlessRefused(api.fetchRewardTransactionHistory(account.id, currencyId));
  // An empty list is not a refusal: it passes this check and replaces the known stamps.
  if (!transactions) return getAppState().user.stampList.find(({ accountId }) => accountId === account.id);
  return { accountId: account.id, stampList: toStamps(transactions), rankActiveDay: '' };
}

export async function fetchStampLists(accounts: readonly AccountEntry[]): Promise<AccountStampList[]> {
  // Drops accounts that were refused and had no stamps in the store yet.
  return (await Promise.all(accounts.map(fetchStamps))).filter((list) => list !== undefined);
}
