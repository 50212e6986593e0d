/*
 * Offers the social providers and the way to the e-mail forms. A press on a provider's button runs
 * `signIn` of `useSocialSignIn`, which dispatches the provider's sign-in through `useSubmission`
 * and closes the shell if it succeeds. A failure passes through `refusalOf` and `keyOf` to a
 * popup, which may offer to confirm the address; in that case the profile is stored before Confirm
 * opens. The rest is layout: spacing and button heights follow the screen's proportions, and the
 * custom look replaces the plain top with a greeting.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { socialAuthAction } from '#/action/signIn/socialSignIn';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { SIGN_IN_CANCELLED } from '#/platform/signIn.types';
import type { SignInProviders } from '#/platform/signIn.types';
import type { SocialType } from '#/resource/enums';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { SocialButton } from '#/uikit/buttons/SocialButton';
import { KeyboardScrollView } from '#/uikit/page/KeyboardScrollView';
import { PageTitle } from '#/uikit/page/PageTitle';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { Agreement } from './Agreement';
import { keepSocialProfile } from './keepSocialProfile';
import { type Refusal, refusalOf, showRefusal, yesOrNo } from './refusal';
import { useSignInShell, useSubmission } from './shell';

/**
 * The Record type makes the compiler ask for an entry here when a `SocialType` is added.
 */
const providerNames: Record<SocialType, keyof SignInProviders> = {
  LINE: 'line',
  Apple: 'apple',
  Facebook: 'facebook',
  Google: 'google',
};

/**
 * Used for the icon's size and for the padding that keeps a centred title clear of it, so the two
 * change together.
 */
const ICON = 20;

/** The locale key of the message for a provider's sign-in that failed. */
function keyOf({ message, code }: Refusal): string {
  // This code is tested first, so the message that comes with it is not shown. Other messages pass
  // through unchanged unless they contain one of the two offline markers; `textOf` later replaces
  // those that are no locale key.
  if (code === 'FacebookSDK') return 'UNSPECIFIED_ERROR';
  const isOffline = message.includes('Code=-1009') || message.includes('NETWORK_ERROR');
  return isOffline ? 'error_no_internet_connection' : message;
}

function useSocialSignIn() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  const { close } = useSignInShell();
  // With false, the request starts without the pause and is not repeated.
  const { loading, submit } = useSubmission(false);
  // Keeps its value after the request has ended, so it is handed out as `busyProvider` only while
  // loading.
  const [provider, setProvider] = useState<SocialType>();

  // Without a request, the address is empty and the profile's fields are undefined. The profile is
  // stored first, so that it is there when Confirm opens.
  const goToConfirm = ({ request = {} }: Refusal, type: string) => {
    const email = request.providerEmail ?? '';
    dispatch(keepSocialProfile(request, email));
    navigation.navigate('Confirm', { email, type });
  };
  const refuse = (error: unknown) => {
    const refusal = refusalOf(error);
    // The member closed the provider's page themselves, so no popup follows. `submit` has already
    // ended the loading state by now.
    if (refusal.message === SIGN_IN_CANCELLED) return;
    const key = keyOf(refusal);
    // Confirming needs the request that comes with an error object. An error thrown as a plain
    // string has none, so its popup gets no options, whatever its key.
    const canConfirm =
      typeof error === 'object' && (key.includes('CONFIRM') || key === 'EMAIL_ALREADY_EXIST_NO_PASWORD');
    const options = canConfirm ? yesOrNo(() => goToConfirm(refusal, key)) : undefined;
    // Passes on the key from `keyOf`, not the original message, so an offline failure gets the
    // offline text.
    showRefusal({ message: key }, refusal.request?.providerEmail, options);
  };
  return {
    busyProvider: loading ? provider : undefined,
    signIn(type: SocialType) {
      setProvider(type);
      void submit(() => dispatch(socialAuthAction(providerNames[type])), close, refuse);
    },
  };
}

/** Whether the buttons need less space between them to fit on the screen. */
function isCompact(): boolean {
  const { LoginHeaderRatio, isRatioEqualOrSmallerThanNormal, isLongDevice } = R.Dimens;
  // Below a ratio of 0.75 the flag for normal or smaller ratios decides; from 0.75 on, all but
  // long devices are compact. Compact means gaps of 12 and 8 instead of 24 and 16.
  return LoginHeaderRatio < 0.75 ? isRatioEqualOrSmallerThanNormal : !isLongDevice;
}

/** The first sign-in screen: members choose a provider or their e-mail address. */
export function WelcomeView() {
  const compact = isCompact();
  // The greeting contains its own agreement, so the page adds one only without the greeting.
  // Likewise, either the greeting or the empty `free` view takes the spare height.
  const isCustom = R.Constants.useCustomWelcomeView;
  return (
    <View testID={R.IDs.welcomeView} style={[styles.page, { backgroundColor: R.Colors.loginBackground }]}>
      <KeyboardScrollView contentContainerStyle={[styles.content, { gap: compact ? 12 : 24 }]}>
        {isCustom && <Greeting />}
        {!isCustom && R.Layout.showPrivacyPolicyOnWelcome && <Agreement isWelcome />}
        <SocialButtons gap={compact ? 8 : 16} />
        {!isCustom && <View style={styles.free} />}
        {!R.Constants.disableSignUpByEmail && <StartWithEmail />}
      </KeyboardScrollView>
    </View>
  );
}

