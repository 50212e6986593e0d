import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';

import { Timer } from '#/core/timer';
import { checkEmail } from '#/core/utils/checks';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { AppText } from './AppText';
import { FloatingTextInput } from './FloatingTextInput';
import { Icon } from './Icon';
import { PressArea } from './PressArea';

const BUBBLE_TIME = 3000;

/** What a form field answers when it is checked. */
export interface ValidationResult {
  /** "Valid", or the key of the text that tells what is wrong. */
  msg: LocaleKey | 'Valid' | '';
  valid: boolean;
}

export interface EmailTextInputHandle {
  /** As typed: whoever sends it trims it first. */
  readonly value: string;
  validate(): ValidationResult;
}

interface EmailTextInputProps extends Pick<TextInputProps, 'returnKeyType' | 'onSubmitEditing'> {
  ref?: Ref<EmailTextInputHandle>;
  prefill?: string;
  /** The last answer of `validate`; while it is not valid the input reminds of it. */
  validator?: ValidationResult;
  loginFormColor?: string;
  loginWarningColor?: string;
  placeHolderColor?: string;
  fontFamily?: string;
}

function validateEmail(value: string): ValidationResult {
  const address = value.trim();
  if (address === '') return { msg: 'error_empty_email', valid: false };
  return checkEmail(address) ? { msg: 'Valid', valid: true } : { msg: 'error_invalid_email', valid: false };
}

/** The row in which members type their address; what is wrong with it stands in a bubble for a while. */
export function EmailTextInput(props: EmailTextInputProps) {
  const { ref, prefill = '', returnKeyType = 'next', onSubmitEditing, validator, fontFamily } = props;
  const { loginFormColor, loginWarningColor, placeHolderColor } = props;
  const [value, setValue] = useState(prefill);
  const [warning, setWarning] = useState({
    icon: false,
    bubble: false,
    key: 'error_empty_email' as LocaleKey,
  });
  // The record owns the timer. `ended` keeps the drawing that hides the bubble from showing it again.
  const reminder = useRef({ ended: false }).current;
  useImperativeHandle(ref, () => ({ value, validate: () => validateEmail(value) }), [value]);

  const showBubble = (key: LocaleKey) => {
    setWarning({ icon: true, bubble: true, key });
    const hide = () => {
      reminder.ended = true;
      setWarning((shown) => ({ ...shown, bubble: false }));
    };
    Timer.setTimeout(reminder, 'delayHidePopup', hide, BUBBLE_TIME);
  };
  useEffect(() => {
    const isPending = reminder.ended || Timer.timeoutExists(reminder, 'delayHidePopup');
    reminder.ended = false;
    if (warning.bubble || isPending || !validator || validator.valid) return;
    if (validator.msg && validator.msg !== 'Valid') showBubble(validator.msg);
  });
  useEffect(() => () => Timer.clearTimeout(reminder), [reminder]);

  return (
    <View style={[styles.row, { borderBottomColor: R.Colors.loginLine ?? R.Colors.loginForm }]}>
      <Icon name={R.IconName.ic_email} size={20} color={loginFormColor} />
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
          setWarning((shown) => ({ ...shown, icon: false, bubble: false }));
        }}
        onSubmitEditing={onSubmitEditing}
      />
      {warning.icon && (
        <PressArea
          testID={R.IDs.warningButton}
          label={R.I18n.t(warning.key)}
          hitSlop={12}
          onPress={() => showBubble(warning.key)}
        >
          <Icon name={R.IconName.ic_alert} size={20} color={loginWarningColor} />
        </PressArea>
      )}
      {warning.bubble && (
        <View
          role="alert"
          testID={R.IDs.warningPopup}
          style={[styles.bubble, { backgroundColor: loginWarningColor }]}
        >
          <AppText
            style={[styles.bubbleText, { color: R.Colors.bottomAlertText }]}
            text={R.I18n.t(warning.key)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    minHeight: 76,
    paddingVertical: 16,
  },
  // Low, so that it leaves what was typed to be read.
  bubble: {
    borderRadius: 2,
    bottom: 4,
    paddingHorizontal: 6,
    paddingVertical: 1,
    position: 'absolute',
    right: 0,
  },
  bubbleText: { fontSize: 12, lineHeight: 15 },
});
