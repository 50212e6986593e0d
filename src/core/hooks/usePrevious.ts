import { useEffect, useRef } from 'react';

/** The value of the previous render. Undefined at the first render. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  }, [value]);
  return previous.current;
}
