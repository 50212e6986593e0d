/*
 * Tests the postcode lookup of the address form through its rendered fields and button. Each test
 * opens a form with its own list of pending lookups, types and presses, and then settles a lookup
 * by its index. That puts the test in charge of what happens between the question and the answer.
 * The checks look at the field values and at the messages passed to the toast.
 */
import { act, fireEvent } from '@testing-library/react';
import { useState } from 'react';
import { legacy_createStore } from 'redux';

import { ApiService } from '#/core/api/ApiService';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import { renderPage } from '#tests/unit/renderPage';

import { emptyAddress } from './address';
import { AddressForm } from './AddressForm';

beforeEach(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));

function Form() {
  // Keeps the address as a parent page would, because the form itself holds no field values.
  const [address, setAddress] = useState(emptyAddress);
  return <AddressForm address={address} onChange={(change) => setAddress({ ...address, ...change })} />;
}

/** Renders the form. The test itself answers the lookups. */
function open() {
  // Each lookup adds its resolve and reject here, so answers[0] belongs to the first request and
  // answers[1] to the second.
  const answers: { resolve: (reply: object) => void; reject: (error: unknown) => void }[] = [];
  const lookUp = jest.fn(() => new Promise((resolve, reject) => answers.push({ resolve, reject })));
  Object.assign(ApiService, { getAddressByZipcode: lookUp });
  // Spying again on a method that is already spied on returns the same spy, so calls from an
  // earlier test are cleared.
  const told = jest.spyOn(Toast, 'tell').mockClear();
  const store = legacy_createStore(() => ({ connection: { isConnected: true } }));
  const { getByTestId } = renderPage(<Form />, store);
  const input = (name: string) => getByTestId(`order_${name}`) as HTMLInputElement;
  const type = (postcode: string) => fireEvent.change(input('zipCode'), { target: { value: postcode } });
  return { answers, lookUp, told, input, type, press: () => fireEvent.click(getByTestId('btn_look_up_address')) };
}

test('the address of a postcode replaces what was typed', async () => {
  const { answers, lookUp, input, type, press } = open();
  // The postcode is still empty and the button disabled, so this press must send nothing. The
  // single call expected below proves it.
  press();
  fireEvent.change(input('addressLine2'), { target: { value: 'typed' } });
  type('1500001');
  press();
  expect(lookUp.mock.calls).toEqual([['150-0001']]);
  // The address repeats the prefecture. The expected second line is 渋谷区, without the leading 東京都.
  await act(async () => answers[0]?.resolve({ status: 0, prefecture: '東京都', address: '東京都渋谷区' }));
  expect([input('addressLine1').value, input('addressLine2').value]).toEqual(['東京都', '渋谷区']);
});

// Status 0 without any address lines counts as unknown, just like status 1.
test.each([{ status: 0 }, { status: 1 }])(
  'an unknown postcode (%p) keeps what was typed, and says so',
  async (reply) => {
    const { answers, told, input, type, press } = open();
    fireEvent.change(input('addressLine1'), { target: { value: '東京都' } });
    type('9999999');
    press();
    await act(async () => answers[0]?.resolve(reply));
    expect(input('addressLine1').value).toBe('東京都');
    expect(told.mock.calls).toEqual([['register_zipcode_error']]);
  },
);

test('after a change of the postcode, the answer or failure of the old lookup is dropped', async () => {
  const { answers, told, input, type, press } = open();
  type('1500001');
  press();
  type('5300001');
  // This answer belongs to 150-0001, but the field now holds 530-0001, so the first line must stay
  // empty.
  await act(async () => answers[0]?.resolve({ status: 0, prefecture: '東京都', address: '渋谷区' }));
  expect(input('addressLine1').value).toBe('');
  press();
  // The second lookup fails while its postcode is still in the field, so the member is told. The
  // single message shows that the first lookup ended silently.
  await act(async () => answers[1]?.reject(new Error('TIMED_OUT')));
  expect(told.mock.calls).toEqual([['error_has_occurred']]);
});
