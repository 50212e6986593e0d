import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface CoveredProps {
  /** Something else lies over the content, which is seen but not to be used. */
  isCovered: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Keeps screen readers and the keyboard out of what is covered. */
export function Covered({ isCovered, style, children }: CoveredProps) {
  const view = useRef<View & { inert?: boolean }>(null);
  useLayoutEffect(() => {
    // For browsers; phones go by the property below.
    if (view.current) view.current.inert = isCovered;
  }, [isCovered]);
  return (
    <View ref={view} aria-hidden={isCovered} style={style}>
      {children}
    </View>
  );
}
