import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, type TextInput, type TextInputProps } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { hexToRgbA } from '#/core/utils/color';
import { ellipsisString } from '#/core/utils/text';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';
import { AppText, LARGEST_TEXT_SCALE } from '#/uikit/text/AppText';

import { BareInput } from './BareInput';

const FLOATING = { offset: 0, size: 12 };
const RESTING = { offset: 14, size: 16 };
const MOVEMENT = { duration: 350, changesSize: true };
/** What is left of a placeholder beside the parent's button, in widths of a letter. */
const SHORT_PLACEHOLDER = 16;

export interface FloatingTextInputHandle {
  focus(): void;
}

export interface FloatingTextInputProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<FloatingTextInputHandle>;
  label?: string;
  labelColor?: string;
  /** Opacity of the label's colour in the placeholder. */
  placeholderColorDimRatio?: number;
  textColor?: string;
  fontFamily?: string;
  /** Shows the value without a keyboard; `onPressCallback` opens what chooses it. */
  usingTextLabel?: boolean;
  onPressCallback?: () => void;
  /** Kept free at the right end for a button of the parent. */
  zipCodeButtonWidth?: number;
}

/** The label's colour, dimmed. A label that is translucent itself loses nothing more: nobody could read that. */
function dimmed(labelColor: string, ratio: number): string | null {
  const opacity = parseInt(labelColor.slice(7) || 'ff', 16) / 255;
  return hexToRgbA(labelColor, Math.min(1, ratio / opacity));
}

/** A field whose label rests in it while it is empty, and floats above what is typed. */
export function FloatingTextInput(props: FloatingTextInputProps) {
  const { ref, label = '', labelColor, placeholderColorDimRatio = 0.5, textColor, fontFamily, ...rest } = props;
  const { placeholder = '', usingTextLabel = false, onPressCallback, zipCodeButtonWidth = 0, ...input } = rest;
  const { value, testID, onChangeText, onFocus, onBlur } = input;
  const [typed, setTyped] = useState(input.defaultValue ?? '');
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }), []);

  // A parent that keeps the value may change it too.
  const isFilled = Boolean((value ?? typed) || placeholder);
  const [isFocused, setIsFocused] = useState(false);
  const place = isFilled || isFocused ? FLOATING : RESTING;
  const offset = useLazyRef(() => new Animated.Value(place.offset));
  const size = useLazyRef(() => new Animated.Value(place.size));
  // Before anything is seen: a label must not lie on the text of a parent, not for one frame.
  useLayoutEffect(() => {
    // Only the member's own coming and going is shown as a movement.
    const movement = { ...MOVEMENT, ...(isFilled && { duration: 0 }) };
    const moves = [moveTo(offset, place.offset, movement), moveTo(size, place.size, movement)];
    moves.forEach((move) => move.start());
    return () => moves.forEach((move) => move.stop());
  }, [place, isFilled, offset, size]);

  const placeholderColor = (labelColor && dimmed(labelColor, placeholderColorDimRatio)) || textColor || '#000000';
  return (
    <Pressable
      testID={testID && `${testID}_placeholder`}
      // The input is what keyboards and screen readers reach; only a field without one is a button.
      {...(usingTextLabel
        ? { role: 'button' as const, 'aria-label': [label, value || placeholder].filter(Boolean).join(' ') }
        : { accessible: false, tabIndex: -1 as const })}
      onPress={() => {
        field.current?.focus();
        onPressCallback?.();
      }}
      style={styles.field}
    >
      <Animated.Text
        aria-hidden
        numberOfLines={1}
        maxFontSizeMultiplier={LARGEST_TEXT_SCALE}
        style={[
          styles.label,
          {
            color: labelColor ?? R.Colors.black,
            fontFamily: R.Fonts.regular,
            fontSize: size,
            transform: [{ translateY: offset }],
          },
        ]}
      >
        {label}
      </Animated.Text>
      {usingTextLabel ? (
        <AppText
          testID={testID}
          numberOfLines={1}
          style={[styles.text, styles.chosen, { color: value ? textColor : placeholderColor, fontFamily }]}
          text={value || placeholder}
        />
      ) : (
        <BareInput
          aria-label={label || placeholder}
          placeholderTextColor={placeholderColor}
          {...input}
          ref={field}
          placeholder={zipCodeButtonWidth > 0 ? ellipsisString(placeholder, SHORT_PLACEHOLDER, '...') : placeholder}
          // Phones give a touch on the input to the input alone.
          onPress={onPressCallback}
          onChangeText={(text) => {
            setTyped(text);
            onChangeText?.(text);
          }}
          onFocus={(event) => {
            setIsFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            onBlur?.(event);
          }}
          style={[styles.text, styles.input, { color: textColor, fontFamily, paddingRight: zipCodeButtonWidth + 5 }]}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, justifyContent: 'center', marginLeft: 16, minHeight: 46 },
  label: { includeFontPadding: false, lineHeight: 18, pointerEvents: 'none' },
  text: { fontSize: 16 },
  // As high as the input, also while it is empty, so that the label rests at the same place.
  chosen: { lineHeight: 26, minHeight: 26 },
  input: { borderWidth: 0, minHeight: 26 },
});
