import { api } from '#/core/api/api';
import type { PointHistoryEntry } from '#/core/api/types/point';
import type { PlatformStore } from '#/core/api/types/store';
import { askUntilKnown } from '#/core/askUntilKnown';
import { startOfMinute } from '#/core/bookings/bookings';
import type { Booked } from '#/core/bookings/notes';
import { Failure, unlessRefused } from '#/core/failure';
import { readJapanTime } from '#/core/utils/dates';
import type { StoreAccess } from '#/store/thunk';

import { bookings, bookingTexts, useTexts } from '../bookings';

/**
 * What a store's code is used for. Its store tells two uses apart, not the code, because tills show a new one after each
 * booking. A lost visit at one store must not count as a visit at the next.
 */
export interface CodeUse extends Booked {
  /** Empty if the platform does not know the code. If it could not be asked, `code` stands for the store. */
  storeId: string;
  /** A digest, because codes are secrets. */
  code: string;
  mode: string;
  /** The gift, or the number of points or visits that a link names. */
  item: string;
}

/** The store of each code. The app asks only once, because the platform may no longer know the store of a used code. */
const stores = new Map<string, Promise<PlatformStore | undefined>>();

/** The store that a code belongs to, if the platform says so. Throws if it cannot be asked. */
export function storeOfCode(code: string): Promise<PlatformStore | undefined> {
  const known = stores.get(code);
  const search = api.searchStore;
  if (known || !search) return known ?? Promise.resolve(undefined);
  const store = askUntilKnown(async () => (await unlessRefused(search(code)))?.[0], false).then((answer) => {
    if (answer.kind === 'done') return answer.result;
    throw answer.error;
  });
  stores.set(code, store);
  const forget = () => stores.delete(code);
  void store.then((found) => found ?? forget(), forget);
  return store;
}

/** The account's point movements since a time. Throws if the history cannot tell, because an entry has no time. */
export async function movesSince(since: number, accountId: string) {
  const history = await api.fetchHistory(accountId, true);
  return history.filter(({ date }) => {
    const time = date.includes(':') ? readJapanTime(date).getTime() : NaN;
    if (Number.isNaN(time)) throw new Failure('unexpected', 'A date cannot be read');
    return time >= startOfMinute(since);
  });
}

/** Visits, and links that give points. */
export const visits = bookings.of<CodeUse>({
  name: 'visit',
  key: ['accountId', 'storeId', 'item'],
  texts: {
    ...bookingTexts,
    booked: 'visit_booked',
    refused: 'visit_refused',
    question: 'visit_question',
    again: 'visit_again',
  },
  async find({ getState }: StoreAccess, { what: { storeId, code }, since }, earlier) {
    // Search all accounts: the visit may have created one at the store's retailer.
    const accounts = getState().user.accounts ?? [];
    const moves = (await Promise.all(accounts.map(({ account }) => movesSince(since, account.id)))).flat();
    const isPayment = (id: string) => moves.some(({ transaction: t }) => t?.id === id && t.paymentAmount);
    const found = moves.flatMap(({ transactionType, transaction: t }) => {
      const isThere = !storeId || storeId === code || t?.store?.id === storeId;
      return transactionType === 'EARN' && t && isThere && !isPayment(t.id) ? t.id : [];
    });
    return new Set(found).size > earlier;
  },
});

/** Gifts, and links that take points. */
export const pointUses = bookings.of<CodeUse>({
  name: 'points',
  key: ['accountId', 'storeId', 'mode', 'item'],
  texts: { ...useTexts, stuck: 'point_use_stuck', lost: 'point_use_lost', question: 'point_use_question' },
  async find(_access, { what: { accountId, mode, amount }, since }, earlier) {
    const moves = await movesSince(since, accountId);
    const isSame = ({ transactionType, lossAmount = 0 }: PointHistoryEntry) =>
      transactionType === mode && Math.abs(lossAmount) === amount;
    return moves.filter(isSame).length > earlier;
  },
});
