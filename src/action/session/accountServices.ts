import { anyStatus, api } from '#/core/api/api';
import type { FoundAccount } from '#/core/api/types/account';
import type { ApiResponse } from '#/core/api/types/response';
import { Failure, unlessRefused } from '#/core/failure';
import { R } from '#/resource/registry';
import {
  FetchTierGroupAction,
  GetZipcodeAddressAction,
  type StateAction,
  UserRefreshCustomerDataAction,
} from '#/store/actionTypes';
import { currentAccountId } from '#/store/selectors/membership';
import { memberAction, required } from '#/store/thunk';

import { avatarFieldOf } from './sessionRecords';

/** The registration form: the platform's, or one retailer's with the member's answers. */
export const getFieldsRegister = memberAction('getFieldsRegister', async ({ getState }, retailerId: string) => {
  const sessionId = required(getState().user.sessionId, 'UNKNOWN_SESSION');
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

/** The address is undefined if the platform does not know the postcode. */
export const getAddressByZipcode = memberAction('getAddressByZipcode', async (_store, zipcode: string) => {
  const { address } = await anyStatus.getAddressByZipcode(zipcode);
  return GetZipcodeAddressAction.of({ address });
});

export const checkProcessTierChanges = (accountId: string): Promise<ApiResponse> =>
  anyStatus.checkProcessTierChanges(accountId);

/** The next refresh of the session brings the new picture. */
export const uploadAvatar = memberAction('uploadAvatar', async ({ getState }, imageURI?: string): Promise<void> => {
  // Throw here: the caller would take an early return for success.
  const accountId = required(currentAccountId(getState()), 'ACCOUNT_NOT_FOUND');
  if (!imageURI) throw new Failure('unexpected', 'No uri avatar');
  const { person } = getState().user;
  const integrationKey = person && avatarFieldOf(person)?.integrationKey;
  await api.updateAvatar(imageURI, accountId, integrationKey);
});

/** The tier groups that new members choose from. */
export async function getTierGroupOrThrow(retailerId: string): Promise<StateAction<'FETCH_TIER_GROUP'>> {
  return FetchTierGroupAction.of({ tierGroups: (await api.getTierGroup?.(retailerId)) ?? [] });
}

/** The same, but resolves with an empty list if the platform does not answer. */
export const getTierGroup: typeof getTierGroupOrThrow = (retailerId) =>
  getTierGroupOrThrow(retailerId).catch(() => FetchTierGroupAction.of({ tierGroups: [] }));

/** One account, by its member number or its id. */
export async function searchAccountSimple(
  retailerId: string,
  logicalId?: string,
  accountId?: string,
): Promise<FoundAccount[] | null> {
  return (await unlessRefused(api.searchAccountSimple(retailerId, logicalId, accountId))) ?? null;
}
