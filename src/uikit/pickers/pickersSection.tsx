/*
 * Shows pickers and related fields as examples in the gallery, each wrapped in a named `State`.
 * `Steps` and `Day` keep their own open flag and chosen value, so one example does not disturb
 * another. A button opens the picker; the callback stores the choice and closes it, while `toggle`
 * closes it and leaves the value alone.
 */
import { useState } from 'react';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PasswordTextInput } from '#/uikit/fields/PasswordTextInput';
import { SelectionField } from '#/uikit/fields/SelectionField';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { DateTimePickerView } from './DateTimePickerView';
import { OptionPicker } from './OptionPicker';

/**
 * '100' to '3000' in hundreds. Index 4 gives '500', the value that `Steps` starts with.
 */
const steps = Array.from({ length: 30 }, (_, index) => String(100 * (index + 1)));
const places = ['玄関先', '宅配ボックス', 'ガスメーターボックス', '管理人・受付へのお預け', '自転車のかご'];

/**
 * Half hours from '9:00' to '22:30'. Index 23 gives 9 + 11 = 20 and is odd, hence '20:30', which
 * `Section` preselects.
 */
const times = Array.from({ length: 28 }, (_, index) => `${9 + Math.floor(index / 2)}:${index % 2 ? '30' : '00'}`);

function Opener({ title, onPress }: { title: string; onPress: () => void }) {
  return <ColoredButton title={title} titleColor="white" backgroundColor="#1A1A1A" onClicked={onPress} />;
}

function Steps() {
  const [open, setOpen] = useState(false);
  // Keep this an entry of `steps`; for any other text `indexOf` would hand -1 to the picker as its
  // current index.
  const [value, setValue] = useState('500');
  return (
    <>
      <Opener title={`${value} P`} onPress={() => setOpen(true)} />
      <OptionPicker
        title="ポイント数"
        data={steps}
        currentIndex={steps.indexOf(value)}
        visible={open}
        toggle={() => setOpen(false)}
        callback={(option) => {
          setValue(option);
          setOpen(false);
        }}
        pickerItemTextColor={R.Colors.pickerItemText}
      />
    </>
  );
}

function Day({ type, start }: { type: string; start?: string }) {
  const [open, setOpen] = useState(false);
  // Stays undefined without `start`, and the button then shows `type`, such as 'DATE_MONTH', until
  // a date is chosen.
  const [value, setValue] = useState(start);
  return (
    <>
      <Opener title={value ?? type} onPress={() => setOpen(true)} />
      <DateTimePickerView
        id={type}
        title="ご来店日"
        type={type}
        value={start}
        visible={open}
        toggle={() => setOpen(false)}
        callback={(_id, date) => {
          setValue(date);
          setOpen(false);
        }}
        pickerItemTextColor={R.Colors.pickerItemText}
      />
    </>
  );
}

function Section() {
  // Shared by both password examples, so that they differ only in the validation result.
  const look = {
    loginFormColor: R.Colors.loginForm,
    loginWarningColor: R.Colors.loginWarning,
    placeHolderColor: '#595959',
    showDivider: true,
  };
  return (
    <>
      <State name="steps">
        <Steps />
      </State>
      <State name="whole date">
        <Day type="DATE_FULL" start="2024/1/31" />
      </State>
      <State name="month">
        <Day type="DATE_MONTH" />
      </State>
      <State name="sheet" wide>
        <SelectionField values={places} hint="置き配の場所" />
        <SelectionField values={places} hint="置き配の場所" selectedValue="管理人・受付へのお預け" />
        <SelectionField values={times} hint="お届け時刻" selectedValue="20:30" />
      </State>
      <State name="password" wide>
        <PasswordTextInput {...look} />
      </State>
      <State name="password wrong" wide>
        <PasswordTextInput {...look} isValidatePassword validator={{ valid: false, msg: 'error_invalid_password' }} />
      </State>
    </>
  );
}

export const pickersSection: GallerySection = { name: 'Pickers', Section };
