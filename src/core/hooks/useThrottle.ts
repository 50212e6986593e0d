import { useEffect, useRef, useState } from 'react';

/** The value, but with at most one change per interval. At the end of the interval it becomes the latest value. */
export function useThrottle<Value>(value: Value, interval = 100): Value {
  const [published, setPublished] = useState(value);
  const latest = useRef(value);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    if (Object.is(value, latest.current)) return;
    latest.current = value;
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      // The value may itself be a function, which React would otherwise call.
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
