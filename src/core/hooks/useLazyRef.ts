import { useRef } from 'react';

/** A value that is created at the first render and kept as long as the component is mounted. */
export function useLazyRef<Value>(create: () => Value): Value {
  const kept = useRef<Value>(undefined);
  if (kept.current === undefined) kept.current = create();
  return kept.current;
}
