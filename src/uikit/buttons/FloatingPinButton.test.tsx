/*
 * Renders the button in a series of tab, sheet and PIN states, and reads its resting offset and
 * opacity from the inline style after each change.
 */
import { act, render } from '@testing-library/react';

import { R } from '#/resource/registry';

import { FloatingPinButton } from './FloatingPinButton';

const MAP = 17;

beforeAll(() => R.load({ Enums: { TAB_POSITION: { HOME: 0, SEARCH_STORES_MAP: MAP } } }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the button stands above the collapsed sheet of the map, and flies to the middle from there too', () => {
  const at = (currentTab: number, searchStoresMapContentMode: number, showPin = false) => (
    <FloatingPinButton {...{ currentTab, searchStoresMapContentMode, showPin }} onPinButtonPressed={() => undefined} />
  );
  const { container, rerender } = render(at(0, 0));
  const placeAfter = (next: ReturnType<typeof at>) => {
    rerender(next);
    // The motions last 350 ms, so 400 ms brings them to their end.
    act(() => jest.advanceTimersByTime(400));
    const style = (container.firstElementChild as HTMLElement).style;
    const [y, x] = [/translateY\((.*?)px\)/, /translateX\((.*?)px\)/].map((part) =>
      Number(part.exec(style.transform)?.[1]),
    );
    return [x, y, Number(style.opacity)];
  };
  const { MAX_WIDTH, MAX_HEIGHT, TabbarHeight } = R.Dimens;
  // 36 is half the button's size of 56 plus its margin of 8. The lift of 130 is missing here
  // because the flight's path makes up for it, so the target is the same from either height.
  const middle = [Math.round(36 - MAX_WIDTH / 2), Math.round(TabbarHeight + 36 - MAX_HEIGHT / 2), 0];
  expect(placeAfter(at(MAP, 0))).toEqual([0, -130, 1]);
  expect(placeAfter(at(MAP, 0, true))).toEqual(middle);
  // Closing the card undoes the flight, and the expanded sheet undoes the lift.
  expect(placeAfter(at(MAP, 1))).toEqual([0, 0, 1]);
  expect(placeAfter(at(0, 0, true))).toEqual(middle);
});
