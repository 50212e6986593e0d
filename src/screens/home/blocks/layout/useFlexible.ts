import { createContext, useContext } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** True inside a scroll view. Columns there need no pull to refresh of their own. */
export const ScrollContext = createContext(false);
/** True for blocks that are side by side in a row. */
export const RowContext = createContext(false);

/**
 * Adapts a block's `flex` to its surroundings. In a column that scrolls, blocks share only the space that their
 * contents leave free. If they shared the whole height, tall blocks would cover the others and the end of the page.
 */
export function useFlexible(style: StyleProp<ViewStyle>): ViewStyle {
  const isInScroll = useContext(ScrollContext);
  const isInRow = useContext(RowContext);
  const { flex, ...others } = StyleSheet.flatten(style) ?? {};
  // On phones, a box with flex 0 is as large as its content. In browsers, it would have no size of its own.
  if (flex === 0) return { ...others, flex: undefined, flexBasis: 'auto', flexGrow: 0, flexShrink: 0 };
  if (flex && isInScroll && !isInRow) {
    return { ...others, flex: undefined, flexBasis: 'auto', flexGrow: flex, flexShrink: 1 };
  }
  return { ...others, flex };
}
