import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface CoveredProps {
  /** Something else lies over the content, which can still be seen but must not be used. */
  isCovered: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Hides covered content from screen readers and the keyboard. */
export function Covered({ isCovered, style, children }: CoveredProps) {
  const view = useRef<View & { inert?: boolean }>(null);
  useLayoutEffect(() => {
    // Only browsers need this. For phones, `aria-hidden` is enough.
    if (view.current) view.current.inert = isCovered;
  }, [isCovered]);
  return (
    <View ref={view} aria-hidden={isCovered} style={style}>
      {children}
    </View>
  );
}
