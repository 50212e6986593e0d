/*
 * Checks that a refused repeat booking is explained to the member. The mocked popup presses its
 * second option, the one that books again, as soon as it is shown. The promise said settles with
 * the toast's text; without a toast the test would end in Jest's timeout.
 */
import { Failure } from '#/core/failure';
import { type AlertPopup, Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';

import { bookingTexts, showNews } from './bookings';

test('who asks for one more, which cannot be booked, reads why', async () => {
  const pressAgain = async (popup: unknown) => (popup as AlertPopup).options?.[1]?.onPress?.();
  jest.spyOn(Popup, 'showPopup').mockImplementation(pressAgain);
  const said = new Promise((resolve) => jest.spyOn(Toast, 'say').mockImplementation(resolve));
  const what = { accountId: 'any', name: 'a beer' };
  const note = { kind: 'any', key: 'any', what, state: 'booked', requestId: '1', since: 0, tried: 0 } as const;
  const error = new Failure('unreachable', 'error_no_internet_connection');
  await showNews({ note, texts: bookingTexts, again: async () => ({ kind: 'refused', error }) });
  expect(await said).toBe(R.I18n.t('error_no_internet_connection'));
});
