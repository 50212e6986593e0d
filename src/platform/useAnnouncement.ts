import { useEffect, useRef } from 'react';

import { announce } from './announce';

/**
 * Makes screen readers say a text each time it changes, such as an amount or an error beside a field. What is there from
 * the start is read with its page, unless the view `appears` together with its text, as failures do.
 */
export function useAnnouncement(text: string | undefined, appears = false): void {
  const last = useRef(appears ? undefined : text);
  useEffect(() => {
    if (text && text !== last.current) announce(text, true);
    last.current = text;
  }, [text]);
}
