import type { Account, AccountEntry } from '#/core/api/types/session';
import { Failure, SESSION_EXPIRED } from '#/core/failure';
import type { ValidationCode } from '#/store/actionTypes';
import type { RootState } from '#/store/slices/slices';

/** Throws if the state lacks a value that an action needs. */
export function required<Value>(value: Value | undefined | null | '', code: ValidationCode): Value {
  if (value === undefined || value === null || value === '') {
    throw new Failure(code === SESSION_EXPIRED ? 'expired' : 'unexpected', code);
  }
  return value;
}

/** Most editions have one retailer. */
export const firstRetailer = ({ store }: Pick<RootState, 'store'>) => store.retailers[0];
export const firstRetailerId = (state: Pick<RootState, 'store'>): string | undefined => firstRetailer(state)?.id;

/** The retailer that the member has selected, or the first one. */
export const selectedRetailerId = (state: Pick<RootState, 'store'>): string | undefined =>
  state.store.retailerSelected || firstRetailerId(state);

export const firstAccountId = ({ user }: Pick<RootState, 'user'>): string | undefined => user.accounts?.[0]?.account.id;

export const accountOfRetailer = (
  accounts: readonly AccountEntry[] | undefined,
  retailerId: string | undefined,
): Account | undefined => accounts?.find(({ retailer }) => retailer.id === retailerId)?.account;
