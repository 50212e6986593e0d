import { useRef } from 'react';

/** A text counts as read when at most this many pixels are left. */
const TOLERANCE = 5;

interface Measures {
  /** Height of the whole text. */
  content: number;
  /** Height of its visible part. */
  visible: number;
  /** How far it has been scrolled. */
  offset: number;
  isLoaded: boolean;
}

export const isAtEnd = ({ content, visible, offset, isLoaded }: Measures): boolean =>
  isLoaded && content > 0 && visible > 0 && content - visible - offset <= TOLERANCE;

/** Calls `onRead` when the member has seen the end of a text. Pass all new measures to the returned function. */
export function useReadToEnd(onRead: () => void): (news: Partial<Measures>) => void {
  const measures = useRef<Measures>({ content: 0, visible: 0, offset: 0, isLoaded: false }).current;
  return (news) => {
    if (isAtEnd(Object.assign(measures, news))) onRead();
  };
}
