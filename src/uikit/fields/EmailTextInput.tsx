/*
 * Keeps a typed email address in its own state and lets the parent read and check it through a
 * handle. Each edit is stored as typed, and the result of its check goes to `warning.retype`.
 * Results that the parent got from `validate` come back through the `validator` prop. Both meet in
 * `useFieldWarning`, whose result `FieldWithWarning` takes to show around the input.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import type { TextInputProps } from 'react-native';

import { checkEmail } from '#/core/utils/checks';
import { R } from '#/resource/registry';

import { FieldWithWarning } from './FieldWarning';
import { FloatingTextInput } from './FloatingTextInput';
import { useFieldWarning, type ValidationResult } from './useFieldWarning';

export interface EmailTextInputHandle {
  /** As typed. Trim it before you send it. */
  readonly value: string;
  validate(): ValidationResult;
}

interface EmailTextInputProps extends Pick<TextInputProps, 'returnKeyType' | 'onSubmitEditing'> {
  ref?: Ref<EmailTextInputHandle>;
  /**
   * Read on the first render only. A later change does not replace what has been typed.
   */
  prefill?: string;
  /** The last result of `validate`. Each new result that is not valid is shown. */
  validator?: ValidationResult;
  loginFormColor?: string;
  loginWarningColor?: string;
  placeHolderColor?: string;
  fontFamily?: string;
}

/**
 * Blanks alone count as empty and get their own message, so that test has to come before
 * `checkEmail`.
 */
function validateEmail(value: string): ValidationResult {
  const address = value.trim();
  if (address === '') return { msg: 'error_empty_email', valid: false };
  return checkEmail(address) ? { msg: 'Valid', valid: true } : { msg: 'error_invalid_email', valid: false };
}

/** The row in which members type their email address. A bubble says for a while what is wrong with it. */
export function EmailTextInput(props: EmailTextInputProps) {
  const { ref, prefill = '', returnKeyType = 'next', onSubmitEditing, validator, fontFamily } = props;
  const { loginFormColor, loginWarningColor, placeHolderColor } = props;
  const [value, setValue] = useState(prefill);
  const warning = useFieldWarning(validator);
  // The handle holds the value of one render. Without `value` as a dependency it would go on
  // reading and checking the prefill.
  useImperativeHandle(ref, () => ({ value, validate: () => validateEmail(value) }), [value]);

  return (
    <FieldWithWarning
      icon={R.IconName.ic_email}
      color={loginFormColor}
      warning={warning}
      warningColor={loginWarningColor}
    >
      <FloatingTextInput
        label={R.I18n.t('email')}
        labelColor={placeHolderColor}
        textColor={R.Colors.loginFormText ?? loginFormColor}
        fontFamily={fontFamily}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
        underlineColorAndroid="transparent"
        returnKeyType={returnKeyType}
        testID={R.IDs.emailTextInput}
        value={value}
        onChangeText={(text) => {
          setValue(text);
          // Checks `text`, because `value` still holds the previous input until the next render.
          warning.retype(validateEmail(text));
        }}
        onSubmitEditing={onSubmitEditing}
      />
    </FieldWithWarning>
  );
}
