/*
 * Holds the search text and tells the parent about each change. Typing and the clear button both
 * go through `change`, which keeps the state and the parent's copy equal. The parent cannot set
 * the text, because no prop carries a value.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { BareInput } from '#/uikit/fields/BareInput';
import { Icon } from '#/uikit/text/Icon';

export interface SearchFieldProps {
  /** Called with the whole text after every change. */
  inputChanged?: (text: string) => void;
  /**
   * Applied last in the input's style. When it is undefined, the input names no font of its own.
   */
  fontFamily?: string;
}

/** The input for the inbox's search text. Both looks of the search bar use it. */
export function SearchField({ inputChanged, fontFamily }: SearchFieldProps) {
  const [value, setValue] = useState('');
  const input = useRef<TextInput>(null);
  const change = (text: string) => {
    setValue(text);
    inputChanged?.(text);
  };
  // iPhones draw their own clear button.
  const drawsClearButton = os.branch === 'android';
  // Submitting only closes the keyboard, since the parent already has the text. The analytics
  // event belongs to the loss of focus and is logged whatever the text is.
  return (
    <View style={styles.field}>
      <BareInput
        ref={input}
        value={value}
        onChangeText={change}
        onSubmitEditing={Keyboard.dismiss}
        onBlur={() => Analytics.logEvent('search_message')}
        aria-label={R.I18n.t('inbox_place_holder')}
        placeholder={R.I18n.t('inbox_place_holder')}
        placeholderTextColor={R.Colors.searchPlaceholderText}
        returnKeyType="search"
        autoCapitalize="none"
        clearButtonMode="always"
        testID={R.IDs.textInputSearchView}
        style={[styles.input, drawsClearButton && styles.shortened, { fontFamily, color: R.Colors.searchInputText }]}
      />
      {drawsClearButton && value !== '' && (
        <PressArea
          label={R.I18n.t('btn_cancel')}
          hitSlop={8}
          testID={R.IDs.clearButtonSearchView}
          onPress={() => {
            input.current?.clear();
            // Emptying the input is not enough: this call also resets the state, which hides the
            // button, and reports the empty text to the parent.
            change('');
          }}
          style={styles.clear}
        >
          <Icon name={R.IconName.ic_clear} size={16} color={R.Colors.searchClearButton} />
        </PressArea>
      )}
    </View>
  );
}

/**
 * `shortened` applies even while the field is empty. The text keeps clear of the button's place,
 * and the input does not change its width when the button appears.
 */
const styles = StyleSheet.create({
  field: { flex: 1, justifyContent: 'center' },
  input: { flex: 1, minHeight: 28, padding: 0, fontSize: 14 },
  shortened: { marginRight: 26 },
  clear: { position: 'absolute', right: 0, width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
});
