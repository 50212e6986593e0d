/*
 * Renders the top bar in a DOM and checks what its users meet: evenly filled sides, presses that
 * reach the right handler, and a title that goes away when the bar collapses.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { R } from '#/resource/registry';

import { TopView } from './TopView';

const view = () => null;

test('both sides have the same number of places, and a button without an action uses the handler of its side', () => {
  const [left, right, own] = [jest.fn(), jest.fn(), jest.fn()];
  render(
    <TopView
      leftButton={{ view, label: 'menu' }}
      onLeftButtonClicked={left}
      rightButton={[view, { view, action: own }, view]}
      onRightButtonClicked={right}
    />,
  );
  const places = [R.IDs.leftTopButton, R.IDs.rightTopButton].map((id) => screen.getAllByTestId(id));
  expect(places.map(({ length }) => length)).toEqual([3, 3]);
  places.flat().forEach((place) => fireEvent.click(place));
  // The single left button is padded to three places, and all three call `left`. On the right, two
  // places fall back to `right` and the middle one calls `own`. Only 1 + 3 places hold real
  // buttons.
  expect([left, right, own].map((press) => press.mock.calls.length)).toEqual([3, 2, 1]);
  // Screen readers ignore empty places.
  expect(screen.getAllByRole('button')).toHaveLength(4);
});

test.each([
  [undefined, 'stores'],
  ['gorvent', 'stores'],
])('the look %s shows the title, unless the bar is collapsed', (look, title) => {
  // `R` is shared by all tests here, so the look is set back at the end.
  R.Layout.topView = look;
  const { rerender } = render(<TopView title={title} leftButton={view} />);
  expect(screen.getByTestId(R.IDs.titleTopBar).textContent).toBe(title);
  rerender(<TopView title={title} leftButton={view} hideContent />);
  expect(screen.queryByTestId(R.IDs.titleTopBar)).toBeNull();
  expect(screen.queryByTestId(R.IDs.leftTopButton)).toBeNull();
  R.Layout.topView = undefined;
});