function Greeting() {
  const { welcomeFontSize: fontSize, welcomeLineHeight: lineHeight, StatusBarHeight } = R.Dimens;
  const text = { color: R.Colors.welcomText, fontSize, lineHeight };
  const title = R.I18n.t('sandwichRequireLoginTitle_01');
  return (
    <View style={[styles.greeting, { paddingTop: StatusBarHeight }]}>
      <PageTitle title={title}>
        <AppText style={[styles.centred, text, { fontFamily: R.Fonts.bold }]} text={title} />
      </PageTitle>
      <AppText style={[styles.centred, text]} text={R.I18n.t('sandwichRequireLoginContent_01')} />
      {R.Layout.showPrivacyPolicyOnWelcome && <Agreement isWelcome />}
    </View>
  );
}

function SocialButtons({ gap }: { gap: number }) {
  const { busyProvider, signIn } = useSocialSignIn();
  const { APPLE } = R.Enums.SOCIAL_TYPES;
  // Filtered before the count below: with Apple hidden, four configured providers are three
  // buttons and keep their full height.
  const types = R.Enums.SOCIAL_BUTTON_INFO.filter((type) => type !== APPLE || R.Constants.showAppleLogin);
  const { LoginHeaderRatio, isRatioEqualOrSmallerThanNormal } = R.Dimens;
  // Four buttons at a ratio of 0.6 shrink from 44 to 32 if the flag is set too. A ratio of exactly
  // 0.5625 does not count as crowded.
  const isCrowded = types.length > 3 && LoginHeaderRatio > 0.5625 && isRatioEqualOrSmallerThanNormal;
  return (
    <View style={{ gap }}>
      {types.map((type) => (
        <View key={type}>
          <SocialButton type={type} onPress={() => signIn(type)} style={{ height: isCrowded ? 32 : 44 }} />
          {type === busyProvider && <ActivityIndicator aria-hidden color="white" style={styles.busy} />}
        </View>
      ))}
    </View>
  );
}

function StartWithEmail() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { Colors, IconName, Dimens } = R;
  // The text and the icon share this colour. The first one that is defined wins, from the special
  // e-mail colour to the general form colour.
  const color = Colors.loginWithEmailText ?? Colors.loginButtonText ?? Colors.loginForm;
  const isCentred = R.Layout.welcomeButtonAlign === 'center';
  // The icon is positioned absolutely at this distance and takes no room in the row, so the
  // padding must make it. With an edge of 16, a centred title gets 16 + 20 = 36 on the left;
  // otherwise the title starts at 48.
  const edge = Dimens.isSmallWidth ? 8 : 16;
  return (
    <View style={styles.email}>
      {!R.Constants.useCustomWelcomeView && (
        <AppText
          style={[styles.centred, styles.caption, { color: Colors.welcomText }]}
          text={R.I18n.t('title_dont_have_social_account')}
        />
      )}
      <PressArea
        testID={R.IDs.startWithEmailButton}
        onPress={() => navigation.navigate('SignUp')}
        style={[
          styles.emailButton,
          {
            minHeight: Dimens.ButtonHeight,
            backgroundColor: Colors.loginWithEmailButton ?? Colors.loginButton,
            borderColor: Colors.loginWithEmailBorder ?? Colors.loginWithEmailButton ?? Colors.loginForm,
            justifyContent: isCentred ? 'center' : 'flex-start',
            paddingLeft: isCentred ? edge + ICON : 48,
            paddingRight: edge,
          },
        ]}
      >
        <Icon
          name={Icon.hasIcon(IconName.ic_email_start) ? IconName.ic_email_start : IconName.ic_email}
          size={ICON}
          color={color}
          style={[styles.emailIcon, { left: edge }]}
        />
        <AppText
          style={[styles.emailTitle, { color, fontFamily: R.Fonts.bold, fontSize: Dimens.loginButtonFontSize }]}
          text={R.I18n.t('btn_email_sign_up')}
        />
      </PressArea>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 16, paddingHorizontal: 32 },
  free: { flexGrow: 1 },
  greeting: { flexGrow: 1, gap: 16, justifyContent: 'center' },
  centred: { textAlign: 'center' },
  busy: { bottom: 0, position: 'absolute', right: 16, top: 0 },
  email: { gap: 8 },
  caption: { fontSize: 12 },
  emailButton: {
    alignItems: 'center',
    borderRadius: 4,
    borderWidth: 1,
    flexDirection: 'row',
    paddingVertical: 4,
  },
  emailTitle: { flexShrink: 1, textAlign: 'center' },
  emailIcon: { position: 'absolute' },
});
