import { useState } from 'react';

/**
 * Whether the content is higher than its container, and the functions that set the two heights. The arguments only
 * count at the first render.
 */
export function useScrollable(
  containerHeight = 0,
  contentHeight = 0,
): [isScrollable: boolean, setContainer: (height: number) => void, setContent: (height: number) => void] {
  const [container, setContainer] = useState(containerHeight);
  const [content, setContent] = useState(contentHeight);
  return [content > container, setContainer, setContent];
}
