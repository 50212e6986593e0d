import { type ReactNode, useEffect } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useIsShown } from '#/core/hooks/useIsShown';
import { brightness } from '#/platform/brightness';

/** Sets the screen to full brightness while the member sees the children, so that the till's scanner can read them. */
export function AdjustBrightnessView({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const isForeground = useIsForeground();
  const isSeen = useIsShown() && isForeground;
  useEffect(() => (isSeen ? brightness.maximise() : undefined), [isSeen]);
  return <View style={style}>{children}</View>;
}
