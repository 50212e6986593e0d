/*
 * Turns one registration field into the control that takes its answer. `kindOfField` decides
 * which: text gets an editable input, options get rows to choose from, and the other kinds get an
 * input that asks the parent to open a picker when pressed. Answers are not stored here for good
 * but go to the parent through the callbacks. The editable input also keeps a local copy, cleans
 * numbers before it reports them, and adds a lookup button to postal codes.
 */
import { type RefObject, useState } from 'react';
import { ActivityIndicator, StyleSheet, type TextInputProps, View } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { usePressGuard } from '#/uikit/buttons/usePressGuard';
import { OptionRows } from '#/uikit/pickers/OptionRows';
import { AppText } from '#/uikit/text/AppText';

import { isNumeric, isZipCode, kindOfField, labelOfField, readNumber, shownAnswer } from './fieldRules';
import { FloatingTextInput, type FloatingTextInputHandle } from './FloatingTextInput';

export interface FieldInputProps<Id extends string | number> extends Pick<
  TextInputProps,
  'returnKeyType' | 'onSubmitEditing'
> {
  /**
   * Attached to the typed input or to the one that opens a picker. With option rows it stays
   * empty, so there is nothing to focus.
   */
  input: RefObject<FloatingTextInputHandle | null>;
  field: RegistrationField;
  /** Passed to every callback. */
  id: Id;
  textColor?: string;
  /** Colour of the caption above an answer that cannot be typed. */
  placeHolderColor?: string;
  labelColor?: string;
  placeholderColorDimRatio?: number;
  fontFamily?: string;
  updateValue?: (id: Id, value: string) => void;
  /**
   * `visible` is always true when the call comes from here. Closing the picker is up to the
   * parent.
   */
  showDateTimePicker?: (id: Id, value: string | undefined, visible: boolean, name?: string, inputType?: string) => void;
  showOptionListPicker?: (id: Id, field: RegistrationField, visible: boolean, name?: string) => void;
  /** Looks up the address of a postal code. If it returns a promise, the button waits for it. */
  onZipCodePress?: (zipCode: string) => unknown;
}

/** Lets phones suggest their owner's data. */
function autoCompleteOf({ displayStyle, behavior }: RegistrationField): TextInputProps['autoComplete'] {
  // Comes first, so a postal code keeps this hint whatever its display style is.
  if (behavior === 'ZIP_CODE') return 'postal-code';
  if (displayStyle === 'PHONE') return 'tel';
  if (displayStyle === 'NAME') return 'name';
  return displayStyle === 'ADDRESS' ? 'street-address' : undefined;
}

function keyboardOf(field: RegistrationField): TextInputProps['keyboardType'] {
  // Settled before the numeric test, so a postal code gets the plain number pad even if it also
  // counts as numeric.
  if (isZipCode(field)) return 'number-pad';
  // The number pad has no +.
  return isNumeric(field) ? 'phone-pad' : 'default';
}

/** The part of a form field that takes the answer. */
export function FieldInput<Id extends string | number>(props: FieldInputProps<Id>) {
  const { field, id, textColor, placeHolderColor, updateValue } = props;
  const kind = kindOfField(field);
  if (kind === 'text') return <TypedAnswer {...props} />;
  // A choice is reported at once, by the id of the option.
  if (kind === 'options') {
    return (
      <View style={styles.options}>
        <AppText
          testID={R.IDs.fieldText}
          style={[styles.caption, { color: placeHolderColor }]}
          text={labelOfField(field)}
        />
        <OptionRows field={field} color={textColor} onChoose={(optionId) => updateValue?.(id, optionId)} />
      </View>
    );
  }
  const { name, value, inputType = '', placeHolder } = field;
  // The date picker gets the stored value and the list picker the whole field, options included.
  // Neither gets the text from `shownAnswer`, which is only for display.
  const openPicker = () => {
    if (kind === 'date') props.showDateTimePicker?.(id, value, true, name, inputType);
    else props.showOptionListPicker?.(id, field, true, name);
  };
  return (
    <FloatingTextInput
      {...lookOf(props)}
      usingTextLabel
      value={shownAnswer(field, true)}
      placeholder={placeHolder}
      testID={R.getString(R.IDs.fieldTextInput, inputType)}
      onPressCallback={openPicker}
    />
  );
}

/**
 * What typed and picked answers have in common. The parent's `input` travels along as `ref`, so
 * both kinds can be focused through it.
 */
