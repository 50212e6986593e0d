/*
 * Draws the button that switches between scanning and showing a code. The caller names an icon and
 * gives texts and colours, while the shape, the bold font and the background are the same for
 * every use.
 */
import { StyleSheet } from 'react-native';

import type { IconName } from '#/resource/iconNames';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { Icon } from '#/uikit/text/Icon';

interface CodeButtonProps {
  /**
   * The name of an icon, not its glyph. The glyph is looked up in R when the button is drawn.
   */
  icon: keyof typeof IconName;
  title: string;
  color?: string;
  fontSize?: number;
  disabled?: boolean;
  onPress: () => void;
  testID: string;
}

/** A button that leads from the camera to the member's own code, or back. */
export function CodeButton({ icon, title, color, fontSize, disabled, onPress, testID }: CodeButtonProps) {
  const { pointViewIDButtonBackground, pointViewQRButtonBackground } = R.Colors;
  // If the icon font lacks this glyph, ic_qr_code is drawn instead.
  const glyph = R.IconName[icon];
  return (
    <ColoredButton
      testID={testID}
      icon={Icon.hasIcon(glyph) ? glyph : R.IconName.ic_qr_code}
      iconSize={20}
      iconColor={color}
      title={title}
      titleColor={color}
      fontSize={fontSize}
      boldStyle={{ fontFamily: R.Fonts.bold }}
      backgroundColor={pointViewIDButtonBackground ?? pointViewQRButtonBackground}
      disabled={disabled}
      onClicked={onPress}
      style={styles.button}
    />
  );
}

const styles = StyleSheet.create({ button: { marginBottom: 32 } });
