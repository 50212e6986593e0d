import { anyStatus, api } from '#/core/api/api';
import { R } from '#/resource/registry';
import { GetZipcodeAddressAction, UserRefreshCustomerDataAction } from '#/store/actionTypes';
import { memberAction, required } from '#/store/thunk';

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
