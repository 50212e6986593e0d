import { R } from '#/resource/registry';

import { fromPickedDate, toPickedDate, toShownDate } from './registrationDates';

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));

test.each([
  // Dates from the picker and dates stored by the platform show the same text.
  ['DATE_FULL', '1985/3/9', '1985年03月09日', '1985年03月09日', '1985/3/9'],
  ['DATE_FULL', '1985/03/09', '1985年03月09日', '1985年03月09日', '1985/3/9'],
  ['DATE_MONTHDAY', '1990/5/7', '05月07日', '05月07日', '1990/5/7'],
  ['DATE_MONTHDAY', '05/07', '05月07日', '05月07日', '1990/5/7'],
  ['DATE_MONTHDAY', '02/29', '02月29日', '02月29日', '1988/2/29'],
  ['DATE_MONTH', '1990/5/1', '05', '05月', '1990/5/1'],
  ['DATE_MONTH', '05', '05', '05月', '1990/5/1'],
  ['DATE_YEARMONTH', '2019/11', '2019年11月', '2019年11月', '2019/11'],
  // Not a date: it is shown as it is, and the picker opens at its default.
  ['DATE_FULL', '昭和60年', '昭和60年', '昭和60年', '1990/1/1'],
])('a %s of %s', (type, value, edited, read, picked) => {
  expect(toShownDate(type, value, true)).toBe(edited);
  expect(toShownDate(type, value)).toBe(read);
  expect(fromPickedDate(type, toPickedDate(type, value))).toBe(picked);
});
