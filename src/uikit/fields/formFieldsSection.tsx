/*
 * Shows registration fields in three situations: a form that can be filled in, two fields with
 * their errors, and the same form as read-only text. `createForm` supplies the field objects, and
 * `Form` keeps one set of them, writes answers straight into them and redraws itself by hand.
 * Answers arrive from typing, from a picker or from the simulated postal code lookup, and all of
 * them go through `update`. The views are reached through refs kept by field id, for validation,
 * focus and the postal code error.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import type { RegistrationField } from '#/core/api/types/registration';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { DateTimePickerView } from '#/uikit/pickers/DateTimePickerView';
import { OptionListPickerView } from '#/uikit/pickers/OptionListPickerView';

import { FieldView, type FieldViewHandle } from './FieldView';

/**
 * The position becomes the id, as a string: '会社員' is '0' and 'その他' is '4'. A field's `value` holds
 * this id and not the name, so reordering the list changes what a stored answer means.
 */
const jobs = ['会社員', '自営業', '主婦・主夫', '学生', 'その他'].map((optionName, id) => ({
  id: `${id}`,
  optionName,
}));
const genders = ['女性', '男性', '回答しない'].map((optionName, id) => ({ id: `${id}`, optionName }));

/**
 * A function and not a constant, because `Form` changes the objects in place. Each call gives new
 * field objects, so answers typed there do not leak into the read-only list. The option arrays
 * `genders` and `jobs` are shared between calls and must not be changed.
 */
const createForm = (): RegistrationField[] => [
  {
    id: 'name',
    name: 'お名前',
    displayStyle: 'NAME',
    inputType: 'TEXTBOX',
    required: true,
    placeHolder: '例）山田 花子',
  },
  {
    id: 'gender',
    name: '性別',
    displayStyle: 'GENDER',
    inputType: 'DROPDOWN',
    required: true,
    values: genders,
  },
  {
    id: 'birth',
    name: '生年月日',
    displayStyle: 'BIRTHDAY',
    fieldType: 'DATE',
    inputType: 'DATE_FULL',
    required: true,
  },
  { id: 'phone', name: '電話番号', displayStyle: 'PHONE', inputType: 'TEXTBOX', required: true },
  {
    id: 'zip',
    name: '郵便番号',
    behavior: 'ZIP_CODE',
    inputType: 'TEXTBOX',
    placeHolder: 'ハイフンなしの半角数字で入力',
  },
  { id: 'address', name: 'ご住所', displayStyle: 'ADDRESS', behavior: 'ADDRESS', inputType: 'TEXTAREA' },
  { id: 'job', name: 'ご職業', inputType: 'DROPDOWN', values: jobs, placeHolder: '選択してください' },
  { id: 'wedding', name: '記念日', fieldType: 'DATE', inputType: 'DATE_MONTHDAY', value: '05/07' },
  {
    id: 'family',
    name: 'ご家族のお誕生月',
    fieldType: 'DATE',
    inputType: 'DATE_MONTH',
    placeHolder: '選択してください',
  },
  {
    id: 'kid',
    name: 'お子さまの生まれ年月',
    fieldType: 'DATE',
    inputType: 'DATE_YEARMONTH',
    value: '2019/11',
  },
  { id: 'site', name: 'ホームページ', displayStyle: 'URL', inputType: 'TEXTBOX', placeHolder: 'https://' },
];

/**
 * Matched to the fields of `createForm` by position, so both must keep the same order. '0' at
 * index 1 is the gender '女性', and '3' at index 6 is the job '学生'. Fields from index 7 on find no
 * entry here and show their own value, if they have one.
 */
const answers = ['山田 花子', '0', '1985/03/09', '09012345678', '1500043', '東京都渋谷区道玄坂', '3'];

function useLook() {
  return {
    textColor: R.Colors.registerFieldText,
    placeHolderColor: R.Colors.registerFieldPlaceholder,
    labelColor: R.Colors.registerFieldText,
    placeholderColorDimRatio: 0.6,
    iconColor: R.Colors.registerFieldIcon,
    warningColor: R.Colors.loginWarning,
  };
}

