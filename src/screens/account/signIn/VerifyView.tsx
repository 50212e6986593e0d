/*
 * Shows the guide for the e-mail line by line in a scroll view, with a picture above it and a
 * button back to SignIn below. The scroll view reports its own height and that of its content to
 * `useIsCut`. If the guide does not fit, the picture is dropped and the spacing shrinks, which
 * leaves more room for the text. The button does not go back a step: it builds a new navigation
 * history.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { MainButton } from './FormPage';

/** Whether the guide has ever been too long for its space. Members would not notice that they can scroll it. */
function useIsCut() {
  const [isCut, setCut] = useState(false);
  // The two heights arrive in separate events. `place` starts at Infinity, so a guide of 300 that
  // is reported first does not count as cut; when a place of 250 follows, 300 > 250 does. A ref is
  // enough, because the heights themselves are not drawn.
  const heights = useRef({ place: Infinity, guide: 0 }).current;
  const note = (found: Partial<typeof heights>) => {
    Object.assign(heights, found);
    // Never set back to false. Without the picture the guide may fit, and a reset would bring the
    // picture back and cut the guide again, in a loop.
    if (heights.guide > heights.place) setCut(true);
  };
  return {
    isCut,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => note({ place: nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, guide: number) => note({ guide }),
  };
}

/** Explains what to do with the e-mail for a new password. */
export function VerifyView() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { params } = useRoute<RouteProp<Routes, 'Verify'>>();
  const { LoginHeaderRatio, isRatioEqualOrSmallerThanNormal, isSmallHeight } = R.Dimens;
  const isHeaderHigh = LoginHeaderRatio >= 0.75;
  const top = isHeaderHigh && isRatioEqualOrSmallerThanNormal ? 8 : 16;
  const { isCut, ...measured } = useIsCut();

  const resetToSignIn = () => {
    Analytics.logEvent('verify_back_to_signin');
    // Welcome is left out if the app has no social buttons, as it is on the way back from SignUp.
    const routes = [
      ...(R.Enums.SOCIAL_BUTTON_INFO.length > 0 ? [{ name: 'Welcome' as const }] : []),
      { name: 'SignUp' as const },
      { name: 'SignIn' as const, params: { email: params?.email ?? '' } },
    ];
    // The last route is the visible one: index 2 of three, or 1 of two. Going back from SignIn
    // then leads to SignUp, not to this page.
    navigation.reset({ index: routes.length - 1, routes });
  };
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.loginBackground, paddingTop: top }]}>
      {!(isHeaderHigh && isSmallHeight) && !isCut && (
        <Picture
          source={R.Images.ic_big_mail}
          resizeMode="contain"
          style={isSmallHeight ? styles.smallMail : styles.mail}
        />
      )}
      <ScrollView {...measured} style={[styles.guide, { marginTop: isCut ? 0 : top }]}>
        {R.I18n.t('ACTIVE_EMAIL_GUILD')
          .split('\n')
          .map((line, index) => (
            <AppText
              key={index}
              style={[styles.line, isCut && styles.close, { color: R.Colors.loginForm }]}
              text={line}
            />
          ))}
      </ScrollView>
      <MainButton title={R.I18n.t('back_to_signin')} onPress={resetToSignIn} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: 32, paddingHorizontal: 32 },
  mail: { alignSelf: 'center', height: 88, width: 192 },
  smallMail: { alignSelf: 'center', height: 64, width: 140 },
  guide: { flex: 1, marginBottom: 16 },
  line: { fontSize: 12, lineHeight: 18, marginBottom: 8 },
  close: { marginBottom: 4 },
  button: { marginTop: 0 },
});
