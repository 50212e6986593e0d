/*
 * Checks that an effect calls the newest callback although its dependencies do not list what the
 * callback uses.
 */
import { render } from '@testing-library/react';
import { memo, useEffect } from 'react';

import { useEffectEvent } from './useEffectEvent';

test('an effect sees the latest props, even in a component in memo', () => {
  const told: string[] = [];
  const Told = memo(function Told({ name, times }: { name: string; times: number }) {
    const tell = useEffectEvent(() => told.push(name));
    useEffect(() => void tell(), [times]);
    return null;
  });
  const { rerender } = render(<Told name="first" times={1} />);
  // `times` stays 1, so the effect does not run and "second" is never told.
  rerender(<Told name="second" times={1} />);
  rerender(<Told name="third" times={2} />);
  expect(told).toEqual(['first', 'third']);
});
