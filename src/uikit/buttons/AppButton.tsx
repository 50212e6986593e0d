/*
 * Draws a title or a spinner inside a `PressArea`, which takes the press, the label and the busy
 * state. It keeps no state: the caller sets `loading` and `disabled`, and either one blocks
 * presses. Colours are picked anew on each render, and the caller's styles are merged last.
 */
import { ActivityIndicator, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { PressArea } from './PressArea';

interface AppButtonProps {
  title: string;
  onClicked?: () => void;
  /** Shows a spinner in place of the title. */
  loading?: boolean;
  disabled?: boolean;
  /** For what books, sends, orders or deletes: see `PressArea`. */
  isFinal?: boolean;
  fillColor?: string;
  strokeColor?: string;
  /**
   * Falls back to 1 when omitted; 0 gives 1 as well.
   */
  strokeWidth?: number;
  /**
   * Also colours the spinner, which neither `disableTextColor` nor `textStyle` reaches.
   */
  textColor?: string;
  disableFillColor?: string;
  disableStrokeColor?: string;
  disableTextColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** An outlined or filled button that can have other colours while it is disabled. */
export function AppButton(props: AppButtonProps) {
  const { title, onClicked, loading = false, disabled = false, strokeWidth, textColor, style, textStyle } = props;
  // Only `disabled` selects the other colours; `loading` alone blocks presses but keeps the normal
  // ones. A disabled button without `disableFillColor` falls through to `fillColor`.
  const colors = {
    backgroundColor: (disabled && props.disableFillColor) || props.fillColor,
    borderColor: (disabled && props.disableStrokeColor) || props.strokeColor,
  };
  return (
    <PressArea
      testID={props.testID}
      label={title}
      disabled={disabled || loading}
      isFinal={props.isFinal}
      aria-busy={loading}
      onPress={onClicked}
      style={[styles.button, { height: R.Dimens.ButtonHeight, borderWidth: strokeWidth || 1 }, colors, style]}
    >
      {loading ? (
        <ActivityIndicator aria-hidden color={textColor} />
      ) : (
        <AppText
          style={[styles.title, { color: (disabled && props.disableTextColor) || textColor }, textStyle]}
          text={title}
        />
      )}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: 4, flexDirection: 'row', justifyContent: 'center' },
  title: { flexShrink: 1, fontSize: 16, textAlign: 'center' },
});
