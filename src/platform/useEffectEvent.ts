import { useCallback, useInsertionEffect, useRef } from 'react';

/**
 * A function for effects that always sees the latest props and state, as React's hook of the same name. React's own
 * keeps those of the first render if the component stands in `memo` or `forwardRef` (19.2.3).
 */
export function useEffectEvent<Arguments extends unknown[], Result>(
  callback: (...args: Arguments) => Result,
): (...args: Arguments) => Result {
  const latest = useRef(callback);
  // Runs before all other effects.
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args) => latest.current(...args), []);
}
