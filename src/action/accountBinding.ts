import { shallowEqual } from '#/core/utils/comparison';
import type { MediaRecord } from '#/database/records/media';

import { getAccountDataFrom, type PointAccountView, type PointMember } from './pointAccount';

/** What a screen shows of the member's accounts: a record each, and the one that the member looks at. */
export interface AccountBinding {
  /** In the accounts' order. A record stays the same object for as long as nothing in it changes. */
  data: readonly PointAccountView[];
  /** Empty without accounts. */
  currentAccountId: string;
}

export const noAccounts: AccountBinding = { data: [], currentAccountId: '' };

export const currentIndexOf = ({ data, currentAccountId }: AccountBinding): number =>
  data.findIndex(({ accountId }) => accountId === currentAccountId);

/**
 * The binding after a change of the member's record. The account whose balance has changed is the one that the member
 * wants to see, of several the last.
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

/** Whether the till has booked points, which ends the showing of a member's code. */
export function hasRisen(before: AccountBinding, after: AccountBinding): boolean {
  if (before.data.length !== after.data.length) return true;
  return after.data.some(({ accountId, redeemableBalance }) => {
    const previous = before.data.find((record) => record.accountId === accountId);
    return previous !== undefined && redeemableBalance > previous.redeemableBalance;
  });
}
