/*
 * Drives the amount field through its two step buttons and compares the full list of reported
 * amounts, so that a missing or surplus report fails too. A last table checks the font sizes by
 * themselves.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { R } from '#/resource/registry';

import { amountFontSize } from './amountSteps';
import { NumberInputText, type NumberInputTextProps } from './NumberInputText';

jest.mock('#/uikit/pickers/OptionPicker', () => ({ OptionPicker: () => null }));

const bounds = { minInput: 100, maxInput: 1000, unitNumber: 100 };

/**
 * Each `change` starts from the first props again, so an earlier change does not last: `change({
 * maxInput: 500 })` also puts the step back to 100.
 */
function open(props: Partial<NumberInputTextProps>) {
  const reported: number[] = [];
  const input = (changed: Partial<NumberInputTextProps>) => (
    <NumberInputText fontSize={42} onValueChange={(amount) => reported.push(amount)} {...props} {...changed} />
  );
  const { rerender } = render(input({}));
  return { reported, change: (changed: Partial<NumberInputTextProps>) => rerender(input(changed)) };
}
const press = (...steps: ('increase' | 'decrease')[]) =>
  steps.forEach((step) => fireEvent.click(screen.getByRole('button', { name: R.I18n.t(`amount_${step}`) })));

// With an upper bound of 250, the first press gives 200. The second would give 300, so the button
// is disabled and nothing is reported. One press down gives 100, and the other two are ignored.
test.each<[string, Partial<NumberInputTextProps>, number[]]>([
  ['stays between its bounds', { ...bounds, maxInput: 250 }, [100, 200, 100]],
  ['begins at its lower bound', bounds, [100, 200, 300, 200, 100]],
  ['has no more digits than allowed', { ...bounds, minInput: 900, maxLength: 3 }, [900]],
  ['without a step cannot change', { ...bounds, unitNumber: 0 }, [100]],
  ['stays at 0 with too little to spend', { ...bounds, maxInput: 99 }, [0]],
  ['stays at 0 without an upper bound', { ...bounds, maxInput: undefined }, [0]],
])('an amount %s', (_name, props, expected) => {
  const { reported } = open(props);
  press('increase', 'increase', 'decrease', 'decrease', 'decrease');
  expect(reported).toEqual(expected);
});

test('an amount starts again when a bound changes, and at no other time', () => {
  const { reported, change } = open(bounds);
  press('increase');
  change({ unitNumber: 50 });
  change({ maxInput: 500 });
  expect(reported).toEqual([100, 200, 100]);
});

// Every digit after the third takes 6 off, until 24 is reached.
test.each([
  [999, 42],
  [1000, 36],
  [10_000, 30],
  [100_000, 24],
  [1_000_000, 24],
])('the digits of %s are %s high', (amount, size) => {
  expect(amountFontSize(42, amount)).toBe(size);
});
