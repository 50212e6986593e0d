/*
 * Feeds the two heights that a scroll view reports into `useScrollable` and hands its answer back
 * as `scrollEnabled`. Both start at 0, so scrolling is off until content higher than the view is
 * reported: 600 in 600 stays off, 601 turns it on.
 */
import { useCallback } from 'react';
import type { LayoutChangeEvent, ScrollViewProps } from 'react-native';

import { useScrollable } from './useScrollable';

/** Props that turn off scrolling while the content fits into the scroll view. */
export function useScrollableHandler(): Required<
  Pick<ScrollViewProps, 'onLayout' | 'onContentSizeChange' | 'scrollEnabled'>
> {
  const [scrollEnabled, setContainer, setContent] = useScrollable();
  const onLayout = useCallback(
    (event: LayoutChangeEvent) => setContainer(event.nativeEvent.layout.height),
    [setContainer],
  );
  const onContentSizeChange = useCallback((_width: number, height: number) => setContent(height), [setContent]);
  return { onLayout, onContentSizeChange, scrollEnabled };
}
