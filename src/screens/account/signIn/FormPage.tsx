/*
 * Provides the shared building blocks of the sign-in forms: a scrolling page on the login
 * background, a filled button, a centred link and the look of the text fields. A form wraps its
 * fields in the page and spreads `fieldLook()` into them. The button and the link accept the same
 * props, so a screen can swap one for the other. No state is kept here: loading and presses belong
 * to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { KeyboardScrollView } from '#/uikit/page/KeyboardScrollView';
import { AppText } from '#/uikit/text/AppText';

/** The page of a sign-in form. */
export function FormPage({ testID, children }: { testID: string; children: ReactNode }) {
  return (
    <View testID={testID} style={[styles.page, { backgroundColor: R.Colors.loginBackground }]}>
      <KeyboardScrollView contentContainerStyle={styles.content}>{children}</KeyboardScrollView>
    </View>
  );
}

/**
 * `TextLink` reads `title`, `onPress` and `testID`; `loading` and `style` have no effect on it.
 */
interface ButtonProps {
  title: string;
  onPress: () => void;
  loading?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** The main button of a sign-in screen. */
export function MainButton({ title, onPress, loading, testID, style }: ButtonProps) {
  // Without a `loginButtonText`, the title takes the colour of the border.
  const { loginButton, loginForm, loginButtonText } = R.Colors;
  return (
    <AppButton
      testID={testID}
      title={title}
      loading={loading}
      fillColor={loginButton}
      strokeColor={loginForm}
      textColor={loginButtonText ?? loginForm}
      textStyle={{ fontFamily: R.Fonts.bold }}
      style={[styles.button, style]}
      onClicked={onPress}
    />
  );
}

/** A link to another screen, below the main button. */
export function TextLink({ title, onPress, testID }: ButtonProps) {
  return (
    <PressArea testID={testID} hitSlop={8} onPress={onPress} style={styles.link}>
      <AppText style={[styles.linkText, { color: R.Colors.loginForm }]} text={title} />
    </PressArea>
  );
}

/**
 * A function, so that the colours and the font are read at each render and not once at module
 * load.
 */
export const fieldLook = () => ({
  loginFormColor: R.Colors.loginForm,
  loginWarningColor: R.Colors.loginWarning,
  placeHolderColor: R.Colors.floatingLabelText,
  fontFamily: R.Fonts.regular,
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 16, paddingHorizontal: 32 },
  button: { marginTop: 16 },
  link: { alignSelf: 'center', justifyContent: 'center', marginTop: 16, minHeight: 28 },
  linkText: { fontSize: 16, textAlign: 'center' },
});
