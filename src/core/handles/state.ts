import type { AccountEntry } from '#/core/api/types/session';

export interface TipValidation {
  textShort?: string;
  minimumPerTime: number;
  maximumPerTime: number;
  unit: number;
}
export interface CurrencyRule {
  currencyId: string;
  validation?: TipValidation;
}

/** The part of the application state that the core's own helpers read. */
export interface CoreState {
  user: {
    person?: { data?: readonly { integrationKey?: string; value?: string }[] } | null;
    avatarURI?: string | null;
    currenciesRules: readonly CurrencyRule[];
    accounts?: readonly AccountEntry[] | null;
  };
}

/**
 * The store adds its types here:
 *
 *   declare module '#/core/handles/state' { interface StoreTypes { state: RootState; dispatch: AppDispatch } }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface StoreTypes {}

export type AppState = StoreTypes extends { state: infer State } ? State : CoreState;
export type AppDispatch = StoreTypes extends { dispatch: infer Dispatch } ? Dispatch : (action: unknown) => unknown;
