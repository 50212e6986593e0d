/*
 * Holds the typed password and judges it by the edition's rules. The parent reads the value and
 * calls `validate` through the ref, then hands a refusal back as `validator`, which
 * `useFieldWarning` turns into the warning that `FieldWithWarning` draws. Each change of the text
 * is judged again and passed to the same hook. For a new password, the rules appear below the
 * field, either as a coloured list or as one line with the minimum length.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';

import { type PasswordRules, validatePasswordWithRegex } from '#/core/utils/checks';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { FieldWithWarning } from './FieldWarning';
import { FloatingTextInput, type FloatingTextInputHandle } from './FloatingTextInput';
import { useFieldWarning, type ValidationResult } from './useFieldWarning';

/**
 * Used when the edition gives no minimum length, or gives 0.
 */
const SHORTEST_PASSWORD = 6;

export interface PasswordTextInputHandle {
  /** As typed. Trim it before you send it. */
  readonly value: string;
  /**
   * Only returns the result. Nothing is shown until the parent passes it back as `validator`.
   */
  validate(): ValidationResult;
  focus(): void;
}

export interface PasswordTextInputProps extends Pick<TextInputProps, 'returnKeyType' | 'onSubmitEditing'> {
  ref?: Ref<PasswordTextInputHandle>;
  /** For a new password, which must follow the edition's rules. Without it, any text is valid. */
  isValidatePassword?: boolean;
  /** The last result of `validate`. Each new result that is not valid is shown. */
  validator?: ValidationResult;
  loginFormColor?: string;
  loginWarningColor?: string;
  placeHolderColor?: string;
  fontFamily?: string;
  showDivider?: boolean;
}

/** The edition's rules. Without any, there is still a minimum length. */
function passwordRules() {
  const rules: PasswordRules | undefined = R.Constants.conditionToCheckPassword;
  // `minLength` comes after the spread so that it replaces a missing or zero length, while the
  // edition's other rules are kept. Spreading undefined adds nothing, so `{ hasUpperChar: true }`
  // becomes that rule with a length of 6.
  return { ...rules, minLength: rules?.minLength || SHORTEST_PASSWORD };
}

/**
 * Blank text is refused before the rules are looked at, so it has its own message even for a new
 * password. An existing password only has to be non-blank, because it may be older than the
 * current rules: 'a' passes there, but fails as a new one.
 */
function validatePassword(typed: string, isNew: boolean): ValidationResult {
  const password = typed.trim();
  if (password === '') return { valid: false, msg: 'error_empty_password' };
  const valid = !isNew || validatePasswordWithRegex(password, passwordRules(), R.Constants.regexForPassword);
  return { valid, msg: valid ? '' : 'error_invalid_password' };
}

/** The row in which members type their password. It stays hidden until they choose to see it. */
export function PasswordTextInput(props: PasswordTextInputProps) {
  const { ref, isValidatePassword = false, validator, returnKeyType = 'go', onSubmitEditing, fontFamily } = props;
  const { loginFormColor, loginWarningColor, placeHolderColor, showDivider = false } = props;
  const [value, setValue] = useState('');
  // The switch for this gives its place to the alert button while there is a warning. The setting
  // itself is kept meanwhile.
  const [isHidden, setIsHidden] = useState(true);
  const input = useRef<FloatingTextInputHandle>(null);
  const showsRules = isValidatePassword && R.Constants.showTextConditionPassword;
  // No bubble beside the list of rules, which says more.
  const warning = useFieldWarning(validator, !showsRules);

  // The handle captures `value`, so it is built again after each change. Without `value` in the
  // dependencies, the parent would read and validate an old text.
  useImperativeHandle(
    ref,
    () => ({
      value,
      validate: () => validatePassword(value, isValidatePassword),
      focus: () => input.current?.focus(),
    }),
    [value, isValidatePassword],
  );

  return (
    <View>
      <FieldWithWarning
        icon={R.IconName.ic_pass}
        color={loginFormColor}
        hasLine={showDivider}
        warning={warning}
        warningColor={loginWarningColor}
      >
        <FloatingTextInput
          ref={input}
          label={R.I18n.t('password')}
          placeholder={R.I18n.t('passwordValidation')}
          labelColor={placeHolderColor}
          textColor={R.Colors.loginFormText ?? loginFormColor}
          fontFamily={fontFamily}
          secureTextEntry={isHidden}
          autoComplete={isValidatePassword ? 'new-password' : 'current-password'}
          autoCapitalize="none"
          autoCorrect={false}
          underlineColorAndroid="transparent"
          returnKeyType={returnKeyType}
          testID={R.IDs.passwordTextInput}
          value={value}
          onChangeText={(text) => {
            // `value` still has the previous text during this call, so the check below must use
            // `text`.
            setValue(text);
            warning.retype(validatePassword(text, isValidatePassword));
          }}
          onSubmitEditing={onSubmitEditing}
        />
        {!warning.key && (
          <PressArea
            testID={R.IDs.showDotTextButton}
            role="switch"
            label={R.I18n.t('show_password')}
            aria-checked={!isHidden}
            hitSlop={12}
            onPress={() => setIsHidden(!isHidden)}
          >
            <Icon name={isHidden ? R.IconName.ic_eye_on : R.IconName.ic_eye_off} size={20} color={loginFormColor} />
          </PressArea>
        )}
      </FieldWithWarning>
      {showsRules && <PasswordRuleList isKept={validatePassword(value, true).valid} />}
      {isValidatePassword && !showsRules && (
        <AppText
          style={[styles.rule, { color: loginFormColor }]}
          text={R.I18n.t('password_rule', { length: passwordRules().minLength })}
        />
      )}
    </View>
  );
}

/**
 * The caller judges `value` as a new password, so an empty field counts as not kept.
 */
function PasswordRuleList({ isKept }: { isKept: boolean }) {
  const { minLength, hasNumber, hasUpperChar, hasLowerChar } = passwordRules();
  // The first entry of a pair says whether its line applies. The title always does, and so does
  // the length line, since `passwordRules` never returns a length of 0. A required digit has no
  // line of its own but shares the one for the length.
  const lines: [unknown, LocaleKey][] = [
    [true, 'alert_title_strong_password'],
    [minLength || hasNumber, 'alert_length_strong_password'],
    [hasUpperChar, 'alert_uppercase_strong_password'],
    [hasLowerChar, 'alert_lowercase_strong_password'],
  ];
  // All lines have one colour, because `isKept` judges the password as a whole and does not tell
  // which rule is broken.
  const style = {
    color: isKept ? R.Colors.textConditionPasswordValid : R.Colors.textConditionPasswordInValid,
    fontSize: R.Dimens.textConditionPasswordFontSize,
    lineHeight: R.Dimens.textConditionPasswordHeight,
  };
  return lines.map(([applies, key]) => (applies ? <AppText key={key} style={style} text={R.I18n.t(key)} /> : null));
}

const styles = StyleSheet.create({ rule: { fontSize: 12, marginTop: 8 } });
