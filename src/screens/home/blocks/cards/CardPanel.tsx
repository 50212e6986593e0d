/*
 * Draws a bordered frame on a Shadow and fills it with the children. Without a card, the top
 * colour is a translucent white and the border takes the primary colour; with one, both are the
 * edition's white.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { Shadow } from '#/uikit/layout/Shadow';

import { useHasCard } from './memberCards';

/** A raised panel. It is brighter if the member has a member card. */
export function CardPanel({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const hasCard = useHasCard();
  const { primary, red, white } = R.Colors;
  return (
    <Shadow topColor={hasCard ? white : '#ffffff99'} backColor={red} style={style}>
      <View style={[styles.frame, { borderColor: hasCard ? white : primary }]}>{children}</View>
    </Shadow>
  );
}

const styles = StyleSheet.create({ frame: { borderRadius: 4, borderWidth: 1, flex: 1 } });
