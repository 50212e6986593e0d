/*
 * Shows the signature text and the app's version, with the company name as a link that opens the
 * maker's web entry. The link is a press area of its own inside the larger one, which reacts only
 * to a long press.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppInfo } from '#/core/appInfo';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import type { MenuNavigation } from './menuItem';
import { maker, openWebEntry } from './webEntry';

interface SignatureProps {
  navigation: Pick<MenuNavigation, 'navigate'>;
  style?: StyleProp<ViewStyle>;
}

/** Who made the app, and its version. Outside production, a long press opens the developers' tools. */
export function Signature({ navigation, style }: SignatureProps) {
  // Any value other than exactly 'pro' leaves the long press on. The selector follows the store,
  // so a change of the active environment takes effect without opening the menu again.
  const isProduction = useAppSelector(({ config }) => config.active === 'pro');
  const small = { color: R.Colors.signatureText, fontSize: R.Dimens.signatureFontSize };
  return (
    <Pressable
      role="none"
      focusable={false}
      onLongPress={isProduction ? undefined : () => navigation.navigate('DeveloperMode')}
      style={[styles.signature, style]}
    >
      <AppText style={small} text={R.I18n.t('signature')} />
      <View style={styles.versions}>
        <AppText style={small} text={`${AppInfo.appVersion} (${AppInfo.buildVersion}) supported by `} />
        <PressArea testID={R.IDs.supportButton} hitSlop={14} onPress={() => openWebEntry(maker(), navigation)}>
          <AppText style={[small, { color: R.Colors.companyName }]} text={R.I18n.t('company_name')} />
        </PressArea>
      </View>
    </Pressable>
  );
}

/**
 * Sets no margins or size, so the place comes from the `style` of the caller, which is applied
 * last and wins.
 */
const styles = StyleSheet.create({
  signature: { alignItems: 'center', justifyContent: 'center' },
  versions: { flexDirection: 'row' },
});
