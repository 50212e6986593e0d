import { parseISO } from 'date-fns/parseISO';

import { api } from '#/core/api/api';
import type { RewardAccumulation } from '#/core/api/types/point';
import type { AccountEntry } from '#/core/api/types/session';
import { Failure, unlessRefused } from '#/core/failure';
import type { AccountStampList } from '#/store/memberRecords';

import { findDataWithinPriorityCurrency } from '../currencyPriority';

const timeOf = ({ date }: RewardAccumulation): number =>
  typeof date === 'string' ? parseISO(date).getTime() : (date ?? 0);

/** One stamp for each unit of a transaction, oldest first. */
function toStamps(transactions: readonly RewardAccumulation[]): RewardAccumulation[] {
  return transactions
    .flatMap((transaction) => Array.from({ length: transaction.amount ?? 0 }, () => transaction))
    .sort((a, b) => timeOf(a) - timeOf(b));
}

async function fetchStamps({ account, retailer }: AccountEntry): Promise<AccountStampList[]> {
  const currencyId = findDataWithinPriorityCurrency(retailer.currencyRules)?.currency?.id;
  if (!currencyId) throw new Failure('unexpected', 'UNSPECIFIED_ERROR');
  const transactions = await unlessRefused(api.fetchRewardTransactionHistory(account.id, currencyId));
  return transactions ? [{ accountId: account.id, stampList: toStamps(transactions), rankActiveDay: '' }] : [];
}

/** Accounts for which the platform refuses are left out. */
export async function fetchStampLists(accounts: readonly AccountEntry[]): Promise<AccountStampList[]> {
  return (await Promise.all(accounts.map(fetchStamps))).flat();
}
