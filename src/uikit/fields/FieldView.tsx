/*
 * Lays out one registration field as a row: an icon, the answer and, after a failed check, an
 * alert icon with a bubble below. When `editable`, `FieldInput` takes the answer and reports it to
 * the form; otherwise the answer is plain text. The form triggers checks and messages through the
 * handle, and all of them end in `warn`. The warning state remembers which answer it was about,
 * and rendering compares that with the current one to decide whether it still counts.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { Timer } from '#/core/timer';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { OPTION_ROW_HEIGHT, optionRows } from '#/uikit/pickers/OptionRows';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { FieldInput, type FieldInputProps } from './FieldInput';
import { faultOfAnswer, isZipCode, kindOfField, labelOfField, shownAnswer } from './fieldRules';
import type { FloatingTextInputHandle } from './FloatingTextInput';
import { ROW_EDGE, WarningBubble } from './WarningBubble';

/**
 * In milliseconds.
 */
const BUBBLE_TIME = 2000;
const nothingWrong = { text: '', isShown: false };

export interface FieldViewHandle {
  /** Shows what is wrong with the current answer. Returns true if something is wrong. */
  validate(): boolean;
  /**
   * An empty text takes the current warning away.
   */
  showErrorMessage(text: string): void;
  showErrorZipcode(): void;
  focus(): void;
}

/**
 * `input` and `field` are left out because the view fills them itself, from its own ref and from
 * `value`.
 */
export interface FieldViewProps<Id extends string | number> extends Omit<FieldInputProps<Id>, 'input' | 'field'> {
  ref?: Ref<FieldViewHandle>;
  /** The whole record. The form changes it in place and renders again. */
  value: RegistrationField;
  editable?: boolean;
  /** Hides the line below the field. */
  isLastItem?: boolean;
  iconColor?: string;
  /** Style of the blank space in front of a field without an icon. */
  iconStyle?: StyleProp<ViewStyle>;
  separateLineColor?: string;
  warningColor?: string;
}

/**
 * Undefined for display styles without an icon. The row then draws a blank of the same 20 by 20,
 * so the answers stay in line.
 */
function iconOfField({ displayStyle }: RegistrationField): string | undefined {
  const { ic_name, ic_phone, ic_gender, ic_birth, ic_field_address, ic_address_stroke } = R.IconName;
  const icons: { [displayStyle: string]: string | undefined } = {
    NAME: ic_name,
    PHONE: ic_phone,
    GENDER: ic_gender,
    BIRTHDAY: ic_birth,
    ADDRESS: ic_field_address ?? ic_address_stroke,
  };
  return icons[displayStyle ?? ''];
}

/**
 * The least height of the row. In an editable gender field 76 covers the first option row and each
 * further one adds `OPTION_ROW_HEIGHT`, so three rows give 76 + 2 * `OPTION_ROW_HEIGHT`.
 */
function heightOfField(field: RegistrationField, editable: boolean): number {
  const { displayStyle, inputType = '' } = field;
  if (!editable) return ['TEXTBOX', 'TEXTAREA'].includes(inputType) ? 53 : 76;
  if (displayStyle !== 'GENDER') return 76;
  return kindOfField(field) === 'options' ? 76 + OPTION_ROW_HEIGHT * (optionRows(field).length - 1) : 114;
}

/** One field of a registration form. Unless it is `editable`, it only shows the member's answer. */
export function FieldView<Id extends string | number>(props: FieldViewProps<Id>) {
  // The props are split in two steps: first what the view handles itself, then its colours and
  // icon style. What is left in `answer` belongs to `FieldInput`.
  const { ref, value: field, editable = false, isLastItem = false, warningColor = 'red', ...input } = props;
  const { iconColor = 'grey', iconStyle, separateLineColor = '#8e8e93', ...answer } = input;
  const [warning, setWarning] = useState<{ text: string; isShown: boolean; answer?: string }>(nothingWrong);
  const textInput = useRef<FloatingTextInputHandle>(null);
  // The same object on every render, so unmounting clears the timer that `warn` started under it.
  const timers = useRef({}).current;
  useEffect(() => () => Timer.clearTimeout(timers), [timers]);

  // Only `isShown` is turned off later. The text stays, because the alert icon depends on it and
  // uses it as its label.
  const warn = (text: string) => {
    setWarning({ text, isShown: text !== '', answer: field.value });
    const hide = () => setWarning((current) => ({ ...current, isShown: false }));
    Timer.setTimeout(timers, 'delayHidePopup', hide, BUBBLE_TIME);
  };
  // An answer that passes clears an earlier warning through the empty text. A press on the alert
  // icon runs this again, which brings the bubble back while the fault remains.
  const validate = () => {
    const fault = faultOfAnswer(field);
    warn(fault ? R.I18n.t(fault) : '');
    return fault !== undefined;
  };
  // Without a dependency list the handle is renewed on every render, so its methods work with the
  // latest field.
  useImperativeHandle(ref, () => ({
    validate,
    showErrorMessage: warn,
    showErrorZipcode: () => warn(R.I18n.t('register_zipcode_error')),
    focus: () => textInput.current?.focus(),
  }));

  // A warning is about one answer, so it goes when the member or the form changes the answer.
  const { text, isShown } = warning.answer === field.value ? warning : nothingWrong;

  // A read-only field without an answer takes no space. This return has to stay below the hooks,
  // which must run on every render.
  if (!editable && !field.value) return null;
  const icon = iconOfField(field);
  // A postal code gets the bubble but no alert icon, as its lookup button already takes the right
  // end of the row.
  return (
    <View style={{ minHeight: heightOfField(field, editable) }}>
      <View style={[styles.row, editable && styles.editedRow]}>
        {icon ? <Icon name={icon} size={20} color={iconColor} /> : <View style={[styles.blank, iconStyle]} />}
        {editable ? (
          <FieldInput {...answer} field={field} input={textInput} />
        ) : (
          <View style={styles.answer}>
            <AppText
              testID={R.IDs.fieldText}
              style={[styles.caption, { color: answer.placeHolderColor }]}
              text={labelOfField(field)}
            />
            <AppText style={[styles.value, { color: answer.textColor }]} text={shownAnswer(field, false)} />
          </View>
        )}
        {text !== '' && !isZipCode(field) && (
          <PressArea testID={R.IDs.validateButton} label={text} hitSlop={12} onPress={validate}>
            <Icon name={R.IconName.ic_alert} size={20} color={warningColor} />
          </PressArea>
        )}
      </View>
      {editable && (
        <WarningBubble
          text={isShown ? text : undefined}
          label={labelOfField(field)}
          color={warningColor}
          textID={R.IDs.fieldTextError}
        />
      )}
      {!isLastItem && <View style={[styles.line, { backgroundColor: separateLineColor }]} />}
    </View>
  );
}

/**
 * The line lies on the bottom edge and adds nothing to the height from `heightOfField`.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', flexGrow: 1 },
  editedRow: { paddingTop: ROW_EDGE },
  blank: { height: 20, width: 20 },
  answer: { flex: 1, gap: 2, marginLeft: 16, paddingVertical: 8 },
  caption: { fontSize: 12 },
  value: { fontSize: 16 },
  line: { bottom: 0, height: StyleSheet.hairlineWidth, left: 0, position: 'absolute', right: 0 },
});
