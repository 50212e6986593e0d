import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { forgetAnsweredRequests } from '#/core/api/requestGuard';
import { getLogger } from '#/core/log/AppLogger';
import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';
import { StoreService } from '#/database/StoreService';
import { localNotifications } from '#/platform/localNotifications';

import type { ActionData } from './actionData';
import type { ActionType } from './actionTypes';
import { saveEach, saveMessages, unreadMessages } from './inboxRows';
import { updateMediaFiles } from './mediaFiles';
import { memberChanged } from './signedInMember';
import { getCouponSummaryByAccount } from './slices/couponSummary';
import { sessionOf } from './slices/leftSessions';
import type { RootState } from './slices/slices';

/** State values that only the effect knows. They overwrite what the slices made of the same action. */
type Findings = { [Key in keyof RootState]?: Partial<RootState[Key]> };
type Effect<Type extends ActionType> = (data: ActionData[Type], after: RootState, before: RootState) => Findings | void;

/** For rows that the next fetch brings back, or whose loss must not prevent the state change. */
function attempt(work: () => void): void {
  try {
    work();
  } catch (error) {
    getLogger().warn('A row could not be saved', error);
  }
}

function clearNotifications(): void {
  const cleared = Promise.all([localNotifications.setBadge(0), localNotifications.dismissAll()]);
  cleared.catch((error: unknown) => getLogger().warn('Notifications could not be removed', error));
}

/** The platform refuses every use of these coupons, so the list and the badge go on without them. */
function forgetCoupons(endedIds: ReadonlySet<string>, { user }: RootState): Findings {
  attempt(() => LocalDatabase.remove('CouponClaims', ({ accountId }) => endedIds.has(accountId)));
  const left = user.couponSummaryByAccount.filter(([accountId]) => !endedIds.has(accountId));
  const { total, summary } = getCouponSummaryByAccount(undefined, left);
  return { user: { couponSummaryByAccount: summary, numOfUnopenedCoupon: total } };
}

/** Synchronous: the rows are saved when the call returns. */
function followAccounts(after: RootState, before: RootState): Findings | void {
  const { accounts } = after.user;
  if (!accounts || accounts === before.user.accounts) return;
  const retailers = accounts.flatMap(({ retailer }) => (retailer ? { ...retailer, type: 'RETAILER' } : []));
  const stores = accounts.flatMap(({ checkedInStore, retailer }) =>
    checkedInStore ? { ...checkedInStore, type: 'STORE', retailerId: retailer?.id } : [],
  );
  const saving = [StoreService.updateRetailers(retailers), StoreService.updateStores(stores)];
  // The service logs its own failures.
  for (const each of saving) each.catch(() => undefined);

  const endedIds = new Set(before.user.accounts?.map(({ account }) => account.id));
  for (const { account } of accounts) endedIds.delete(account.id);
  return endedIds.size > 0 ? forgetCoupons(endedIds, after) : undefined;
}

/**
 * Everything that actions do outside the state. An effect runs after the slices have computed their next values and
 * before anybody sees them. If an effect throws, the action is undone: the state stays as it was.
 */
export const effects: { readonly [Type in ActionType]?: Effect<Type> } = {
  // Sign-in and sign-out
  LOGGED_IN(_data, after, before) {
    memberChanged();
    return followAccounts(after, before);
  },
  FINISH_REGISTRATION: (_data, after, before) => followAccounts(after, before),
  FINISH_ADD_ACCOUNT: (_data, after, before) => followAccounts(after, before),
  REFRESH_ACCOUNT: (_data, after, before) => followAccounts(after, before),
  LOGGED_OUT({ succeed }, { leftSessions }, { user }) {
    memberChanged();
    AuthenticationHolder.authentication = undefined;
    forgetAnsweredRequests();
    clearNotifications();
    // All rows, including stores and media: the next store list brings those back.
    attempt(() => LocalDatabase.removeAll());
    const session = succeed ? undefined : sessionOf(user);
    return session && { leftSessions: { waiting: [...leftSessions.waiting, session] } };
  },

  // Messages
  FETCH_MESSAGES: (data, _after, { inbox }) => ({
    inbox: { lastFetchInboxTime: saveMessages(data, inbox.lastFetchInboxTime), ...unreadMessages() },
  }),
  UPDATE_MESSAGE({ message, searchContent }) {
    if (message) saveEach([searchContent ? { ...message, searchContent } : message], Database.updateMessage);
    return { inbox: unreadMessages() };
  },
  UPDATE_STATUS_MESSAGES({ messages }) {
    saveEach(messages ?? [], Database.updateMessage);
    return { inbox: unreadMessages() };
  },
  ACTION_ON_MESSAGE({ id, perform }) {
    const mark = { READ: { readMarkLocal: true }, DELETE: { deletedLocal: true } }[perform];
    if (mark && LocalDatabase.find('Message', id)) attempt(() => LocalDatabase.save('Message', { id, ...mark }));
    return { inbox: unreadMessages() };
  },
  ACTION_ON_ALL_MESSAGES() {
    attempt(() =>
      LocalDatabase.write(() => {
        const unread = LocalDatabase.rows('Message', (row) => !row.readMark || !row.readMarkLocal);
        for (const { id } of unread.read()) LocalDatabase.save('Message', { id, readMark: true, readMarkLocal: true });
      }),
    );
    return { inbox: unreadMessages() };
  },

  // Coupons and points: if the list cannot be saved, the fetch fails
  FETCH_COUPONS: ({ data = [] }) => ({ user: { couponSaveDate: Database.saveCoupons(data).saveDate } }),
  FETCH_COUPONS_HISTORY: ({ data = [] }) => ({
    user: { couponHistorySaveDate: Database.saveCouponHistory(data).saveDate },
  }),
  FETCH_HISTORY({ accountId }, { user: { pointHistory } }) {
    if (pointHistory) Database.savePointHistory(accountId, pointHistory);
  },

  // Stores and their pictures
  FETCH_STORE_LIST({ retailers, stores }) {
    if (!retailers || !stores) return;
    attempt(() =>
      LocalDatabase.write(() => {
        for (const record of [...retailers, ...stores]) LocalDatabase.save('Store', record);
      }),
    );
  },
  SAVE_RETAILER_MEDIA: updateMediaFiles,
};
