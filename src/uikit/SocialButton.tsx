/*
 * Draws a sign-in button whose icon, colours, test ID and label all follow from the provider's
 * type. `lookOf` picks icon and colours from the edition's resources, and the component adds sizes
 * and alignment from the same source. Signing in itself is left to `onPress`.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import type { SocialType } from '#/resource/enums';
import { R } from '#/resource/registry';

import { AppText } from './AppText';
import { Icon } from './Icon';
import { PressArea } from './PressArea';

interface SocialButtonProps {
  type: SocialType;
  onPress?: () => void;
  /**
   * Applied last, so it overrides the height, padding and ground set here.
   */
  style?: StyleProp<ViewStyle>;
}

/**
 * Reads `R` at each call, so a changed edition shows at the next render. There is no default case:
 * a new type needs its own, because the caller destructures the result.
 */
function lookOf(type: SocialType) {
  const { Colors, IconName } = R;
  switch (type) {
    case 'LINE':
      return { icon: IconName.ic_line, color: Colors.lineButtonText, ground: Colors.lineButtonBackground };
    case 'Apple':
      return { icon: IconName.ic_apple, color: Colors.appleButtonText, ground: Colors.appleButtonBackground };
    case 'Facebook':
      return {
        icon: IconName.ic_facebook,
        color: Colors.facebookButtonText,
        ground: Colors.facebookButtonBackground,
      };
    case 'Google':
      return {
        icon: IconName.ic_google,
        color: Colors.googleButtonText,
        ground: Colors.googleButtonBackground,
      };
  }
}

/** Signs in through another provider, in that provider's colours. */
export function SocialButton({ type, onPress, style }: SocialButtonProps) {
  const { icon, color, ground } = lookOf(type);
  const { isSmallWidth, MAX_WIDTH, ButtonHeight, loginButtonFontSize } = R.Dimens;
  // The icon is positioned absolutely and takes no room in the row, so the left padding has to
  // keep the label clear of it. On a wide phone the icon spans 16 to 36, and a label aligned to
  // the start begins at 48.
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
      <Icon name={icon} size={20} color={color} style={[styles.icon, { left: isSmallWidth ? 8 : 16 }]} />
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
