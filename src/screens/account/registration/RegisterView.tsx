/*
 * Renders the registration form, checks the answers and sends them. Typed texts, picked values and
 * looked-up addresses all pass through `update`, which stores the value and then validates the
 * field. Submitting validates the whole form, then either scrolls to the first faulty field or
 * saves, and closes the form if there is a page to go back to. A map of refs by field id connects
 * these steps with the mounted inputs, and `inProcess` blocks touches and a second submission
 * while the answers are being saved.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { updateRegistrationFieldsAction } from '#/action/registration';
import { getAddressByZipcode } from '#/action/session/registrationForm';
import { Analytics } from '#/core/analytics/Analytics';
import { patiently } from '#/core/api/patiently';
import type { RegistrationField } from '#/core/api/types/registration';
import { requireConnection } from '#/core/connectionCheck';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsMounted } from '#/core/hooks/useIsMounted';
import type { Routes } from '#/core/navigation/routes';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { firstRetailerId } from '#/store/selectors/membership';
import { kindOfField } from '#/uikit/fields/fieldRules';
import { FieldView, type FieldViewHandle } from '#/uikit/fields/FieldView';
import { type KeyboardScrollHandle, KeyboardScrollView } from '#/uikit/page/KeyboardScrollView';
import { DateTimePickerView } from '#/uikit/pickers/DateTimePickerView';
import { OptionListPickerView } from '#/uikit/pickers/OptionListPickerView';

import { refusalOf, showRefusal } from '../signIn/refusal';
import { PAUSE } from '../signIn/shell';
import { RegisterButtons } from './RegisterButtons';
import { useRegistrationFields } from './useRegistrationFields';

/** Height of most fields. The form also scrolls by this when the member presses "next" on the keyboard. */
const FIELD_HEIGHT = 80;

interface RegisterViewProps {
  retailerId?: string;
  storeId?: string;
  /** Called with true before the form is sent, and with false afterwards. */
  onSubmitPress: (inProcess: boolean) => void;
  signOut: () => Promise<void>;
}

/**
 * Handles for one row of the form: `view` validates and focuses the input, and `place` is measured
 * to find out whether the row is visible. Both are null while the row is not mounted.
 */
interface FieldRefs {
  view: FieldViewHandle | null;
  place: View | null;
}

const fieldColors = () => ({
  iconColor: R.Colors.registerFieldIcon,
  labelColor: R.Colors.registerFieldPlaceholder,
  placeHolderColor: R.Colors.registerFieldPlaceholder,
  textColor: R.Colors.registerFieldText,
  separateLineColor: R.Colors.registerSeparateLine ?? R.Colors.registerFieldPlaceholder,
  warningColor: R.Colors.loginWarning,
  placeholderColorDimRatio: R.Constants.placeholderColorDimRatio,
  fontFamily: R.Fonts.regular,
});

/** Saves the answers. If that fails, it tells the member and resolves with false. */
function useSave({ retailerId, storeId = '' }: Pick<RegisterViewProps, 'retailerId' | 'storeId'>) {
  const appStore = useAppStore();
  const dispatch = useAppDispatch();
  const { isFocused } = useNavigation();
  return async (fields: readonly RegistrationField[]): Promise<boolean> => {
    const { user, store, pin } = appStore.getState();
    if (!user.sessionId) return false;
    try {
      requireConnection(appStore);
      // The first known retailer wins: the one passed in, then the one in `pin`, then the first
      // one in the store. `??` passes over null and undefined only, so an empty `retailerId` would
      // be used as it is.
      const retailer = retailerId ?? pin.retailerId ?? firstRetailerId({ store }) ?? '';
      const action = updateRegistrationFieldsAction(fields, user.sessionId, retailer, storeId);
      await patiently(() => dispatch(action), isFocused);
    } catch (error) {
      // A member who has already left the screen gets no message, but the caller still learns of
      // the failure from the false below.
      if (isFocused()) showRefusal(refusalOf(error));
      return false;
    }
    Analytics.logEvent('register_success');
    return true;
  };
}

