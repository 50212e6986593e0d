/*
 * Draws a bordered cell for each symbol in the edition's list and hands the pressed symbol to the
 * caller, which decides where it goes.
 */
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

import { AppText } from './AppText';

interface AppIconsProps {
  style?: StyleProp<ViewStyle>;
  onPress: (symbol: string) => void;
}

/** Symbols that a keyboard may lack. A press puts one into a text. */
export function AppIcons({ style, onPress }: AppIconsProps) {
  // The symbol itself is the key, so the list must not hold one twice.
  return (
    <View style={[styles.row, style]}>
      {R.Enums.EMOJI_LIST.map((character) => (
        <PressArea key={character} onPress={() => onPress(character)} style={styles.cell}>
          <AppText maxFontSizeMultiplier={1} style={[styles.symbol, { fontFamily: R.Fonts.bold }]} text={character} />
        </PressArea>
      ))}
    </View>
  );
}

/**
 * Cells have a fixed size, which is why their symbols do not follow the member's text size. Three
 * cells take 3 * 44 + 2 * 8 = 148.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  cell: {
    alignItems: 'center',
    borderColor: 'grey',
    borderRadius: 2,
    borderWidth: StyleSheet.hairlineWidth,
    height: 44,
    justifyContent: 'center',
    width: 44,
  },
  symbol: { color: 'black', fontSize: 24, textAlign: 'center' },
});
