import type { RegistrationField } from '#/core/api/types/registration';
import type { AccountEntry, Person } from '#/core/api/types/session';
import { R } from '#/resource/registry';

/** The store of the last check-in that led to a purchase; empty when there is none. */
export function lastCheckedInStoreOf(accounts: readonly AccountEntry[]): string {
  const store = accounts[0]?.checkedInStore;
  return store?.lastPurchase ? store.id : '';
}

/** The registration answer that holds the media id of the member's picture. */
export function avatarFieldOf(person: Person | undefined): RegistrationField | undefined {
  return (
    person?.data?.find(({ behavior }) => behavior === 'AVATAR') ??
    person?.data?.find(({ integrationKey }) => integrationKey === R.Constants.subscriptionPicKey)
  );
}
