/*
 * Checks which of two sources moves the active dot: the handle or the `activePage` prop. Inactive
 * dots render no text, so the container's text names the active one alone.
 */
import { act, render } from '@testing-library/react';
import { createRef } from 'react';

import { Pagination, type PaginationHandle } from './Pagination';

it('shows the dot that the handle selected until `activePage` changes', () => {
  const dots = createRef<PaginationHandle>();
  const draw = (activePage?: number) => (
    <Pagination
      ref={dots}
      numberOfPage={3}
      activePage={activePage}
      renderItem={(index, isActive) => (isActive ? <i>{`active ${index}`}</i> : null)}
    />
  );
  const { container, rerender } = render(draw(1));
  // The steps build on each other. Drawing page 1 again is no change and keeps 2, leaving the prop
  // out means 0, and 7 lies beyond the three dots, so none is active, which NaN stands for.
  const steps: [step: () => void, active: number][] = [
    [() => undefined, 1],
    [() => act(() => dots.current?._selectPage(2)), 2],
    [() => rerender(draw(1)), 2],
    [() => rerender(draw()), 0],
    [() => rerender(draw(7)), NaN],
  ];
  for (const [step, active] of steps) {
    step();
    expect(container.textContent).toBe(Number.isNaN(active) ? '' : `active ${active}`);
  }
});
