import { firstRetailerId } from '#/action/required';
import { getFieldsRegister } from '#/action/session/accountServices';
import type { GateOptions, RegistrationConfigs } from '#/app/gate/CheckLoginWrapper';
import { R } from '#/resource/registry';

/** Members without an account are led to the registration with the first retailer. */
export const getRegisterConfigs = (): RegistrationConfigs => ({
  message: R.I18n.t('requireLoginOnlineShopText'),
  buttonText: R.I18n.t('please_fill_information'),
  onPress({ navigator, dispatch, connected, toast, store }) {
    const retailerId = firstRetailerId({ store });
    if (!connected) toast('error_no_internet_connection');
    else if (!retailerId) toast('error_has_occurred');
    else {
      dispatch(getFieldsRegister(retailerId)).then(
        () => navigator?.navigate('Register', { retailerId }),
        () => undefined,
      );
    }
  },
});

export const shopGate: GateOptions = {
  message: 'requireLoginOnlineShopText',
  icon: 'ic_online_shop',
  registrationConfigs: getRegisterConfigs,
  admitsShopGuests: true,
};
