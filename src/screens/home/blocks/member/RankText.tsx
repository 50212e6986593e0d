/*
 * Writes the rank's name on a single line that shrinks to fit its box. The name arrives as a prop,
 * which the block at the end fills from the current account. The colour for the type 'dynamic' is
 * read inside the component, from the first account.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { AppText } from '#/uikit/text/AppText';

import { block } from '../block';
import { useFirstAccount } from '../useFirstAccount';

interface RankTextProps {
  text?: string;
  /** "dynamic" takes the colour that the platform gives the rank. */
  type?: 'default' | 'dynamic';
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

export function RankText({ text, type = 'default', textStyle, containerStyle }: RankTextProps) {
  // Read for both types, because a hook must not depend on a condition.
  const tierColor = useFirstAccount((account) => account?.tierProperties?.TIER_COLOR);
  const { Colors, Fonts } = R;
  const colors = {
    default:
      Colors.mainHomeCurrentRankValueText ?? Colors.mainHomeCurrentPointValueText ?? Colors.currentPointValueText,
    dynamic: tierColor ?? Colors.currentRankValueText,
  };
  // Applied only if the type is a key of the colours; with another value, the text has just the
  // caller's textStyle. That style comes later in the array, so it can replace parts of this look.
  const look = { color: colors[type], fontFamily: Fonts.currentRankTitle ?? Fonts.bold, fontSize: 20 };
  return (
    <View style={[styles.box, containerStyle]}>
      <AppText adjustsFontSizeToFit numberOfLines={1} style={[type in colors && look, textStyle]} text={text} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center', maxWidth: '100%' } });

function useCurrentRank() {
  return { text: useCurrentAccount((account) => account?.tierName) };
}

export const currentRankBlock = block(RankText, useCurrentRank);
