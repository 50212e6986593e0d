/*
 * Collects the text to engrave on the goods. Both fields pass their input through the same filter,
 * so they can be compared as plain strings. Only when they match and something remains to engrave
 * can the member go on, and the final form of the name is then stored in the shared choice for the
 * later steps.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { AppInput } from '#/uikit/fields/AppInput';
import { AppIcons } from '#/uikit/text/AppIcons';
import { AppText } from '#/uikit/text/AppText';

import { engravable, engravedName } from './engraving';
import { useOrderFlow } from './orderFlow';
import { OrderStep, StepLabel } from './OrderStep';

interface NameFieldProps {
  label: string;
  placeholder: string;
  name: string;
  onChange: (name: string) => void;
  testID: string;
}

/**
 * Typed text and tapped symbols take the same path through engravable, so neither can bring in
 * what the filter removes. A symbol is added at the end of the name, wherever the cursor is.
 */
function NameField({ label, placeholder, name, onChange, testID }: NameFieldProps) {
  const change = (typed: string) => onChange(engravable(typed));
  return (
    <View style={styles.field}>
      <StepLabel text={label} />
      <AppInput testID={testID} aria-label={label} placeholder={placeholder} value={name} onChangeText={change} />
      <AppIcons onPress={(symbol) => change(name + symbol)} />
    </View>
  );
}

/** Asks twice for the name to engrave, because it cannot be changed afterwards. */
export function CouponInputEngraveView({ navigation }: StackScreenProps<Routes, 'CouponInputEngrave'>) {
  // Passed as onBack below, where it replaces the default step back within the order.
  const { choice, cancel } = useOrderFlow();
  const [name, setName] = useState('');
  const [repeated, setRepeated] = useState('');
  const goOn = () => {
    // Stores the result of engravedName, not the raw text. The same function decides whether the
    // forward button is enabled, so an empty engraving cannot get here through it.
    choice.input = engravedName(name);
    navigation.navigate('CouponSelectDeliveryType');
  };
  return (
    <OrderStep
      backTitle={R.I18n.t('btn_cancel')}
      onBack={cancel}
      onForward={goOn}
      disabled={engravedName(name) === '' || name !== repeated}
    >
      <AppText
        role="heading"
        style={[styles.title, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]}
        text={R.I18n.t('coupon_input_name_label')}
      />
      <AppText
        style={[styles.description, { color: R.Colors.light_black }]}
        text={R.I18n.t('coupon_input_name_description')}
      />
      <NameField
        testID="engraving"
        label={R.I18n.t('coupon_input_name_guide1')}
        placeholder={R.I18n.t('coupon_input_placeholder')}
        name={name}
        onChange={setName}
      />
      <NameField
        testID="engraving_repeated"
        label={R.I18n.t('coupon_input_name_guide2')}
        placeholder={R.I18n.t('coupon_input_confirm_placeholder')}
        name={repeated}
        onChange={setRepeated}
      />
    </OrderStep>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 20, textAlign: 'center' },
  description: { fontSize: 12, lineHeight: 18 },
  field: { gap: 8 },
});