/** The registration form: one input for each field that the platform asks for. */
export function RegisterView({ retailerId, storeId, onSubmitPress, signOut }: RegisterViewProps) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  const { fields, hasAnswers, answer } = useRegistrationFields();
  const save = useSave({ retailerId, storeId });
  // True only if the form is for a known retailer and the member has an account with a different
  // one. For retailer 'A', accounts with 'A' and 'B' give true, while an account with 'A' alone
  // gives false.
  const hasOtherCard = useAppSelector(
    ({ user }) =>
      retailerId !== undefined && Boolean(user.accounts?.some(({ retailer }) => retailer.id !== retailerId)),
  );
  const isMounted = useIsMounted();
  const [inProcess, setInProcess] = useState(false);
  // Undefined until a picker is first opened. Closing only turns `isOpen` off and keeps the field,
  // so the picker stays mounted with its title and value while it becomes invisible.
  const [picker, setPicker] = useState<{ field: RegistrationField; isOpen: boolean }>();
  const scroll = useRef<KeyboardScrollHandle>(null);
  // Kept in a ref because the rows fill it while they mount, which must not cause another render.
  const refs = useRef(new Map<string, FieldRefs>()).current;
  // Creates the entry on first use and returns the same object for that id from then on. Handles
  // written into it by the rows can therefore be found by every later caller.
  const refsOf = ({ id }: RegistrationField): FieldRefs => {
    const known = refs.get(id) ?? { view: null, place: null };
    refs.set(id, known);
    return known;
  };

  const update = (field: RegistrationField, value: string) => {
    // The member has chosen a value and no longer needs the keyboard.
    if (kindOfField(field) !== 'text') Keyboard.dismiss();
    // Must come before `validate`: it writes the value into the field object itself, so the check
    // sees the new value without waiting for a render.
    answer(field, value);
    refsOf(field).view?.validate();
  };
  const openPicker = (field: RegistrationField) => {
    Keyboard.dismiss();
    setPicker({ field, isOpen: true });
  };
  const closePicker = () => setPicker((current) => current && { ...current, isOpen: false });
  const pick = (field: RegistrationField, value: string) => {
    closePicker();
    update(field, value);
  };

  // A failed request becomes undefined and so ends like a reply without an address: the field
  // shows its zip code error.
  const findAddress = async (field: RegistrationField, zipCode: string) => {
    const reply = await dispatch(getAddressByZipcode(zipCode)).catch(() => undefined);
    const address = reply?.data.address;
    if (!isMounted()) return;
    if (!address) return refsOf(field).view?.showErrorZipcode();
    Keyboard.dismiss();
    // If several fields take an address, the last one gets it; if none does, the address is
    // dropped. `fields` may come from an older render by now, which works because `answer` finds
    // the field by its id.
    const target = fields.findLast(({ behavior }) => behavior === 'ADDRESS');
    if (target) update(target, address);
  };

  // The position is measured in the window, so a row counts as visible only if it lies completely
  // between the top bar and `MAX_HEIGHT`. The scroll target is an estimate from the usual row
  // height: index 5 gives 80 * 5 = 400.
  const bringIntoView = (index: number, field: RegistrationField) =>
    refsOf(field).place?.measureInWindow((_x, top, _width, height) => {
      const isVisible = top >= R.Dimens.TopBarHeight && top + height <= R.Dimens.MAX_HEIGHT;
      if (!isVisible) scroll.current?.scrollTo(FIELD_HEIGHT * index);
    });
  const submit = async () => {
    // The keyboard's "done" key also leads here through `goOn`, so the state of the button alone
    // would not stop a second submission.
    if (inProcess) return;
    // Validates all fields, not only those up to the first error, so that each one shows its warning.
    const faulty = fields.filter((field) => refsOf(field).view?.validate());
    // `filter` keeps the order of the form, so this is the topmost faulty field.
    const [first] = faulty;
    if (first) return bringIntoView(fields.indexOf(first), first);
    setInProcess(true);
    onSubmitPress(true);
    await sleep(PAUSE);
    // A failed request comes back as false, not as an exception, so the lines below unlock the
    // form after a failure too.
    const isSaved = await save(fields);
    if (!isMounted()) return;
    setInProcess(false);
    onSubmitPress(false);
    // If the form is the first screen, the app replaces it by itself. Otherwise it closes here.
    if (isSaved && navigation.canGoBack()) navigation.popToTop();
  };
  // After the last field there is no next one: with three fields, index 2 reads `fields[3]`, gets
  // undefined and submits the form.
  const goOn = (index: number) => {
    const next = fields[index + 1];
    if (!next) return void submit();
    scroll.current?.scrollBy(FIELD_HEIGHT);
    refsOf(next).view?.focus();
  };

  const pickerProps = picker && {
    id: picker.field.id,
    visible: picker.isOpen,
    title: picker.field.name,
    // The id can be ignored, because the picker was opened for exactly this field.
    callback: (_id: string, value: string) => pick(picker.field, value),
    toggle: closePicker,
    pickerItemTextColor: R.Colors.pickerItemText,
  };
  return (
    <View style={[styles.form, { pointerEvents: inProcess ? 'none' : 'auto' }]} aria-busy={inProcess}>
      <KeyboardScrollView ref={scroll} testID={R.IDs.viewContainerRegister} contentContainerStyle={styles.content}>
        {fields.map((field, index) => {
          const isLast = index === fields.length - 1;
          // Both ref callbacks below write into this one entry. React calls them with null when
          // the row goes away, and the optional calls above then skip it.
          const own = refsOf(field);
          return (
            <View
              key={field.id}
              ref={(place) => {
                own.place = place;
              }}
            >
              <FieldView
                ref={(view) => {
                  own.view = view;
                }}
                {...fieldColors()}
                value={field}
                id={field.id}
                editable
                isLastItem={isLast}
                returnKeyType={isLast ? 'done' : 'next'}
                updateValue={(_id, value) => update(field, value)}
                showDateTimePicker={() => openPicker(field)}
                showOptionListPicker={() => openPicker(field)}
                onSubmitEditing={() => goOn(index)}
                onZipCodePress={(zipCode) => findAddress(field, zipCode)}
              />
            </View>
          );
        })}
        <RegisterButtons
          inProcess={inProcess}
          hasOtherCard={hasOtherCard}
          hasAnswers={hasAnswers}
          onRegister={() => void submit()}
          onCancel={signOut}
        />
      </KeyboardScrollView>
      {pickerProps &&
        (kindOfField(picker.field) === 'date' ? (
          <DateTimePickerView
            {...pickerProps}
            key={picker.field.id}
            type={picker.field.inputType}
            value={picker.field.value}
          />
        ) : (
          <OptionListPickerView {...pickerProps} key={picker.field.id} value={picker.field} />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  content: { paddingHorizontal: 24 },
});
