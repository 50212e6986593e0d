import type { Ref } from 'react';
import { type ColorValue, StyleSheet, type TextInput as Input, type TextInputProps } from 'react-native';

import { hexToRGB } from '#/core/utils/color';
import { os } from '#/platform/os';
import { TextInput } from '#/platform/text';
import { R } from '#/resource/registry';
import { LARGEST_TEXT_SCALE } from '#/uikit/text/AppText';

interface BareInputProps extends TextInputProps {
  ref?: Ref<Input>;
}

/** The colour behind selected letters. iPhones make it translucent by themselves, Android does not. */
function selectionColorOf(color: ColorValue): ColorValue | undefined {
  if (os.branch === 'ios') return color;
  return typeof color === 'string' && /^#[\da-f]{6}/i.test(color) ? hexToRGB(color, 0.22) : undefined;
}

/**
 * The base of all text inputs. By default it is black and in the edition's regular font. It sets all colours, because
 * Android takes a missing one from the phone's theme, which may be dark.
 */
export function BareInput({ style, ...input }: BareInputProps) {
  const { color: own, fontFamily } = StyleSheet.flatten(style) ?? {};
  const color = own || R.Colors.black;
  return (
    <TextInput
      maxFontSizeMultiplier={LARGEST_TEXT_SCALE}
      placeholderTextColor={R.Colors.dark_grey}
      cursorColor={color}
      selectionColor={selectionColorOf(color)}
      selectionHandleColor={color}
      {...input}
      style={[styles.input, style, { color, fontFamily: fontFamily ?? R.Fonts.regular }]}
    />
  );
}

const styles = StyleSheet.create({
  input: { minWidth: 0, outlineStyle: 'solid', outlineWidth: 0, paddingVertical: 0 },
});
