import { shallowEqual } from '#/core/utils/comparison';
import type { MediaRecord } from '#/database/records/media';

import { getAccountDataFrom, type PointAccountView, type PointMember } from './pointAccount';

/** What a screen shows of the member's accounts: one record per account, and the account on screen. */
export interface AccountBinding {
  /** In the order of the accounts. A record stays the same object while nothing in it changes. */
  data: readonly PointAccountView[];
  /** Empty without accounts. */
  currentAccountId: string;
}

export const noAccounts: AccountBinding = { data: [], currentAccountId: '' };

export const currentIndexOf = ({ data, currentAccountId }: AccountBinding): number =>
  data.findIndex(({ accountId }) => accountId === currentAccountId);

/**
 * The binding after a change of the member's data. It switches to the account whose balance has changed, because the
 * member wants to see that one. If several have changed, the last one wins.
 */
export function bindAccounts(
  before: AccountBinding,
  member: PointMember,
  medias: readonly MediaRecord[],
): AccountBinding {
  const known = new Map(before.data.map((record) => [record.accountId, record]));
  const data = (member.accounts ?? []).flatMap((_entry, position) => {
    const record = getAccountDataFrom(member, medias, position, { isOnCard: true });
    if (!record) return [];
    const previous = known.get(record.accountId);
    return previous && shallowEqual(previous, record) ? [previous] : [record];
  });
  const changed = data.findLast(({ accountId, redeemableBalance }) => {
    const previous = known.get(accountId);
    return previous !== undefined && previous.redeemableBalance !== redeemableBalance;
  });
  const isStillThere = data.some(({ accountId }) => accountId === before.currentAccountId);
  const currentAccountId = changed?.accountId ?? (isStillThere ? before.currentAccountId : (data[0]?.accountId ?? ''));
  const isSame =
    currentAccountId === before.currentAccountId &&
    data.length === before.data.length &&
    data.every((record, position) => record === before.data[position]);
  return isSame ? before : { data, currentAccountId };
}

/** Whether the till has booked points. The member's code is then no longer needed. */
export function hasRisen(before: AccountBinding, after: AccountBinding): boolean {
  if (before.data.length !== after.data.length) return true;
  return after.data.some(({ accountId, redeemableBalance }) => {
    const previous = before.data.find((record) => record.accountId === accountId);
    return previous !== undefined && redeemableBalance > previous.redeemableBalance;
  });
}
