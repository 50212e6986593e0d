/*
 * Puts a `BareInput` in a bordered box and hands the parent a small handle instead of the native
 * input. The styles of the box and of the text come in separately, and the remaining props go on
 * to the input.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { R } from '#/resource/registry';

import { BareInput } from './BareInput';

export interface AppInputHandle {
  focus(): void;
  isFocused(): boolean;
}

export interface AppInputProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<AppInputHandle>;
  /** Style of the bordered box. */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A plain input in a thin frame. */
export function AppInput({ ref, style, textStyle, ...input }: AppInputProps) {
  const field = useRef<TextInput>(null);
  // No dependencies are needed, because both methods read `field.current` when they are called.
  // Without a mounted input, `focus` does nothing and `isFocused` gives false.
  useImperativeHandle(
    ref,
    () => ({ focus: () => field.current?.focus(), isFocused: () => field.current?.isFocused() ?? false }),
    [],
  );
  return (
    <View style={[styles.box, style]}>
      <BareInput
        aria-label={input.placeholder}
        {...input}
        ref={field}
        style={[styles.text, { fontFamily: R.Fonts.bold }, textStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 1, borderWidth: 1, flexDirection: 'row', height: 44, paddingHorizontal: 16 },
  text: { flex: 1, fontSize: 16 },
});
