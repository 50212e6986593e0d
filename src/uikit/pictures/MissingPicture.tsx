/*
 * Stacks an optional sign above an optional title, centred, and leaves out whichever is not given.
 */
import { type ImageStyle, StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { isDark } from '#/resource/brandColors';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface MissingPictureProps {
  /** Name of an icon, or of a picture in `R.Images`. */
  icon?: string;
  iconSize?: number;
  color: string;
  /** Text in place of the picture. */
  title?: string;
  /** The colour behind the title. */
  ground?: string;
}

/**
 * Looks for an icon of this name first and then for a picture in `R.Images`, so an icon wins if
 * both exist. A missing or unknown name draws nothing. `color` affects icons only.
 */
function Sign({ icon, iconSize = 64, color }: MissingPictureProps) {
  if (Icon.hasIcon(icon)) return <Icon name={icon} size={iconSize} color={color} />;
  const picture = icon && (R.Images as { [name: string]: number | undefined })[icon];
  if (!picture) return null;
  return <Picture source={picture} resizeMode="contain" style={{ height: iconSize, width: iconSize } as ImageStyle} />;
}

/** Shown in place of a missing picture. */
export function MissingPicture(props: MissingPictureProps) {
  const { title, ground = '' } = props;
  // The title takes its colour from the ground behind it, not from the `color` property, which is
  // meant for the sign.
  const color = isDark(ground) ? R.Colors.white : R.Colors.dark;
  return (
    <View style={styles.place}>
      <Sign {...props} />
      {title ? (
        <AppText numberOfLines={2} style={[styles.title, { color, fontFamily: R.Fonts.bold }]} text={title} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', gap: 4, justifyContent: 'center', maxWidth: '100%', paddingHorizontal: 8 },
  title: { fontSize: 16, textAlign: 'center' },
});
