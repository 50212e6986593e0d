import { ApiService } from '#/core/api/ApiService';
import type { CreateTransactionBody, PosModeQuery } from '#/core/api/types/point';
import type { AccountIdResponse } from '#/core/api/types/registration';
import { accepted, Failure } from '#/core/failure';
import type { FavoriteStore } from '#/database/records/store';
import { R } from '#/resource/registry';
import { type AppAction, Validation } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { noteMember } from '#/store/signedInMember';
import { logFailure } from '#/store/thunk';

import { required } from '../required';
import { getAllFavouriteStoreAction } from '../stores/favouriteStores';

/** What a link, a scanned code or a screen says of a booking; links write numbers as texts. */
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
  /** Of a gift: only under the same one can a lost answer be asked for again. */
  requestId?: string;
  favoriteStores?: FavoriteStore[];
}

type FavouriteActions = readonly (AppAction | undefined)[];
export type QRTransactionResult = AccountIdResponse | FavouriteActions | undefined | null;

const toWholeNumber = (value: unknown): number => parseInt(String(value), 10);

/** The booking as the platform wants it, for all modes that are one transaction. */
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

/** Takes points back that were given too much; the code must be one of the platform's. */
async function revoke(QRKey: string, accountId: string, rewardCurrencyId: string, multiplier: unknown) {
  accepted(await ApiService.validateQRKey(QRKey, accountId));
  const amount = Math.abs(toWholeNumber(multiplier));
  return ApiService.createReward({ accountId, rewardCurrencyId, amount, transactionType: 'REVOKE' });
}

async function give(accountId: string, options: QRTransactionOptions) {
  const { giveAmount, rewardCurrencyId = '', targetAccountId = '', requestId } = options;
  const amount = Number(giveAmount);
  // A gift below nothing would take points from the other member.
  if (!Number.isInteger(amount) || amount <= 0) throw new Failure('unexpected', 'giveAmount undefined');
  return ApiService.createReward(
    { accountId, rewardCurrencyId, amount, transactionType: 'GIVE', targetAccountId },
    requestId,
  );
}

/**
 * Books what a scanned code stands for. A code that may have joined the member to a further retailer answers with the
 * actions that refresh accounts and favourites; the caller dispatches them.
 */
export async function createQRTransactionAction(
  QRKey: string,
  options: QRTransactionOptions,
  accountId: string,
  /** Of which points are taken back; no other booking needs it. */
  firstCurrencyId = '',
  sessionId?: string,
): Promise<QRTransactionResult> {
  if (options.mode === 'REVOKE') return accepted(await revoke(QRKey, accountId, firstCurrencyId, options.multiplier));
  if (options.mode === 'GIVE') return accepted(await give(accountId, options));
  const reply = accepted(await ApiService.createTransaction(transactionBody(QRKey, options, accountId)));
  if (options.mode !== 'MULTI_QR_TRANSACTION' || !sessionId) return reply;
  return getAllFavouriteStoreAction(sessionId, undefined, reply.accountId, options.favoriteStores);
}

/** Books for the member's first account, unless the options name another. */
export const createQRTransaction =
  (QRKey: string, options: QRTransactionOptions): Thunk<Promise<QRTransactionResult>> =>
  async (dispatch, getState) => {
    const isStillSignedIn = noteMember();
    try {
      const { accounts, sessionId } = getState().user;
      const first = required(accounts?.[0], Validation.ACCOUNT_NOT_FOUND);
      const [rule] = first.retailer.currencyRules ?? [];
      if (rule && !rule.currency) throw new Failure('unexpected', 'UNSPECIFIED_ERROR');
      const accountId = options.accountId || first.account.id;
      const result = await createQRTransactionAction(QRKey, options, accountId, rule?.currency?.id ?? '', sessionId);
      return Array.isArray(result) && isStillSignedIn() ? dispatch(result as FavouriteActions) : result;
    } catch (error) {
      logFailure('createQRTransaction', error);
      throw error;
    }
  };
