/*
 * Draws a pressable row with an icon or a spinner on the left and a title beside it. It keeps no
 * state: the parent sets `loading` and `disabled`, and a press goes straight to `onButtonClicked`.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

export interface SearchButtonProps {
  /**
   * Used twice: as the visible text, cut after two lines, and as the label of the press area.
   */
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  icon?: string;
  onButtonClicked?: () => void;
  /** Shows a spinner in place of the icon. Presses still work. */
  loading?: boolean;
  /**
   * Applied last, so it can override the background and the minimum height.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Independent of `loading`. A parent that wants no second press during a search must set this
   * too.
   */
  disabled?: boolean;
  testID?: string;
}

/** The wide button that opens a search. */
export function SearchButton(props: SearchButtonProps) {
  const { title, titleStyle, icon, onButtonClicked, loading = false, style, disabled = false, testID } = props;
  return (
    <PressArea
      testID={testID}
      label={title}
      disabled={disabled}
      aria-busy={loading}
      onPress={onButtonClicked}
      style={[
        styles.button,
        { backgroundColor: R.Colors.searchTakeOutButtonBg, minHeight: R.Dimens.isSmallWidth ? 44 : 64 },
        style,
      ]}
    >
      <View style={styles.icon}>
        {loading ? (
          <ActivityIndicator aria-hidden color={R.Colors.searchTakeOutIndicatorColor} />
        ) : (
          <Icon name={icon} size={30} color={R.Colors.searchTakeOutIconColor} />
        )}
      </View>
      <AppText
        numberOfLines={2}
        style={[styles.title, { color: R.Colors.searchTakeOutTextColor, fontFamily: R.Fonts.bold }, titleStyle]}
        text={title}
      />
    </PressArea>
  );
}

/**
 * The box of `icon` has a fixed size, so the title does not move when the spinner replaces the
 * icon.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: 8, flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  icon: { alignItems: 'center', height: 30, justifyContent: 'center', width: 30 },
  title: { flexShrink: 1, fontSize: 16 },
});
