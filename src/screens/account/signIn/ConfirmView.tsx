import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { StyleSheet } from 'react-native';

import { confirmAction } from '#/action/signIn/confirm';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { EmailTextInput } from '#/uikit/fields/EmailTextInput';
import { PasswordTextInput } from '#/uikit/fields/PasswordTextInput';
import { AppText } from '#/uikit/text/AppText';

import { fieldLook, FormPage, MainButton } from './FormPage';
import { keepSocialProfile } from './keepSocialProfile';
import { LoginStatus, refusalOf, showRefusal, textOf, yesOrNo } from './refusal';
import { useSignInShell, useSubmission } from './shell';
import { useCredentials } from './useCredentials';

/** These types connect a provider's account with the member's own. The others are for a new password. */
const CONNECT_TYPES = ['NEED_CONFIRM_CONNECT_EMAIL', 'NEED_CONFIRM_PASSWORD', 'PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS'];

/**
 * Asks for the e-mail address or the password that the platform still needs for a sign-in. Also asks for the address of
 * a member who has forgotten the password.
 */
export function ConfirmView() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { params } = useRoute<RouteProp<Routes, 'Confirm'>>();
  // The platform misspells PASSWORD here. Because of that, the form asks for the address, not for a password.
  const { email: prefill = '', type = 'EMAIL_ALREADY_EXIST_NO_PASWORD' } = params ?? {};
  const { getState } = useAppStore();
  const dispatch = useAppDispatch();
  const { close } = useSignInShell();
  const { loading, submit } = useSubmission();
  const { email, password, results, check } = useCredentials();
  const asksPassword = type.includes('PASSWORD');

  const confirm = () => {
    const typed = check();
    if (!typed) return;
    // If the form asked for a password, the typed text must not appear in a message or in another field.
    const address = asksPassword ? prefill : typed.email;
    const request = () => {
      if (type === 'NEED_CONFIRM_CONNECT_EMAIL') dispatch(keepSocialProfile(getState().user, address));
      return dispatch(confirmAction(asksPassword ? typed.password : typed.email, type));
    };
    const refuse = (error: unknown) => {
      const refusal = refusalOf(error);
      const { status, message } = refusal;
      const canConfirm = status === LoginStatus.CONFIRM_AGAIN || status === LoginStatus.NEEDS_CONFIRMATION;
      // Replaces this screen, because the platform no longer needs what it asks for.
      const confirmAgain = () => navigation.replace('Confirm', { email: address, type: message });
      showRefusal(refusal, address, canConfirm ? yesOrNo(confirmAgain) : undefined);
    };
    const finish = (result: Awaited<ReturnType<typeof request>>) => {
      if (Array.isArray(result)) close();
      // The phone's back button also works while a request is running, so the member may have left.
      else if (navigation.isFocused()) navigation.dispatch(result);
    };
    void submit(request, finish, refuse);
  };

  const field = { ...fieldLook(), returnKeyType: 'send' as const, onSubmitEditing: confirm };
  return (
    <FormPage testID={R.IDs.confirmView}>
      <AppText
        style={[styles.info, { color: R.Colors.loginForm }]}
        text={CONNECT_TYPES.includes(type) ? textOf(type, prefill) : R.I18n.t('forgot_password_guide')}
      />
      {asksPassword ? (
        <PasswordTextInput ref={password} {...field} showDivider validator={results.password} />
      ) : (
        <EmailTextInput ref={email} {...field} prefill={prefill} validator={results.email} />
      )}
      <MainButton
        testID={R.IDs.confirmButton}
        title={R.I18n.t('btn_send')}
        loading={loading}
        onPress={confirm}
        style={styles.button}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  info: { fontSize: 12, lineHeight: 18, marginVertical: 16, textAlign: 'center' },
  button: { marginTop: 32 },
});
