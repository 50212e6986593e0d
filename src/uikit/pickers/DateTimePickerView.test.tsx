/*
 * Checks the date that the picker reports after its wheels are turned with arrow keys and the set
 * button is pressed.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { R } from '#/resource/registry';
import { LayerHost } from '#/uikit/popups/Layer';

import { DateTimePickerView } from './DateTimePickerView';

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));

const [up, down] = ['ArrowUp', 'ArrowDown'];

// A turn is the wheel's place among those shown, then the key pressed on it. In the first case
// wheel 1 goes from January to February, and day 31 becomes 29 because 2024 is a leap year.
test.each([
  ['DATE_FULL', '2024/1/31', [[1, down]], '2024/2/29'],
  ['DATE_FULL', '2024/2/29', [[0, up]], '2023/2/28'],
  ['DATE_FULL', undefined, [], '1990/1/1'],
  ['DATE_YEARMONTH', '1990/04', [[1, down]], '1990/05'],
  // Stored without a year, which the wheels do not show.
  ['DATE_MONTHDAY', '01/31', [[0, down]], '1990/2/28'],
  ['DATE_MONTH', '05', [[0, up]], '1990/4/1'],
] as const)('a %s that starts at %s and is turned by %j reports %s', (type, value, turns, date) => {
  const callback = jest.fn();
  render(<DateTimePickerView id="day" visible type={type} value={value} callback={callback} toggle={jest.fn()} />, {
    wrapper: LayerHost,
  });
  for (const [wheel, key] of turns) {
    fireEvent.keyDown(screen.getAllByRole('slider')[wheel]!, { key });
  }
  fireEvent.click(screen.getByTestId(R.IDs.setButton));
  expect(callback).toHaveBeenCalledWith('day', date);
});
