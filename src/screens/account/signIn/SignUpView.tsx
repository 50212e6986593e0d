/*
 * Checks the typed credentials, asks the server for a new account, and closes the shell if that
 * succeeds. After a refusal, the popup can lead on to SignIn or Confirm with the address that was
 * sent. The fields, the validation and the request are handled by the same hooks as in the sign-in
 * form. The layout settings decide where the link to SignIn stands and whether the agreement is
 * shown.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { View } from 'react-native';

import { signUpByEmailAction } from '#/action/signIn/emailSignIn';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { EmailTextInput } from '#/uikit/fields/EmailTextInput';
import { PasswordTextInput } from '#/uikit/fields/PasswordTextInput';

import { Agreement } from './Agreement';
import { fieldLook, FormPage, MainButton, TextLink } from './FormPage';
import { LoginStatus, refusalOf, showRefusal, yesOrNo } from './refusal';
import { useSignInShell, useSubmission } from './shell';
import { useCredentials } from './useCredentials';

/** Creates an account with an e-mail address and a password. */
export function SignUpView() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  const { close } = useSignInShell();
  const { loading, submit } = useSubmission();
  const { email, password, results, typedEmail, check } = useCredentials();

  const signUp = () => {
    const typed = check();
    if (!typed) return;
    const refuse = (error: unknown) => {
      const refusal = refusalOf(error);
      // Runs when the member answers yes. A known address (90) opens SignIn with the address
      // filled in; an unconfirmed one (91) opens Confirm, which also gets the error code as
      // `type`.
      const goOn = () => {
        if (refusal.status === LoginStatus.EMAIL_KNOWN) navigation.navigate('SignIn', { email: typed.email });
        if (refusal.status === LoginStatus.NEEDS_CONFIRMATION)
          navigation.navigate('Confirm', { email: typed.email, type: refusal.message });
      };
      // Status 0 means that no answer came, so there is nothing to go on to and the popup has no
      // yes or no.
      showRefusal(refusal, typed.email, refusal.status ? yesOrNo(goOn) : undefined);
    };
    void submit(() => dispatch(signUpByEmailAction(typed.email, typed.password)), close, refuse);
  };

  const isSignInFirst = R.Layout.showSignInAtTopLoginView;
  // At the top the link looks like a main button; below the form it is a plain text link. The same
  // element is used in one of the two places, so its target and test ID stay equal.
  const SignInLink = isSignInFirst ? MainButton : TextLink;
  const signInLink = (
    <SignInLink
      testID={R.IDs.alreadyHaveAnAccountButton}
      title={R.I18n.t('already_have_an_account')}
      onPress={() => navigation.navigate('SignIn', { email: typedEmail() })}
    />
  );
  return (
    <FormPage testID={R.IDs.signupView}>
      {R.Layout.showPrivacyPolicyOnSignUp && <Agreement />}
      {isSignInFirst && <View style={{ marginBottom: 16 }}>{signInLink}</View>}
      <EmailTextInput
        ref={email}
        {...fieldLook()}
        validator={results.email}
        onSubmitEditing={() => password.current?.focus()}
      />
      <PasswordTextInput
        ref={password}
        {...fieldLook()}
        isValidatePassword
        showDivider
        validator={results.password}
        onSubmitEditing={signUp}
      />
      <MainButton testID={R.IDs.emailSignUpButton} title={R.I18n.t('sign_up')} loading={loading} onPress={signUp} />
      {!isSignInFirst && signInLink}
    </FormPage>
  );
}
