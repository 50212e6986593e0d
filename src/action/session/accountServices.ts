import { anyStatus, api } from '#/core/api/api';
import type { FoundAccount } from '#/core/api/types/account';
import type { RegistrationField } from '#/core/api/types/registration';
import type { ApiResponse } from '#/core/api/types/response';
import { Failure, unlessRefused } from '#/core/failure';
import { R } from '#/resource/registry';
import {
  FetchTierGroupAction,
  GetZipcodeAddressAction,
  type StateAction,
  UserRefreshCustomerDataAction,
  Validation,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { memberAction } from '#/store/thunk';

import { required } from '../required';
import { avatarFieldOf } from './sessionRecords';

/** The registration form: the platform's, or one retailer's with the member's answers. */
export const getFieldsRegister = memberAction('getFieldsRegister', async ({ getState }, retailerId: string) => {
  const sessionId = required(getState().user.sessionId, Validation.UNKNOWN_SESSION);
  if (R.Constants.enablePlatformRegisterFlow) {
    const { platform } = await api.getFieldsRegisterInPlatform();
    return UserRefreshCustomerDataAction.of({ customerData: platform.registrationDefinition });
  }
  const { customer, checkedInStore, retailer } = await api.getFieldsRegister(sessionId, '', retailerId);
  return UserRefreshCustomerDataAction.of({
    customerData: customer?.data,
    checkedInStoreId: checkedInStore?.id ?? '',
    retailer,
  });
});

export const refreshCustomerInfo =
  (customerData: RegistrationField[]): Thunk<void> =>
  (dispatch) =>
    void dispatch(UserRefreshCustomerDataAction.of({ customerData }));

/** The address is undefined if the platform does not know the postcode. */
export const getAddressByZipcode = memberAction('getAddressByZipcode', async (_store, zipcode: string) => {
  const { address } = await anyStatus.getAddressByZipcode(zipcode);
  return GetZipcodeAddressAction.of({ address });
});

export const checkProcessTierChanges = (accountId: string): Promise<ApiResponse> =>
  anyStatus.checkProcessTierChanges(accountId);

/** The member's answers to the platform's own form. */
export async function getPersionInfoInPlatform(personId: string): Promise<RegistrationField[] | null> {
  const reply = await unlessRefused(api.getPersionInfoInPlatform(personId));
  return reply?.person?.registrationData ?? null;
}

/** The next refresh of the session brings the new picture. */
export const uploadAvatar = memberAction('uploadAvatar', async ({ getState }, imageURI?: string): Promise<void> => {
  const { currentAccountId, person } = getState().user;
  // Throw here: the caller would take an early return for success.
  const accountId = required(currentAccountId, Validation.ACCOUNT_NOT_FOUND);
  if (!imageURI) throw new Failure('unexpected', 'No uri avatar');
  const integrationKey = person && avatarFieldOf(person)?.integrationKey;
  await api.updateAvatar(imageURI, accountId, integrationKey);
});

/** The tier groups that new members choose from. */
export async function fetchTierGroups(retailerId: string): Promise<StateAction<'FETCH_TIER_GROUP'>> {
  return FetchTierGroupAction.of({ tierGroups: (await api.getTierGroup?.(retailerId)) ?? [] });
}

/** The same, but resolves with an empty list if the platform does not answer. */
export const getTierGroup: typeof fetchTierGroups = (retailerId) =>
  fetchTierGroups(retailerId).catch(() => FetchTierGroupAction.of({ tierGroups: [] }));

/** The staff of a store, by the key of their group. */
export async function searchAccount(
  retailerId: string,
  storeId: string,
  integrationKey: string,
): Promise<FoundAccount[] | null> {
  return (await unlessRefused(api.searchAccountStaff(retailerId, storeId, integrationKey))) ?? null;
}

/** One account, by its member number or its id. */
export async function searchAccountSimple(
  retailerId: string,
  logicalId?: string,
  accountId?: string,
): Promise<FoundAccount[] | null> {
  return (await unlessRefused(api.searchAccountSimple(retailerId, logicalId, accountId))) ?? null;
}
