import { useEffect, useRef, useState } from 'react';

/** The value, but no more than one change an interval: the last one, told when the interval ends. */
export function useThrottle<Value>(value: Value, interval = 100): Value {
  const [published, setPublished] = useState(value);
  const latest = useRef(value);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    if (Object.is(value, latest.current)) return;
    latest.current = value;
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      // The value may itself be a function.
      setPublished(() => latest.current);
    }, interval);
  }, [value, interval]);

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [],
  );
  return published;
}
