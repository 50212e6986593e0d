import { useRef } from 'react';

/** Scrolled to within so many pixels of the end counts as read. */
const TOLERANCE = 5;

interface Measures {
  /** Of the text, of its place on the screen, and how far it was scrolled. */
  content: number;
  visible: number;
  offset: number;
  isLoaded: boolean;
}

export const isAtEnd = ({ content, visible, offset, isLoaded }: Measures): boolean =>
  isLoaded && content > 0 && visible > 0 && content - visible - offset <= TOLERANCE;

/** Tells when the member has seen the end of a text. Call the answer with whatever becomes known of the text. */
export function useReadToEnd(onRead: () => void): (news: Partial<Measures>) => void {
  const measures = useRef<Measures>({ content: 0, visible: 0, offset: 0, isLoaded: false }).current;
  return (news) => {
    if (isAtEnd(Object.assign(measures, news))) onRead();
  };
}
