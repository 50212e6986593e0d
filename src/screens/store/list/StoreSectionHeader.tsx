import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

interface StoreSectionHeaderProps {
  text?: string;
  /** Background of the bar. */
  color?: string;
}

/** The bar above the stores of an area or a brand. */
export function StoreSectionHeader({ text = '', color = R.Colors.storeSectionHeader }: StoreSectionHeaderProps) {
  return (
    <View style={[styles.bar, { backgroundColor: color }]}>
      <AppText role="heading" numberOfLines={1} style={[styles.text, { fontFamily: R.Fonts.bold }]} text={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { justifyContent: 'center', minHeight: 24, paddingHorizontal: 8 },
  text: { color: 'white', fontSize: 14 },
});
