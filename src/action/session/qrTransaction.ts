import { api } from '#/core/api/api';
import type { CreateTransactionBody, PosModeQuery } from '#/core/api/types/point';
import type { AccountIdResponse } from '#/core/api/types/registration';
import { Failure } from '#/core/failure';
import { NavigationService } from '#/core/navigation/NavigationService';
import { timeOut } from '#/core/utils/waiting';
import type { FavoriteStore } from '#/database/records/store';
import { crypto } from '#/platform/crypto';
import { R } from '#/resource/registry';
import type { AppAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { entryOf, firstAccount } from '#/store/selectors/membership';
import { noteMember } from '#/store/signedInMember';
import type { RootState } from '#/store/slices/slices';
import { logFailure, required } from '#/store/thunk';

import { confirmed } from '../bookings';
import { getAllFavouriteStoreAction } from '../stores/favouriteStores';
import { type CodeUse, pointUses, storeOfCode, visits } from './codeBookings';

/** The details of a booking, from a link, a scanned code or a screen. Links contain numbers as text. */
export interface QRTransactionOptions {
  mode?: 'TRANSACTION' | 'REDEEM' | 'REVOKE' | 'MULTI_QR_TRANSACTION' | 'GIVE' | (string & {});
  accountId?: string;
  multiplier?: string | number;
  giftId?: string;
  rewardCurrencyId?: string;
  rewardAmount?: string | number;
  personId?: string;
  giveAmount?: string | number;
  targetAccountId?: string;
  /** After a lost answer, a retry must send the same id. */
  requestId?: string;
  favoriteStores?: FavoriteStore[];
}

type FavouriteActions = readonly (AppAction | undefined)[];
export type QRTransactionResult = AccountIdResponse | FavouriteActions | undefined | null;

const toWholeNumber = (value: unknown): number => parseInt(String(value), 10);

/** The request body for all modes that create a transaction. */
function transactionBody(QRKey: string, options: QRTransactionOptions, accountId: string): CreateTransactionBody {
  const posModeForOperationType = 'QR_TRANSACTION';
  const posModeQuery: PosModeQuery[] = [{ name: 'QRKey', value: QRKey }];
  const { refreshQRKey } = R.Constants;
  switch (options.mode) {
    case 'TRANSACTION': {
      const multiplier = toWholeNumber(options.multiplier);
      return { QRKey, accountId, refreshQRKey, multiplier: Number.isNaN(multiplier) ? null : multiplier };
    }
    case 'REDEEM':
      return {
        QRKey,
        accountId,
        refreshQRKey,
        redeemAmount: options.rewardAmount as number,
        redeemCurrencyId: options.rewardCurrencyId ?? '',
        redeemGiftId: options.giftId ?? '',
      };
    case 'MULTI_QR_TRANSACTION':
      return {
        allowAccountCreation: true,
        personId: options.personId ?? '',
        posModeForOperationType,
        posModeQuery,
      };
    default:
      return { accountId, posModeForOperationType, posModeQuery };
  }
}

/**
 * Points are only taken back for a code that the platform knows. Call it before the first try: later, the code may be used
 * up, although its booking is valid.
 */
async function checkCode(QRKey: string, { mode }: QRTransactionOptions, accountId: string): Promise<void> {
  if (mode === 'REVOKE') await api.validateQRKey(QRKey, accountId);
}

/** Takes back points that were given by mistake. */
function revoke({ multiplier, requestId }: QRTransactionOptions, accountId: string, rewardCurrencyId: string) {
  const amount = Math.abs(toWholeNumber(multiplier));
  return api.createReward({ accountId, rewardCurrencyId, amount, transactionType: 'REVOKE' }, requestId);
}

async function give(accountId: string, options: QRTransactionOptions) {
  const { giveAmount, rewardCurrencyId = '', targetAccountId = '', requestId } = options;
  const amount = Number(giveAmount);
  // A negative amount would take points from the other member.
  if (!Number.isInteger(amount) || amount <= 0) throw new Failure('unexpected', 'giveAmount undefined');
  return api.createReward({ accountId, rewardCurrencyId, amount, transactionType: 'GIVE', targetAccountId }, requestId);
}

/**
 * In a chain of several retailers, a visit counts at the retailer of its store. The platform finds the member's account
 * there, or creates it.
 */
const optionsFor = ({ user }: RootState, options: QRTransactionOptions = {}): QRTransactionOptions => ({
  personId: user.person?.id,
  favoriteStores: user.favoriteStores,
  ...options,
  mode: options.mode || (R.Constants.multiRetailer ? 'MULTI_QR_TRANSACTION' : undefined),
});

async function sendTransaction(
  body: CreateTransactionBody,
  { mode, requestId, favoriteStores }: QRTransactionOptions,
  sessionId: string | undefined,
): Promise<QRTransactionResult> {
  const reply = await api.createTransaction(body, requestId);
  if (mode !== 'MULTI_QR_TRANSACTION' || !sessionId) return reply;
  return getAllFavouriteStoreAction(sessionId, undefined, reply.accountId, favoriteStores);
}

async function send(
  QRKey: string,
  options: QRTransactionOptions,
  accountId: string,
  /** The currency of points that are taken back. Other bookings do not need it. */
  firstCurrencyId = '',
  sessionId?: string,
): Promise<QRTransactionResult> {
  if (options.mode === 'REVOKE') return revoke(options, accountId, firstCurrencyId);
  if (options.mode === 'GIVE') return give(accountId, options);
  return sendTransaction(transactionBody(QRKey, options, accountId), options, sessionId);
}

/**
 * Books what a scanned code stands for. Some codes can also join the member to another retailer. For those, the result
 * is a list of actions that refresh accounts and favourites, and the caller dispatches them.
 */
export async function createQRTransactionAction(...request: Parameters<typeof send>): Promise<QRTransactionResult> {
  const [QRKey, options, accountId] = request;
  await checkCode(QRKey, options, accountId);
  return send(...request);
}

/** No member waits longer than this for the store of a code. */
const LONGEST_SEARCH = 3000;

async function meaningOf(
  kind: typeof visits | typeof pointUses,
  QRKey: string,
  options: QRTransactionOptions,
  accountId: string,
): Promise<CodeUse> {
  const { mode = '', giftId, targetAccountId, rewardAmount, giveAmount, multiplier } = options;
  const amount = Math.abs(toWholeNumber(rewardAmount ?? giveAmount ?? multiplier)) || 0;
  const item = giftId ?? targetAccountId ?? String(amount);
  const nameAt = (store = R.I18n.t('store')) =>
    R.I18n.t(kind === visits ? 'booking_visit_at' : 'booking_points_at', { store, value: amount });
  const code = crypto.hmacSha256(accountId, QRKey);
  const use = { accountId, name: nameAt(), storeId: code, code, mode, item, amount };
  // An open booking keeps its store. Otherwise, it would be made twice if the platform finds the store only once.
  const open = await kind.open(use, ['accountId', 'code', 'mode', 'item']);
  if (open) return { ...open, amount };
  const limit = timeOut(LONGEST_SEARCH);
  try {
    const store = await Promise.race([storeOfCode(QRKey), limit.promise]);
    return { ...use, name: nameAt(store?.namePublic), storeId: store?.id ?? '' };
  } catch {
    return use;
  } finally {
    limit.abort();
  }
}

/** Books a store's code or number, once or not at all. All requests of `ask` must carry the request id. */
async function bookCode<Result>(
  QRKey: string,
  options: QRTransactionOptions,
  accountId: string,
  ask: (requestId: string) => Promise<Result>,
): Promise<Result> {
  const isThere = NavigationService.watchPage();
  const kind = ['REDEEM', 'REVOKE', 'GIVE'].includes(options.mode ?? '') ? pointUses : visits;
  const use = await meaningOf(kind, QRKey, options, accountId);
  if (!(await kind.open(use))) await checkCode(QRKey, options, accountId);
  return confirmed(await kind.book(use, ask, isThere));
}

/** Books once or not at all, for the member's first account unless the options name another. */
export const createQRTransaction =
  (QRKey: string, given: QRTransactionOptions): Thunk<Promise<QRTransactionResult>> =>
  async (dispatch, getState) => {
    const isStillSignedIn = noteMember();
    try {
      const state = getState();
      const options = optionsFor(state, given);
      // A code that can join the member to a retailer means the same visit for every account.
      const isForAccount = options.mode !== 'MULTI_QR_TRANSACTION' && options.accountId;
      const entry = isForAccount ? entryOf(state, options.accountId) : firstAccount(state);
      const { account, retailer } = required(entry, 'ACCOUNT_NOT_FOUND');
      const [rule] = retailer.currencyRules ?? [];
      if (rule && !rule.currency) throw new Failure('unexpected', 'UNSPECIFIED_ERROR');
      const currencyId = rule?.currency?.id ?? '';
      const result = await bookCode(QRKey, options, account.id, (requestId) =>
        send(QRKey, { ...options, requestId }, account.id, currencyId, state.user.sessionId),
      );
      return Array.isArray(result) && isStillSignedIn() ? dispatch(result as FavouriteActions) : result;
    } catch (error) {
      logFailure('createQRTransaction', error);
      throw error;
    }
  };

/** Books a visit by the store's number. It counts as the same visit as one by the store's code. */
export const checkIn =
  (number: string): Thunk<Promise<QRTransactionResult>> =>
  async (dispatch, getState) => {
    const isStillSignedIn = noteMember();
    const state = getState();
    const { account } = required(firstAccount(state), 'ACCOUNT_NOT_FOUND');
    const options = optionsFor(state);
    const posModeQuery: PosModeQuery[] = [{ name: 'bypassCode', value: number }];
    const body = { ...transactionBody(number, options, account.id), posModeQuery };
    const result = await bookCode(number, options, account.id, (requestId) =>
      sendTransaction(body, { ...options, requestId }, state.user.sessionId),
    );
    return Array.isArray(result) && isStillSignedIn() ? dispatch(result as FavouriteActions) : result;
  };
