/*
 * Draws the register and cancel buttons of the form, plus the age notice where the layout asks for
 * it, and decides what leaving the form means. A press on cancel, or on the phone's back button
 * when there is no page to return to, ends in the same choice: go back, call `onCancel` at once,
 * or ask first. Two busy states keep the actions apart: the parent's `inProcess` disables
 * cancelling, and the local `isLeaving` disables registering.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Popup } from '#/core/handles/popup';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppText } from '#/uikit/text/AppText';

interface RegisterButtonsProps {
  inProcess: boolean;
  /** The member can go on without this card. Cancelling then only closes the form, as the phone's back button does. */
  hasOtherCard: boolean;
  /** If true, cancelling first asks whether the answers may be lost. */
  hasAnswers: () => boolean;
  onRegister: () => void;
  onCancel: () => Promise<void>;
}

/** The buttons at the end of the registration form. */
export function RegisterButtons(props: RegisterButtonsProps) {
  const { inProcess, hasOtherCard, hasAnswers, onRegister, onCancel } = props;
  const { Colors, Constants, Dimens, Fonts, IDs, Layout } = R;
  const { canGoBack, goBack, isFocused } = useNavigation();
  const isMounted = useIsMounted();
  const [isLeaving, setLeaving] = useState(false);
  // `isLeaving` covers the whole wait for `onCancel`, so the register button stays disabled
  // meanwhile. Leaving may also remove this form, hence the mounted check before the state changes
  // again.
  const leave = async () => {
    setLeaving(true);
    await onCancel();
    if (isMounted()) setLeaving(false);
  };
  const cancel = () => {
    // Another card alone is not enough: if the form is the only page, there is nothing to go back
    // to, and the press moves on to the checks below.
    if (hasOtherCard && canGoBack()) return goBack();
    if (!hasAnswers()) return void leave();
    Popup.show({
      title: R.I18n.t('register_leave_title'),
      message: R.I18n.t('register_leave_message'),
      options: [
        { text: R.I18n.t('register_stay'), style: 'cancel' },
        { text: R.I18n.t('register_leave'), onPress: () => void leave() },
      ],
    });
  };
  const pressBack = useEffectEvent((): boolean => {
    if (canGoBack() || !isFocused()) return false;
    // The form is the only page, so the phone's back button does what the cancel button does.
    if (!inProcess && !isLeaving) cancel();
    // Also true when a running request made it skip `cancel`, so the press counts as handled and
    // does nothing.
    return true;
  });
  // The empty list keeps one subscription for as long as the buttons are mounted. `pressBack`
  // comes from `useEffectEvent`, so that this first closure still works with the current props and
  // state.
  useEffect(() => lifecycle.onBackButton(() => pressBack()), []);
  return (
    <View style={styles.block}>
      {Layout.showAgeValidationText && (
        <AppText
          testID={IDs.ageValidation}
          style={[
            styles.notice,
            { color: Colors.ageValidationText, fontFamily: Fonts.bold, fontSize: Dimens.isSmallWidth ? 12 : 14 },
          ]}
          text={R.I18n.t('age_validation')}
        />
      )}
      <AppButton
        testID={IDs.registerButton}
        title={R.I18n.t('btn_register')}
        loading={inProcess}
        disabled={isLeaving}
        fillColor={Colors.registerButtonAcceptFill ?? Colors.loginButton}
        strokeColor={Colors.registerButtonAccept}
        textColor={Colors.registerButtonAcceptText}
        textStyle={{ fontFamily: Fonts.regisetButton }}
        onClicked={onRegister}
      />
      {!Constants.registerViaRetailer && (
        <AppButton
          testID={IDs.skipButton}
          title={R.I18n.t('btn_cancel')}
          loading={isLeaving}
          disabled={inProcess}
          fillColor="transparent"
          strokeColor="transparent"
          textColor={Colors.registerButtonSkipText ?? Colors.loginForm}
          textStyle={{ fontFamily: Fonts.regisetButton }}
          onClicked={cancel}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16, marginBottom: 32, marginTop: 16 },
  notice: { textAlign: 'center' },
});