function lookOf<Id extends string | number>(props: FieldInputProps<Id>) {
  const { input: ref, field, labelColor, placeholderColorDimRatio, textColor, fontFamily } = props;
  return { ref, label: labelOfField(field), labelColor, placeholderColorDimRatio, textColor, fontFamily };
}

/**
 * A component of its own because it holds state, and hooks may not follow the conditional returns
 * in `FieldInput`.
 */
function TypedAnswer<Id extends string | number>(props: FieldInputProps<Id>) {
  const { field, id, returnKeyType = 'next', onSubmitEditing, updateValue, onZipCodePress } = props;
  const [typed, setTyped] = useState(field.value ?? '');
  /** A phone number that the member types with a leading +. It is shown as typed until the field loses the focus. */
  const [international, setInternational] = useState<string>();
  const [buttonWidth, setButtonWidth] = useState(0);
  const numeric = isNumeric(field);
  // The form's value wins over the local copy, so an answer that the form fills in shows up here.
  // The copy serves while the form has none.
  const answered = field.value || typed;
  const value = international ?? answered;
  const change = (text: string) => {
    // In a phone field '+81 90-1234-5678' becomes '09012345678'. Other text is reported unchanged.
    const answer = numeric ? readNumber(text, field) : text;
    // A key press adds one character at most, so a longer jump counts as a paste. In an empty
    // field '+' has length 1, which is within 0 + 1, but a pasted '+81 90-1234-5678' has 16.
    const isTyped = text.length <= value.length + 1;
    // Only the display keeps the +. While the member sees '+8190', the reported answer is already
    // '090'. Without this the text would change under the member's fingers. Every other edit
    // clears it, and the cleaned answer shows again.
    setInternational(numeric && isTyped && !isZipCode(field) && /^[+＋]/.test(text) ? text : undefined);
    setTyped(answer);
    updateValue?.(id, answer);
  };
  return (
    <View style={styles.entry}>
      <FloatingTextInput
        {...lookOf(props)}
        value={value}
        placeholder={field.placeHolder}
        keyboardType={keyboardOf(field)}
        autoComplete={autoCompleteOf(field)}
        autoCapitalize={field.displayStyle === 'URL' ? 'none' : undefined}
        autoCorrect={field.displayStyle === 'URL' ? false : undefined}
        returnKeyType={returnKeyType}
        zipCodeButtonWidth={buttonWidth}
        testID={R.getString(R.IDs.fieldTextInput, field.behavior ?? '')}
        onChangeText={change}
        onBlur={() => setInternational(undefined)}
        onSubmitEditing={onSubmitEditing}
      />
      {isZipCode(field) && (
        <ZipCodeButton onPress={() => answered && onZipCodePress?.(answered)} onMeasure={setButtonWidth} />
      )}
    </View>
  );
}

/**
 * `done` is passed for both outcomes, so a failed lookup ends the wait just as a good one does.
 * `Promise.resolve` also accepts a plain result, which is what comes back when there is no answer
 * to look up. The measured width goes to the input, which lies under the button.
 */
function ZipCodeButton({ onPress, onMeasure }: { onPress: () => unknown; onMeasure: (width: number) => void }) {
  const { loading, press } = usePressGuard(true);
  const color = R.Colors.registerButtonSkipText;
  return (
    <PressArea
      testID={R.IDs.zipcodeButton}
      label={R.I18n.t('zip_code_button')}
      aria-busy={loading}
      hitSlop={6}
      onPress={() => press((done) => void Promise.resolve(onPress()).then(done, done))}
      onLayout={({ nativeEvent }) => onMeasure(nativeEvent.layout.width)}
      style={[styles.zipCodeButton, { borderColor: R.Colors.registerButtonSkip }]}
    >
      {loading ? (
        <ActivityIndicator aria-hidden size="small" color={color} />
      ) : (
        <AppText numberOfLines={1} adjustsFontSizeToFit style={{ color }} text={R.I18n.t('zip_code_button')} />
      )}
    </PressArea>
  );
}

/**
 * The absolute position takes the postal code button out of the row, so the input keeps the full
 * width.
 */
const styles = StyleSheet.create({
  entry: { flex: 1, flexDirection: 'row' },
  options: { flex: 1, marginLeft: 16, paddingVertical: 8 },
  caption: { fontSize: 12 },
  zipCodeButton: {
    alignItems: 'center',
    borderWidth: 1,
    height: 32,
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    top: 6,
    width: 97,
  },
});
