/*
 * Draws the fields of a postal address and can fill in the address lines from the postcode. The
 * parent owns the address: each edit goes up through onChange as a partial change, and the new
 * value comes back in the props. The lookup uses the same onChange, but only if the postcode it
 * asked for is still the current one. The fields are also chained, so that the return key moves
 * the focus from one to the next.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { anyStatus } from '#/core/api/api';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppInput, type AppInputHandle, type AppInputProps } from '#/uikit/fields/AppInput';
import { AppText } from '#/uikit/text/AppText';

import { isWholePostcode, placeLines, toPostcode, type TypedAddress } from './address';
import { StepLabel } from './OrderStep';

interface AddressFormProps {
  address: TypedAddress;
  /**
   * Receives only the fields that changed. The parent must merge them into the address it holds,
   * or the other fields are lost.
   */
  onChange: (change: Partial<TypedAddress>) => void;
}

/** Fills in the address of the postcode. Drops the answer if the member has changed the postcode meanwhile. */
function useLookUp({ address: { zipCode }, onChange }: AddressFormProps) {
  const checkConnection = useConnectionCheck();
  const [isLookingUp, setLookingUp] = useState(false);
  // Holds the postcode of the latest render. A running lookUp sees only the zipCode it started
  // with, so it needs the ref to notice a change.
  const wanted = useRef('');
  useEffect(() => {
    wanted.current = zipCode;
    return () => {
      // Also runs on unmount, so an answer that arrives after the form is gone neither changes the
      // address nor shows a message.
      wanted.current = '';
    };
  }, [zipCode]);

  const lookUp = async () => {
    Keyboard.dismiss();
    if (!checkConnection()) return;
    setLookingUp(true);
    try {
      // Lines missing from the reply become empty strings, so joining them below cannot yield the
      // text "undefined".
      const { status, prefecture = '', address = '' } = await anyStatus.getAddressByZipcode(zipCode);
      // One line is enough: status 0 with a prefecture and no address is found, while status 0
      // with neither is not.
      const isFound = status === 0 && prefecture + address !== '';
      // Compares values, not requests: if the member types another postcode and then the first one
      // again, the first answer still counts. The finally block runs on this return too and ends
      // the loading state.
      if (wanted.current !== zipCode) return;
      // For an unknown postcode, the platform answers with empty lines. They must not replace what was typed.
      if (isFound) onChange(placeLines(prefecture, address));
      else Toast.tell('register_zipcode_error');
    } catch {
      // A failure for a postcode that has been replaced is of no interest to the member and stays
      // silent.
      if (wanted.current === zipCode) Toast.tell('error_has_occurred');
    } finally {
      setLookingUp(false);
    }
  };
  return { isLookingUp, lookUp };
}

/** The fields of an address in Japan, with the recipient's name. */
export function AddressForm(props: AddressFormProps) {
  const { address, onChange } = props;
  const { isLookingUp, lookUp } = useLookUp(props);
  // One object for the whole life of the form. It maps each field name to its mounted input, so a
  // field can focus another one.
  const inputs = useRef<{ [field in keyof TypedAddress]?: AppInputHandle | null }>({}).current;
  const { primary, grey } = R.Colors;

  // Builds the props that the fields have in common. Props written after the spread win, which is
  // how the postcode field replaces onChangeText with its own formatting version.
  const field = (name: keyof TypedAddress, placeholder: LocaleKey, next?: keyof TypedAddress): AppInputProps => ({
    ref: (input) => {
      inputs[name] = input;
    },
    testID: `order_${name}`,
    placeholder: R.I18n.t(placeholder),
    value: address[name],
    onChangeText: (text) => onChange({ [name]: text }),
    returnKeyType: next ? 'next' : 'done',
    submitBehavior: next ? 'submit' : 'blurAndSubmit',
    // Looks up the next input only when the key is pressed, since a later field is not mounted yet
    // when an earlier one renders. The last field has no next one and just closes the keyboard.
    onSubmitEditing: () => next && inputs[next]?.focus(),
  });
  return (
    <View style={styles.form}>
      <View style={styles.row}>
        <AppText style={styles.mark} text="〒" />
        <AppInput
          {...field('zipCode', 'coupon_input_address_placeholder_postcode', 'addressLine1')}
          aria-label={R.I18n.t('delivery_zipcode_tab')}
          autoComplete="postal-code"
          inputMode="numeric"
          clearButtonMode="while-editing"
          onChangeText={(typed) => onChange({ zipCode: toPostcode(typed) })}
          style={styles.postcode}
        />
        <AppButton
          testID="btn_look_up_address"
          title={R.I18n.t('coupon_input_address_button')}
          disabled={!isWholePostcode(address.zipCode)}
          loading={isLookingUp}
          fillColor={primary}
          strokeColor={primary}
          textColor="white"
          disableFillColor={grey}
          disableStrokeColor={grey}
          textStyle={{ fontFamily: R.Fonts.bold }}
          onClicked={() => void lookUp()}
          style={styles.button}
        />
      </View>
      <AppInput {...field('addressLine1', 'coupon_input_address_placeholder_address1', 'addressLine2')} />
      <AppInput {...field('addressLine2', 'coupon_input_address_placeholder_address2', 'givenName')} />
      <StepLabel text={R.I18n.t('coupon_input_address_placeholder_name')} />
      <AppInput {...field('givenName', 'coupon_input_address_placeholder_name', 'phone1')} autoComplete="name" />
      <StepLabel text={R.I18n.t('coupon_input_address_placeholder_phone_label')} />
      <AppInput
        {...field('phone1', 'coupon_input_address_placeholder_phone')}
        aria-label={R.I18n.t('coupon_input_address_placeholder_phone_label')}
        autoComplete="tel"
        inputMode="numeric"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  mark: { fontSize: 20 },
  postcode: { flex: 1 },
  button: { height: 44, paddingHorizontal: 12 },
});
