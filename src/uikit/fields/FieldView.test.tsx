/*
 * Draws single fields and checks them from the outside: the fault that `validate` finds, how long
 * a warning stays, what is reported for typed and pasted numbers, and what becomes of a choice
 * that is gone. Nothing writes reported answers back into the field, so the text that changes on
 * screen is the input's local copy.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';

import type { RegistrationField } from '#/core/api/types/registration';
import { R } from '#/resource/registry';

import { FieldView, type FieldViewHandle } from './FieldView';

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));

/**
 * `props` come last, so a test can turn `editable` off. The returned ref holds the handle once the
 * field is drawn.
 */
const draw = (field: Partial<RegistrationField>, props = {}) => {
  const view = createRef<FieldViewHandle>();
  render(<FieldView ref={view} id="field" editable value={{ id: 'field', ...field }} {...props} />);
  return view;
};
const isShown = (id: string) => screen.queryByTestId(id) !== null;

// The first value is a normal and a full-width space, which together count as no answer. A URL
// field fails when empty even though it is not required, and spaces in front are not forgiven.
test.each([
  [{ required: true, value: ' 　' }, 'required'],
  [{ required: true, value: '花子' }, undefined],
  [{ value: '' }, undefined],
  [{ displayStyle: 'URL', value: '' }, 'VALIDATION_URL_ERROR'],
  [{ displayStyle: 'URL', value: 'https://pelorin.example/menu?x=1#top' }, undefined],
  [{ displayStyle: 'URL', value: ' https://pelorin.example' }, 'VALIDATION_URL_ERROR'],
  [{ displayStyle: 'URL', value: `https://${'a'.repeat(50_000)}` }, 'VALIDATION_URL_ERROR'],
] as const)('the answer %j gives the error %s', (field, fault) => {
  const view = draw(field);
  act(() => expect(view.current?.validate()).toBe(fault !== undefined));
  // Without a fault both sides are undefined, because no bubble is found.
  expect(screen.queryByTestId(R.IDs.fieldTextError)?.textContent).toBe(fault && R.I18n.t(fault));
});

test('the bubble goes after two seconds and the alert icon stays, except beside a postal code', () => {
  jest.useFakeTimers();
  const name = draw({ required: true });
  act(() => void name.current?.validate());
  act(() => jest.advanceTimersByTime(2000));
  expect([isShown(R.IDs.fieldTextError), isShown(R.IDs.validateButton)]).toEqual([false, true]);
  // Without this the first field's icon would still be on the page and be found by the check
  // below.
  cleanup();

  const zipCode = draw({ behavior: 'ZIP_CODE' });
  act(() => zipCode.current?.showErrorZipcode());
  expect([isShown(R.IDs.fieldTextError), isShown(R.IDs.validateButton)]).toEqual([true, false]);
  jest.useRealTimers();
});

// The country code +81 gives way to one leading 0, also where (0) follows it, while +1 stays. An
// address is not a number, so its hyphen and space are kept.
test.each([
  ['+81 90-1234-5678', { displayStyle: 'PHONE' }, '09012345678'],
  ['＋８１（０）９０ー１２３４ー５６７８', { displayStyle: 'PHONE' }, '09012345678'],
  ['+1 (415) 555-0100', { displayStyle: 'PHONE' }, '+14155550100'],
  ['〒１５０−００４３', { behavior: 'ZIP_CODE' }, '1500043'],
  ['1-2 3', { displayStyle: 'ADDRESS' }, '1-2 3'],
])('"%s" pasted in %j is reported as "%s"', (value, field, reported) => {
  const updateValue = jest.fn();
  draw(field, { updateValue });
  // One change from empty to the full text counts as a paste, so the cleaned number shows without
  // a blur.
  fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  expect(updateValue).toHaveBeenCalledWith('field', reported);
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe(reported);
});

test('a number typed with a leading + keeps it until the field loses the focus', () => {
  draw({ displayStyle: 'PHONE' });
  const input = screen.getByRole<HTMLInputElement>('textbox');
  fireEvent.focus(input);
  // Sends one change per key, because a jump of several characters would be taken for a paste.
  for (const key of '+8190') fireEvent.change(input, { target: { value: input.value + key } });
  expect(input.value).toBe('+8190');
  fireEvent.blur(input);
  expect(input.value).toBe('090');
});

test('a choice that is no longer offered can be read, but the member has to choose again', () => {
  const field = {
    name: 'ご職業',
    inputType: 'DROPDOWN',
    value: 'old',
    values: [{ id: 'new', optionName: '会社員' }],
  };
  const showOptionListPicker = jest.fn();
  draw({ ...field, placeHolder: '選択' }, { showOptionListPicker });
  fireEvent.click(screen.getByRole('button', { name: 'ご職業 選択' }));
  expect(showOptionListPicker).toHaveBeenCalledWith('field', expect.objectContaining(field), true, 'ご職業');
  // Read-only, the stored value itself appears, since no option carries that id any more.
  draw(field, { editable: false });
  expect(screen.getByText('old')).toBeTruthy();
});
