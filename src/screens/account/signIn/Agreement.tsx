import { StyleSheet, View } from 'react-native';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';

import { useSignInShell } from './shell';

/** How far the area for touches reaches below a link's text. */
const REACH = 26;

const textStyle = () => ({
  color: R.Colors.welcomText,
  fontFamily: R.Fonts.regular,
  fontSize: R.Dimens.welcomeFontSize,
  lineHeight: R.Dimens.welcomeLineHeight,
});

/** Says that members who go on agree to the policies, with links to these. */
export function Agreement({ isWelcome = false }: { isWelcome?: boolean }) {
  const { rootNavigation } = useSignInShell();
  const { PRIVACY_URL, POLICY_URL } = ConfigLoader.activeEnv() ?? {};

  const link = (key: LocaleKey, url: string | undefined) => () => (
    <PressArea
      role="link"
      onPress={() => rootNavigation.navigate('WebPage', { url, useTopBar: true, topBarTitle: R.I18n.t(key) })}
      style={styles.link}
    >
      <View style={[styles.underlined, { borderBottomColor: R.Colors.welcomText }]}>
        <AppText style={[textStyle(), { fontFamily: R.Fonts.bold }]} text={R.I18n.t(key)} />
      </View>
    </PressArea>
  );
  const introduction = isWelcome ? R.I18n.lookup('introduce_login') : undefined;
  return (
    <View style={styles.block}>
      <I18nText
        text="privacy_and_policy_confirm"
        opts={{
          privacy: link('privacy_policy_confirm', PRIVACY_URL),
          policy: link('term_of_service_confirm', POLICY_URL),
        }}
        textStyle={textStyle()}
        containerStyle={[styles.row, !isWelcome && styles.apart]}
      />
      <AppText style={[styles.line, textStyle()]} text={R.I18n.t('agree_privacy_policy_and_term')} />
      {Boolean(introduction) && <AppText style={[styles.line, textStyle()]} text={introduction} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  // The area for touches covers the lines below the links. Without this, they would take those touches.
  row: { justifyContent: 'center', zIndex: 1 },
  apart: { marginTop: 16 },
  line: { textAlign: 'center' },
  // Only downwards: above the links the page ends, and between them is a word that must not open either.
  link: { marginBottom: -REACH, paddingBottom: REACH },
  underlined: { borderBottomWidth: 1 },
});
