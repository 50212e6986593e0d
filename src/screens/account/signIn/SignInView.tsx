/*
 * Checks the typed credentials, sends them, and then either closes the shell or explains the
 * refusal in a popup. `useCredentials` holds the field refs and validation results,
 * `useSubmission` runs the request and supplies the loading state, and `refusalOf` turns the
 * thrown error into a status and a code. The button and the submit key of the password field both
 * run `signIn`.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

import { signInByEmailAction } from '#/action/signIn/emailSignIn';
import type { PopupOption } from '#/core/handles/popup';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { EmailTextInput } from '#/uikit/fields/EmailTextInput';
import { PasswordTextInput } from '#/uikit/fields/PasswordTextInput';

import { fieldLook, FormPage, MainButton, TextLink } from './FormPage';
import { LoginStatus, type Refusal, refusalOf, showRefusal, yesOrNo } from './refusal';
import { useSignInShell, useSubmission } from './shell';
import { useCredentials } from './useCredentials';

/** Signs in with an e-mail address and a password. */
export function SignInView() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { params } = useRoute<RouteProp<Routes, 'SignIn'>>();
  const dispatch = useAppDispatch();
  const { close } = useSignInShell();
  const { loading, submit } = useSubmission();
  const { email, password, results, typedEmail, check } = useCredentials();

  // Picks the popup's buttons by status. 91 gives no and yes, where yes opens Confirm with the
  // error code as `type`; 92 gives cancel and a way to Confirm without a `type`. Other statuses
  // return undefined, so the popup can only be closed.
  const optionsFor = ({ status, message }: Refusal, typed: string): PopupOption[] | undefined => {
    if (status === LoginStatus.NEEDS_CONFIRMATION)
      return yesOrNo(() => navigation.navigate('Confirm', { email: typed, type: message }));
    if (status !== LoginStatus.WRONG_PASSWORD) return undefined;
    return [
      { text: R.I18n.t('btn_cancel'), style: 'cancel' },
      {
        text: R.I18n.t('forgot_password_action'),
        onPress: () => navigation.navigate('Confirm', { email: typed }),
      },
    ];
  };
  const signIn = () => {
    // Validates both fields and shows the results through `validator`. The trimmed values are
    // taken once, so the request, the popup and Confirm use the same address.
    const typed = check();
    if (!typed) return;
    const refuse = (error: unknown) => {
      const refusal = refusalOf(error);
      showRefusal(refusal, typed.email, optionsFor(refusal, typed.email));
    };
    // A rejected request ends in `refuse`, and `close` runs after a success.
    void submit(() => dispatch(signInByEmailAction(typed.email, typed.password)), close, refuse);
  };

  return (
    <FormPage testID={R.IDs.signinView}>
      <EmailTextInput
        ref={email}
        {...fieldLook()}
        prefill={params?.email}
        validator={results.email}
        onSubmitEditing={() => password.current?.focus()}
      />
      <PasswordTextInput
        ref={password}
        {...fieldLook()}
        showDivider
        validator={results.password}
        onSubmitEditing={signIn}
      />
      <MainButton testID={R.IDs.emailSignInButton} title={R.I18n.t('sign_in')} loading={loading} onPress={signIn} />
      <TextLink
        testID={R.IDs.forgotPasswordButton}
        title={R.I18n.t('forgot_password')}
        onPress={() => navigation.navigate('Confirm', { email: typedEmail() })}
      />
    </FormPage>
  );
}
