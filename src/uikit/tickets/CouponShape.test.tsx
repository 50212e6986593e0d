/*
 * Renders three tickets together and follows each clip reference to the path it names. If tickets
 * shared an id, the lookup would find the same path for them.
 */
import { render } from '@testing-library/react';

import { CouponShape } from './CouponShape';

it('cuts each ticket on a page to its own shape', () => {
  const { container } = render(
    <>
      <CouponShape width={316} height={108} />
      <CouponShape width={216} height={108} />
      <CouponShape scalable vertical width={116} />
    </>,
  );
  const cutTo = [...container.querySelectorAll('svg')].map((drawing) => {
    const id = drawing.querySelector('g[clip-path]')!.getAttribute('clip-path')!.slice('url(#'.length, -1);
    return /H(\d+)/.exec(document.getElementById(id)!.querySelector('path')!.getAttribute('d')!)![1];
  });
  // The outer width less 8 on both sides, such as 316 - 16 = 300.
  expect(cutTo).toEqual(['300', '200', '100']);
});
