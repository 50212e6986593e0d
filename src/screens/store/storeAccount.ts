import type { AccountEntry } from '#/core/api/types/session';
import type { PlatformStore } from '#/core/api/types/store';
import { accountOfRetailer, retailerIdOf } from '#/store/selectors/membership';

/** The id of the member's account with the store's retailer, or '' if there is none. */
export const accountIdOfStore = (accounts: readonly AccountEntry[] | undefined, store: PlatformStore): string =>
  accountOfRetailer(accounts, retailerIdOf(store))?.id ?? '';
