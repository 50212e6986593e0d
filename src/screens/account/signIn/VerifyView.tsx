import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/AppText';

import { MainButton } from './FormPage';

/** Tells what to do with the mail for a new password. */
export function VerifyView() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { params } = useRoute<RouteProp<Routes, 'Verify'>>();
  const { LoginHeaderRatio, isRatioEqualOrSmallerThanNormal, isSmallHeight } = R.Dimens;
  const isHeaderHigh = LoginHeaderRatio >= 0.75;
  const top = isHeaderHigh && isRatioEqualOrSmallerThanNormal ? 8 : 16;

  const resetToSignIn = () => {
    Analytics.logEvent('verify_back_to_signin');
    const routes = [
      ...(R.Enums.SOCIAL_BUTTON_INFO.length > 0 ? [{ name: 'Welcome' as const }] : []),
      { name: 'SignUp' as const },
      { name: 'SignIn' as const, params: { email: params?.email ?? '' } },
    ];
    navigation.reset({ index: routes.length - 1, routes });
  };
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.loginBackground, paddingTop: top }]}>
      {!(isHeaderHigh && isSmallHeight) && (
        <Picture
          source={R.Images.ic_big_mail}
          resizeMode="contain"
          style={isSmallHeight ? styles.smallMail : styles.mail}
        />
      )}
      <ScrollView style={[styles.guide, { marginTop: top }]}>
        {R.I18n.t('ACTIVE_EMAIL_GUILD')
          .split('\n')
          .map((line, index) => (
            <AppText key={index} style={[styles.line, { color: R.Colors.loginForm }]} text={line} />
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
  button: { marginTop: 0 },
});
