/*
 * Draws a sign-in button whose colours and icon follow from the provider's name. `lookOf` turns
 * the name into a look, `SocialButton` adds sizes and alignment from `R`, and `PressArea` takes
 * the press. The caller's `style` comes last, so it can override the ground colour, height and
 * padding.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import type { SocialType } from '#/resource/enums';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { PressArea } from './PressArea';

interface SocialButtonProps {
  type: SocialType;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** An edition may name a provider that has no colours and no icon here. */
function lookOf(type: string) {
  const { Colors, IconName } = R;
  // Both lookups use lower case: "LINE" finds its colours under `line` and its icon under
  // `ic_line`.
  const name = type.toLowerCase();
  const colors: { [provider: string]: { color: string; ground: string } } = {
    line: { color: Colors.lineButtonText, ground: Colors.lineButtonBackground },
    apple: { color: Colors.appleButtonText, ground: Colors.appleButtonBackground },
    facebook: { color: Colors.facebookButtonText, ground: Colors.facebookButtonBackground },
    google: { color: Colors.googleButtonText, ground: Colors.googleButtonBackground },
  };
  // The cast allows names that `IconName` lacks. They give undefined, and the button then has no
  // icon.
  const icon = (IconName as { [name: string]: string | undefined })[`ic_${name}`];
  return { icon, ...(colors[name] ?? { color: '#FFF', ground: '#000' }) };
}

/** Signs in through a provider such as LINE, in that provider's colours. */
export function SocialButton({ type, onPress, style }: SocialButtonProps) {
  const { icon, color, ground } = lookOf(type);
  const { isSmallWidth, MAX_WIDTH, ButtonHeight, loginButtonFontSize } = R.Dimens;
  // The icon is positioned absolutely and takes no room in the row, so only the left padding holds
  // the text away from it. Unless the width is small, a centred title gets 36, which is the icon's
  // offset of 16 plus its size of 20.
  const place =
    R.Layout.welcomeButtonAlign === 'center'
      ? { justifyContent: 'center' as const, paddingLeft: isSmallWidth ? 24 : 36 }
      : { justifyContent: 'flex-start' as const, paddingLeft: MAX_WIDTH <= 320 ? 36 : 48 };
  return (
    <PressArea
      testID={`btn_${type}`}
      onPress={onPress}
      style={[
        styles.button,
        place,
        { height: ButtonHeight, paddingRight: isSmallWidth ? 8 : 16, backgroundColor: ground },
        style,
      ]}
    >
      {icon && <Icon name={icon} size={20} color={color} style={[styles.icon, { left: isSmallWidth ? 8 : 16 }]} />}
      <AppText
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.text, { color, fontSize: loginButtonFontSize }]}
        text={R.I18n.t('btn_social_sign_in', { type })}
      />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: 4, flexDirection: 'row' },
  icon: { position: 'absolute' },
  text: { flexShrink: 1 },
});
