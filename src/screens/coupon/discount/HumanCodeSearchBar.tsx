/*
 * Shows a text field with a clear button and a search button, and reports what the member types
 * and submits. The text lives in this component; the parent learns of it through the two callbacks
 * and does the actual search. The search button and the keyboard's search key run the same
 * function.
 */
import { useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppInput } from '#/uikit/fields/AppInput';
import { Icon } from '#/uikit/text/Icon';

interface HumanCodeSearchBarProps {
  /** If false, the bar is hidden. */
  enabled?: boolean;
  placeholder?: string;
  placeholderColor?: string;
  buttonText?: string;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<ViewStyle>;
  inputTextStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  onSearchTextChange?: (text: string) => void;
  /**
   * Gets undefined if nothing was typed or the field was cleared, and an empty string if the text
   * was deleted by hand. The receiver has to handle both.
   */
  onSearchPress?: (text?: string) => void;
}

/** A field for the code that unlocks a coupon. */
export function HumanCodeSearchBar({ enabled = false, ...props }: HumanCodeSearchBarProps) {
  const [text, setText] = useState<string>();
  // Must stay below `useState`, since hooks have to run in each render. A hidden bar keeps its
  // text for as long as it stays mounted.
  if (!enabled) return null;
  const { placeholder = R.I18n.t('enter_coupon_code'), buttonText = R.I18n.t('acquisition') } = props;
  const search = () => {
    // Closes the keyboard first, so that it does not cover what the search brings up.
    Keyboard.dismiss();
    props.onSearchPress?.(text);
  };
  // The caller's styles come last in each array and so override the ones here, such as the orange
  // background. The field gets '' instead of undefined, which keeps it controlled and lets the
  // clear button empty it.
  return (
    <View style={[styles.bar, { backgroundColor: R.Colors.orange }, props.style]}>
      <View style={styles.field}>
        <AppInput
          testID="coupon_code"
          placeholder={placeholder}
          placeholderTextColor={props.placeholderColor ?? R.Colors.grey70}
          value={text ?? ''}
          onChangeText={(typed) => {
            setText(typed);
            props.onSearchTextChange?.(typed);
          }}
          onSubmitEditing={search}
          returnKeyType="search"
          autoCapitalize="none"
          autoCorrect={false}
          style={[styles.input, props.inputStyle]}
          textStyle={[styles.text, { fontFamily: R.Fonts.regular }, props.inputTextStyle]}
        />
        {text ? (
          <PressArea
            label={R.I18n.t('btn_cancel')}
            testID={R.IDs.clearButtonSearchView}
            onPress={() => setText(undefined)}
            style={styles.clear}
          >
            <Icon name={R.IconName.ic_clear} size={16} color={R.Colors.searchClearButton} />
          </PressArea>
        ) : null}
      </View>
      <AppButton
        testID="btn_search_coupon_code"
        title={buttonText}
        fillColor={R.Colors.primary}
        strokeColor={R.Colors.primary}
        textColor="white"
        textStyle={[styles.title, { fontFamily: R.Fonts.bold }, props.buttonTextStyle]}
        onClicked={search}
        style={[styles.button, props.buttonStyle]}
      />
    </View>
  );
}

/**
 * The padding of 40 keeps typed text away from the clear button. Its icon of 16 is centred in an
 * area of 44, so it covers 14 to 30 from the right edge, and the text ends 10 before it.
 */
const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 64, paddingHorizontal: 16 },
  field: { flex: 1, justifyContent: 'center' },
  input: { backgroundColor: 'white', borderColor: '#d5d5d5', borderRadius: 4, paddingLeft: 12, paddingRight: 40 },
  text: { fontSize: 14 },
  clear: { alignItems: 'center', height: 44, justifyContent: 'center', position: 'absolute', right: 0, width: 44 },
  button: { height: 44, minWidth: 64 },
  title: { fontSize: 12 },
});
