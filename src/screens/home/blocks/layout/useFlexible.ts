import { createContext, useContext } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** Around what scrolls: the columns inside need no pull to refresh of their own. */
export const ScrollContext = createContext(false);
/** Around blocks that stand side by side, up to the next column. */
export const RowContext = createContext(false);

/**
 * A block's style where it stands. Blocks under each other on a page that scrolls share only the room that their
 * contents leave: with equal shares of all of it, the high ones would run over the others and past the page's end.
 */
export function useFlexible(style: StyleProp<ViewStyle>): ViewStyle {
  const isInScroll = useContext(ScrollContext);
  const isInRow = useContext(RowContext);
  const { flex, ...others } = StyleSheet.flatten(style) ?? {};
  // On phones, a box of flex 0 is as large as what it holds. Browsers read it as one without any size of its own.
  if (flex === 0) return { ...others, flexBasis: 'auto', flexGrow: 0, flexShrink: 0 };
  if (flex && isInScroll && !isInRow) return { ...others, flexBasis: 'auto', flexGrow: flex, flexShrink: 1 };
  return { ...others, flex };
}
