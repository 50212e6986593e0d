/*
 * Checks that a wrapped screen keeps its old property while the mocked `useIsFocused` answers
 * false, and shows the current one as soon as it answers true.
 */
import { useIsFocused } from '@react-navigation/native';
import { render, screen } from '@testing-library/react';

import { withFocusUpdateView } from './navigationWrappers';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: jest.fn(),
}));

test('a screen behind another one shows its news when it is in front again', () => {
  const focus = jest.mocked(useIsFocused);
  const Screen = withFocusUpdateView(({ news }: { news: string }) => <p role="note">{news}</p>);
  const draw = (news: string, isFocused: boolean) => {
    focus.mockReturnValue(isFocused);
    rerender(<Screen news={news} />);
    return screen.getByRole('note').textContent;
  };
  focus.mockReturnValue(true);
  const { rerender } = render(<Screen news="A" />);
  // B is drawn and remembered in front; C and D arrive behind, so B stays; E skips them.
  expect([draw('B', true), draw('C', false), draw('D', false), draw('E', true)]).toEqual(['B', 'B', 'B', 'E']);
});
