import { useRef } from 'react';

/** A value made at the first drawing and kept as long as the component lives. */
export function useLazyRef<Value>(create: () => Value): Value {
  const kept = useRef<Value>(undefined);
  if (kept.current === undefined) kept.current = create();
  return kept.current;
}
