/*
 * Shows the form with which a member thanks a store, sends it and celebrates once the screen has
 * closed. The form's values live in one state object that the rows, the comment field and the date
 * picker update through `change`, and the button is enabled when `isComplete` accepts them.
 * `useSending` guards against double sending and keeps the screen open with an error toast if
 * sending fails. After a success, `leave` goes back first and then runs the firework and the
 * message over the page below.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { type ReactNode, type Ref, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';

import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { currentAccountId } from '#/store/selectors/membership';
import { AppButton } from '#/uikit/buttons/AppButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppInput, type AppInputHandle } from '#/uikit/fields/AppInput';
import { BareInput } from '#/uikit/fields/BareInput';
import { Page } from '#/uikit/page/Page';
import { DateTimePickerView } from '#/uikit/pickers/DateTimePickerView';
import { CongratsFirework } from '#/uikit/popups/CongratsFirework';
import { AppText } from '#/uikit/text/AppText';

import { emptyForm, isComplete, partsOf, type ThankYouForm, typedNumber } from './thankYouMessage';
import { sendThankYou } from './thankYous';

type Props = StackScreenProps<Routes, 'ThankYouView'>;

/** Longer than the closing animation, in case its end is never reported. */
const LONGEST_CLOSING = 1000;
/**
 * Lets the firework start before the toast appears.
 */
const TELL_AFTER = 100;

function today(): string {
  const now = new Date();
  // getMonth counts from 0, hence the + 1. Nothing is padded, so 5 March 2024 gives 2024/3/5.
  return `${now.getFullYear()}/${now.getMonth() + 1}/${now.getDate()}`;
}

/** Closes the screen and calls back when the member sees the page below. */
function leave(navigation: Props['navigation'], whenGone: () => void): void {
  // Runs for whichever comes first, the end of the animation or the timeout, and cancels the
  // other, so `whenGone` is called once.
  const finish = () => {
    clearTimeout(timer);
    stop();
    whenGone();
  };
  const timer = setTimeout(finish, LONGEST_CLOSING);
  // Registered before goBack, so that the event cannot be missed. The event also comes when a
  // screen opens, hence the check of `closing`.
  const stop = navigation.addListener('transitionEnd', ({ data }) => data.closing && finish());
  navigation.goBack();
}

function useSending({ navigation, route }: Props) {
  const { getState } = useAppStore();
  const [isSending, setSending] = useState(false);
  // A second tap can come before `isSending` has rendered, so the guard needs a ref that changes
  // at once.
  const isBusy = useRef(false);
  const checkConnection = useConnectionCheck();
  const send = async (form: ThankYouForm) => {
    const accountId = currentAccountId(getState());
    // Gives up without sending if a send is under way, no account is current or the connection
    // check fails. It precedes the flags below, which would otherwise stay set and block later
    // tries.
    if (isBusy.current || !accountId || !checkConnection()) return;
    isBusy.current = true;
    setSending(true);
    // An error of the last try would look like one of this try.
    Toast.hide();
    try {
      await sendThankYou(accountId, route.params.storeId, form);
      // `isBusy` and `isSending` stay set after a success, so the same form cannot be sent twice
      // while the screen closes.
      celebrate();
    } catch (error) {
      Toast.tellFailure(error);
      // Only a failure frees the form. The entered values are kept, so the member can try again.
      isBusy.current = false;
      setSending(false);
    }
  };
  const celebrate = () => {
    const tell = () => {
      CongratsFirework.show('SUBMIT_THANK_YOU');
      const message = R.I18n.t('store_thank_you_success_message');
      // The timer does not depend on the screen, which has closed by now.
      setTimeout(() => Toast.say(message, R.Colors.green), TELL_AFTER);
    };
    // Whoever has left the screen meanwhile is told by a popup.
    if (navigation.isFocused()) leave(navigation, tell);
  };
  return { isSending, send };
}

/** A title on the left and its value on the right. */
function Row({ title, onPress, children }: { title: string; onPress: () => void; children: ReactNode }) {
  // The whole row takes the press, so the member need not hit the value itself.
  return (
    <PressArea onPress={onPress} style={[styles.row, { borderColor: R.Colors.dark }]}>
      <AppText style={[styles.title, { color: R.Colors.dark, fontFamily: R.Fonts.bold }]} text={title} />
      <View style={styles.value}>{children}</View>
    </PressArea>
  );
}

/**
 * The picked props go straight to the input. The parent keeps the value, which makes this a
 * controlled field.
 */
interface NumberRowProps extends Pick<TextInputProps, 'value' | 'onChangeText' | 'onSubmitEditing'> {
  ref: Ref<TextInput>;
  title: string;
  unit: string;
}

function NumberRow({ ref, title, unit, ...input }: NumberRowProps) {
  // The unit is part of the input's accessible name, and both visible texts are hidden from screen
  // readers, so nothing is read twice.
  return (
    // The input itself takes the touches and has the accessible name, so the row is not a button.
    <View style={[styles.row, { borderColor: R.Colors.dark }]}>
      <AppText aria-hidden style={[styles.title, { color: R.Colors.dark, fontFamily: R.Fonts.bold }]} text={title} />
      <BareInput
        ref={ref}
        aria-label={`${title} (${unit})`}
        inputMode="numeric"
        returnKeyType="next"
        submitBehavior="submit"
        style={[styles.number, { color: R.Colors.dark }]}
        {...input}
      />
      <AppText aria-hidden text={unit} />
    </View>
  );
}

