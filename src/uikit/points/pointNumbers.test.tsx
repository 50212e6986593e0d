/*
 * Checks the exact text that `PrefixPointUnitText` renders for given props.
 */
import { render } from '@testing-library/react';

import { R } from '#/resource/registry';

import { PrefixPointUnitText, type PrefixPointUnitTextProps } from './PrefixPointUnitText';

beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));

const currencies = { second: { value: 7 } };
// With `typeData: 'second'` the number comes from `currencies`: 7 instead of the 3 visits, or 0
// without them. An unknown `type` still renders.
test.each<[PrefixPointUnitTextProps, string]>([
  [{ visited: 3 }, '3回'],
  [{ visited: 3, typeData: 'second', title: '来店', unit: '度' }, '来店0度'],
  [{ visited: 3, typeData: 'second', currencies }, '7回'],
  [{ visited: 3, type: 'unknown' as never }, '3回'],
])('%o reads %s', (props, text) => {
  expect(render(<PrefixPointUnitText {...props} />).container.textContent).toBe(text);
});
