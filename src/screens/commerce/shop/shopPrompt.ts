/*
 * Sets what visitors see in place of the shop while the gate holds them back, and how they get to
 * the registration.
 */
import { getFieldsRegister } from '#/action/session/registrationForm';
import type { GateOptions, RegistrationConfigs } from '#/app/gate/CheckLoginWrapper';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import { firstRetailerId } from '#/store/selectors/membership';

/** Members without an account are led to the registration with the first retailer. */
export const getRegisterConfigs = (): RegistrationConfigs => ({
  message: R.I18n.t('requireLoginOnlineShopText'),
  buttonText: R.I18n.t('please_fill_information'),
  onPress({ navigator, dispatch, connected, store }) {
    const retailerId = firstRetailerId({ store });
    if (!connected) Toast.tell('error_no_internet_connection');
    else if (!retailerId) Toast.tell('error_has_occurred');
    else {
      // The form's fields are loaded before the page opens. If that fails, a toast appears and the
      // member stays here.
      dispatch(getFieldsRegister(retailerId)).then(
        () => navigator?.navigate('Register', { retailerId }),
        Toast.tellFailure,
      );
    }
  },
});

/**
 * `getRegisterConfigs` is passed uncalled, so its texts are looked up when the gate needs them and
 * not on import.
 */
export const shopGate: GateOptions = {
  message: 'requireLoginOnlineShopText',
  icon: 'ic_online_shop',
  registrationConfigs: getRegisterConfigs,
  admitsShopGuests: true,
};