/** A form with which a member thanks a store for a visit. */
export function StoreThankYouView(props: Props) {
  const [form, setForm] = useState(emptyForm);
  const [isPicking, setPicking] = useState(false);
  // Passing the function itself computes the date once, at the first render. It is the picker's
  // starting value and does not enter the form: `form.date` changes only when the picker calls
  // back.
  const [firstDate] = useState(today);
  const { isSending, send } = useSending(props);
  // These refs chain the fields: submitting the number of people focuses the amount, and
  // submitting that focuses the comment. The inputs use the submit behaviour that does not blur,
  // so the keyboard stays open in between.
  const people = useRef<TextInput>(null);
  const spent = useRef<TextInput>(null);
  const comments = useRef<AppInputHandle>(null);
  // Merges into the current state rather than the rendered one, so two changes before a render do
  // not undo each other. For the numbers, `typedNumber` also gets the previous value, which it
  // returns for unusable text: pasting "03-0129-1000" over "4" leaves "4".
  const change = (news: Partial<ThankYouForm>) => setForm((current) => ({ ...current, ...news }));

  const { DeviceHeight } = R.Dimens;
  const visitDate = R.I18n.t('store_visit_date');
  // The date is one string in the form, but the row shows its three parts, each with its own unit.
  const { year, month, day } = partsOf(form.date);
  const isReady = isComplete(form);
  // Used for both fill and border, so the button turns grey as a whole while the form is
  // incomplete.
  const buttonColor = isReady ? R.Colors.primary : R.Colors.grey50;
  return (
    <Page
      title={R.I18n.t('store_thank_you')}
      backgroundColor={R.Colors.white}
      scrolls="form"
      scrollProps={{ bounces: false, keyboardDismissMode: 'interactive' }}
    >
      <View style={styles.form}>
        <Row
          title={visitDate}
          onPress={() => {
            // The keyboard may still be open from a number field and would share the screen with
            // the picker.
            Keyboard.dismiss();
            setPicking(true);
          }}
        >
          <AppText style={styles.date} text={year + R.I18n.t('year')} />
          <AppText style={styles.date} text={month + R.I18n.t('month')} />
          <AppText style={styles.date} text={day + R.I18n.t('day')} />
        </Row>
        <NumberRow
          ref={people}
          title={R.I18n.t('number_of_people')}
          unit="人"
          value={form.people}
          onChangeText={(text) => change({ people: typedNumber(text, form.people) })}
          onSubmitEditing={() => spent.current?.focus()}
        />
        <NumberRow
          ref={spent}
          title={R.I18n.t('store_usage_amount')}
          unit="円"
          value={form.spent}
          onChangeText={(text) => change({ spent: typedNumber(text, form.spent) })}
          onSubmitEditing={() => comments.current?.focus()}
        />
        <AppText
          aria-hidden
          style={[styles.title, styles.label, { color: R.Colors.dark, fontFamily: R.Fonts.bold }]}
          text={R.I18n.t('comment')}
        />
        <AppInput
          ref={comments}
          multiline
          aria-label={R.I18n.t('comment')}
          value={form.comments}
          onChangeText={(text) => change({ comments: text })}
          style={[styles.comments, { height: DeviceHeight({ small: 164, default: 189 }) }]}
          textStyle={[styles.words, { fontFamily: R.Fonts.regular }]}
        />
        <AppButton
          isFinal
          title={R.I18n.t('store_thank_you_btn')}
          disabled={!isReady}
          loading={isSending}
          fillColor={buttonColor}
          strokeColor={buttonColor}
          textColor="white"
          textStyle={{ fontFamily: R.Fonts.bold, fontSize: 14 }}
          onClicked={() => void send(form)}
          style={{ height: 44, marginVertical: DeviceHeight({ small: 16, default: 32 }) }}
        />
      </View>
      <DateTimePickerView
        visible={isPicking}
        title={visitDate}
        type="DATE_FULL"
        value={firstDate}
        id="date"
        pickerItemTextColor={R.Colors.pickerItemText}
        callback={(_id, date) => {
          // The date enters the form here. Closing through `toggle` leaves the form as it was.
          change({ date });
          setPicking(false);
        }}
        toggle={() => setPicking(false)}
      />
    </Page>
  );
}

/**
 * Holds only fixed values. Colours, fonts and heights that depend on the device come from R while
 * the components render.
 */
const styles = StyleSheet.create({
  form: { padding: 16 },
  row: { alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth, flexDirection: 'row', minHeight: 48 },
  title: { fontSize: 12 },
  value: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end' },
  date: { minWidth: 44, textAlign: 'right' },
  number: { alignSelf: 'stretch', flex: 1, fontSize: 14, padding: 0, textAlign: 'right' },
  label: { marginBottom: 8, marginTop: 16 },
  comments: { paddingVertical: 8 },
  words: { fontSize: 14, textAlignVertical: 'top' },
});
