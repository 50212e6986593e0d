/*
 * Draws a wide button with an icon and a title in the app's main colour, and leaves the action to
 * its parent.
 */
import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface OptionButtonProps {
  iconName: string;
  title: string;
  onPress: () => void;
  testID: string;
}

/** Opens one of the ways to find an address. */
export function OptionButton({ iconName, title, onPress, testID }: OptionButtonProps) {
  const { isSmallWidth } = R.Dimens;
  // The margin applies to both sides: a screen 320 wide keeps 256 for the button with 32, but only
  // 192 with 64.
  return (
    <PressArea
      testID={testID}
      onPress={onPress}
      style={[styles.button, { backgroundColor: R.Colors.primary, marginHorizontal: isSmallWidth ? 32 : 64 }]}
    >
      <Icon name={iconName} size={24} color="white" />
      <AppText numberOfLines={2} style={[styles.title, { fontFamily: R.Fonts.bold }]} text={title} />
    </PressArea>
  );
}

/**
 * `flexShrink` lets a long title wrap beside the icon. Without it, the text would keep its full
 * width and run past the button.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    borderRadius: 8,
    flexDirection: 'row',
    gap: 8,
    justifyContent: 'center',
    marginTop: 32,
    minHeight: 64,
    paddingHorizontal: 16,
  },
  title: { color: 'white', flexShrink: 1, fontSize: 16 },
});
