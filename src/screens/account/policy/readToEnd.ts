import { useRef, useState } from 'react';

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

/** Whether the member has seen the end of a text, once and for all. Tell it whatever becomes known of the text. */
export function useReadToEnd() {
  const [hasRead, setRead] = useState(false);
  const measures = useRef<Measures>({ content: 0, visible: 0, offset: 0, isLoaded: false }).current;
  const measure = (news: Partial<Measures>) => {
    if (isAtEnd(Object.assign(measures, news))) setRead(true);
  };
  return { hasRead, measure };
}
