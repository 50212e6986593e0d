import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, type TextInput, type TextInputProps } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { hexToRgbA } from '#/core/utils/color';
import { ellipsisString } from '#/core/utils/text';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { moveTo } from '#/uikit/motion/motion';
import { AppText, LARGEST_TEXT_SCALE } from '#/uikit/text/AppText';

import { BareInput } from './BareInput';

const FLOATING = { offset: 0, size: 12 };
const RESTING = { offset: 14, size: 16 };
const MOVEMENT = { duration: 350, changesSize: true };
/** How much of the placeholder is shown beside the parent's button, in letter widths. */
const SHORT_PLACEHOLDER = 16;

export interface FloatingTextInputHandle {
  focus(): void;
}

export interface FloatingTextInputProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<FloatingTextInputHandle>;
  label?: string;
  labelColor?: string;
  /** Opacity of the placeholder, which has the label's colour. */
  placeholderColorDimRatio?: number;
  textColor?: string;
  fontFamily?: string;
  /** The member chooses the value instead of typing it: `onPressCallback` opens the picker. */
  usingTextLabel?: boolean;
  onPressCallback?: () => void;
  /** Width that is kept free on the right for a button of the parent. */
  zipCodeButtonWidth?: number;
}

/** The label's colour with this opacity. A label that is already more translucent keeps its own. */
function dimmed(labelColor: string, ratio: number): string | null {
  const opacity = parseInt(labelColor.slice(7) || 'ff', 16) / 255;
  return hexToRgbA(labelColor, Math.min(1, ratio / opacity));
}

/** A field whose label lies inside while the field is empty, and otherwise floats above the text. */
export function FloatingTextInput(props: FloatingTextInputProps) {
  const { ref, label = '', labelColor, placeholderColorDimRatio = 0.5, textColor, fontFamily, ...rest } = props;
  const { placeholder = '', usingTextLabel = false, onPressCallback, zipCodeButtonWidth = 0, ...input } = rest;
  const { value, testID, onChangeText, onFocus, onBlur } = input;
  const [typed, setTyped] = useState(input.defaultValue ?? '');
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }), []);

  const isFilled = Boolean((value ?? typed) || placeholder);
  const [isFocused, setIsFocused] = useState(false);
  const place = isFilled || isFocused ? FLOATING : RESTING;
  const offset = useLazyRef(() => new Animated.Value(place.offset));
  const size = useLazyRef(() => new Animated.Value(place.size));
  // A layout effect, because the label must not cover the parent's text even for one frame.
  useLayoutEffect(() => {
    // The label only moves visibly when the member enters or leaves an empty field.
    const movement = { ...MOVEMENT, ...(isFilled && { duration: 0 }) };
    const moves = [moveTo(offset, place.offset, movement), moveTo(size, place.size, movement)];
    moves.forEach((move) => move.start());
    return () => moves.forEach((move) => move.stop());
  }, [place, isFilled, offset, size]);

  const placeholderColor = (labelColor && dimmed(labelColor, placeholderColorDimRatio)) || textColor || '#000000';
  return (
    <PressArea
      testID={testID && `${testID}_placeholder`}
      // Keyboards and screen readers use the input itself. Only a field without an input is a button.
      {...(usingTextLabel
        ? { label: [label, value || placeholder].filter(Boolean).join(' ') }
        : { role: 'none' as const, accessible: false, tabIndex: -1 as const })}
      pressedColor="transparent"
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
          // The area around the input has the same handler. On phones, it does not get the touches on the input.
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
    </PressArea>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, justifyContent: 'center', marginLeft: 16, minHeight: 46 },
  label: { includeFontPadding: false, lineHeight: 18, pointerEvents: 'none' },
  text: { fontSize: 16 },
  // As high as an input, even if it is empty, so that the label lies at the same place in both.
  chosen: { lineHeight: 26, minHeight: 26 },
  input: { borderWidth: 0, minHeight: 26 },
});
