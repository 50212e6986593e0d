import { type ReactNode, useEffect } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useIsShown } from '#/core/hooks/useIsShown';
import { brightness } from '#/platform/brightness';

/** The screen is at its brightest while the member sees what stands in here, so that a till's scanner can read it. */
export function AdjustBrightnessView({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const isForeground = useIsForeground();
  const isSeen = useIsShown() && isForeground;
  useEffect(() => (isSeen ? brightness.maximise() : undefined), [isSeen]);
  return <View style={style}>{children}</View>;
}
