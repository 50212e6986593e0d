/*
 * Lists registration answers in a white block, one FieldView per field, and hands each the colours
 * of the settings and the login form.
 */
import { StyleSheet, View } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { R } from '#/resource/registry';
import { FieldView } from '#/uikit/fields/FieldView';

/** Answers of the registration form, read-only. */
export function FieldLines({ fields }: { fields: readonly RegistrationField[] }) {
  // Without answers, the block would still take up its margin of 32 above, so nothing at all is
  // drawn.
  if (fields.length === 0) return null;
  const { settingItemTitleText, settingItemText, sectionDivider, loginWarning } = R.Colors;
  return (
    <View style={styles.block}>
      {fields.map((field, index) => (
        <FieldView
          key={field.id}
          id={field.id}
          value={field}
          isLastItem={index === fields.length - 1}
          iconColor={settingItemTitleText}
          placeHolderColor={settingItemTitleText}
          textColor={settingItemText}
          separateLineColor={sectionDivider}
          warningColor={loginWarning}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ block: { backgroundColor: 'white', marginTop: 32, paddingHorizontal: 16 } });