/** A whole form as a screen keeps it. */
function Form() {
  // React calls `createForm` for the first render and then keeps that array. The setter is dropped
  // because answers are written into the objects, not into a new array.
  const [fields] = useState(createForm);
  // A new `{}` never equals the one before, so `redraw({})` makes React render again although
  // `fields` is still the same array.
  const [, redraw] = useState({});
  // One state serves both pickers, since only one field is picked at a time. The empty id matches
  // no field, so `picked` is undefined until a picker is first opened.
  const [picker, setPicker] = useState({ id: '', type: '', visible: false });
  // Holds the field views by field id. React sets an entry to null when a view goes away, hence
  // the `?.` at each use.
  const views = useRef<Partial<Record<string, FieldViewHandle | null>>>({}).current;
  const look = useLook();
  const picked = fields.find(({ id }) => id === picker.id);
  const isDate = picked?.fieldType === 'DATE';
  // The order matters: the answer is written first, so the view, which was given this same object,
  // can already find it there when `validate` runs. The redraw comes last and brings the new
  // answer to the screen. An unknown id changes no field.
  const update = (id: string, value: string) => {
    const field = fields.find((one) => one.id === id);
    if (field) field.value = value;
    views[id]?.validate();
    redraw({});
  };
  // Keeps the id and type while hiding. If the id were cleared too, `isDate` would turn false and
  // the date picker would be removed at once instead of being told that it is no longer visible.
  const close = () => setPicker({ ...picker, visible: false });
  const pick = (id: string, value: string) => {
    close();
    update(id, value);
  };
  // The date picker exists only while a date field is picked, and its key is the field id, so
  // moving from one date field to another starts a new picker without the old one's state. The
  // option picker stays mounted and is merely kept hidden for dates.
  return (
    <View style={{ backgroundColor: R.Colors.registerBackground, paddingHorizontal: 16 }}>
      {fields.map((field, index) => (
        <FieldView
          {...look}
          key={field.id}
          ref={(view) => {
            views[field.id] = view;
          }}
          id={field.id}
          value={field}
          editable
          isLastItem={index === fields.length - 1}
          updateValue={update}
          showDateTimePicker={(id, _value, visible, _name, type = '') => setPicker({ id, type, visible })}
          showOptionListPicker={(id, _field, visible) => setPicker({ id, type: '', visible })}
          onSubmitEditing={() => views[fields[index + 1]?.id ?? '']?.focus()}
          onZipCodePress={async (zipCode) => {
            // Imitates a lookup that takes a second. '1500043' starts with 1 and fills in the
            // address; '9999999' leads to the error. Calling `update` after the wait is fine even
            // if the form was redrawn meanwhile, because `fields`, `views` and `redraw` stay the
            // same between renders.
            await new Promise((resolve) => setTimeout(resolve, 1000));
            if (zipCode.startsWith('1')) update('address', '東京都渋谷区道玄坂');
            else views.zip?.showErrorZipcode();
          }}
        />
      ))}
      <ColoredButton
        title="確認する"
        titleColor="white"
        backgroundColor="#1A1A1A"
        style={{ marginVertical: 16 }}
        onClicked={() => fields.forEach(({ id }) => views[id]?.validate())}
      />
      {isDate && (
        <DateTimePickerView
          key={picker.id}
          visible={picker.visible}
          title={picked.name}
          type={picker.type}
          value={picked.value}
          id={picker.id}
          callback={pick}
          toggle={close}
          pickerItemTextColor={R.Colors.pickerItemText}
        />
      )}
      <OptionListPickerView
        visible={picker.visible && !isDate}
        title={picked?.name}
        value={picked}
        id={picker.id}
        callback={pick}
        toggle={close}
        pickerItemTextColor={R.Colors.pickerItemText}
      />
    </View>
  );
}

function Wrong() {
  const field = useRef<FieldViewHandle>(null);
  const zip = useRef<FieldViewHandle>(null);
  const look = useLook();
  // Errors appear only on request, so they are asked for once after mounting, when React has
  // already filled both refs. The name fails as a required field without a value; the postal code
  // error is shown directly, without a check.
  useEffect(() => {
    field.current?.validate();
    zip.current?.showErrorZipcode();
  }, []);
  return (
    <>
      <FieldView
        {...look}
        ref={field}
        id=""
        editable
        value={{ id: '', name: 'お名前', displayStyle: 'NAME', required: true }}
      />
      <FieldView
        {...look}
        ref={zip}
        id=""
        editable
        value={{ id: '', name: '郵便番号', behavior: 'ZIP_CODE', value: '9999999' }}
      />
    </>
  );
}

/**
 * The last state leaves out `editable` and builds new fields on each render. `??` lets a preset
 * answer such as '05/07' win over the list of answers.
 */
function Section() {
  const look = useLook();
  return (
    <>
      <State name="to fill in" wide>
        <Form />
      </State>
      <State name="wrong" wide>
        <Wrong />
      </State>
      <State name="to be read" wide>
        {createForm().map((field, index) => (
          <FieldView
            {...look}
            key={field.id}
            id={field.id}
            value={{ ...field, value: field.value ?? answers[index] }}
          />
        ))}
      </State>
    </>
  );
}

export const formFieldsSection: GallerySection = { name: 'FormFields', Section };
