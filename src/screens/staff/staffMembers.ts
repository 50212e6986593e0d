import { api } from '#/core/api/api';
import type { CustomerPublicField, FoundAccount } from '#/core/api/types/account';
import type { AccountEntry } from '#/core/api/types/session';
import type { PlatformStore } from '#/core/api/types/store';

type Store = Pick<PlatformStore, 'id' | 'retailerId'>;

/** A field of the staff member's profile. */
export function staffField({ customer }: FoundAccount, key: string): CustomerPublicField | undefined {
  const fields = customer?.integrationFields ?? customer?.registrationData;
  return fields?.find(({ integrationKey }) => integrationKey === key);
}

/** The member's account at the store's retailer. */
export const entryAtStore = (
  accounts: readonly AccountEntry[] | undefined,
  { retailerId }: Pick<Store, 'retailerId'>,
): AccountEntry | undefined => accounts?.find(({ retailer }) => retailer.id === retailerId);

/** The staff of a store. A member who works there is left out of their own list. */
export async function findStaff(store: Store, accounts: readonly AccountEntry[] | undefined): Promise<FoundAccount[]> {
  const staff = await api.searchAccountStaff(store.retailerId ?? '', store.id, 'STAFF');
  const ownId = entryAtStore(accounts, store)?.account.id;
  return staff.filter(({ id }) => id !== ownId);
}
