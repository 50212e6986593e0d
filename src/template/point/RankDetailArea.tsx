import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

interface RankDetailAreaProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Makes a tier icon open the page about ranks, unless the edition's icons are already buttons. */
export function RankDetailArea({ onPress, style, children }: RankDetailAreaProps) {
  if (R.Constants.enableTouchableOnRankIcon) return <View style={style}>{children}</View>;
  return (
    <PressArea label={R.I18n.t('rank_detail')} onPress={onPress} style={style}>
      {children}
    </PressArea>
  );
}
