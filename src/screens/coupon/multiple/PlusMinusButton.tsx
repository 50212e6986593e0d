/*
 * Draws a round button whose plus or minus sign is made of plain bars: one bar gives the minus,
 * and a second bar turned by 90 degrees makes it a plus.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

interface PlusMinusButtonProps {
  sign: 'plus' | 'minus';
  label: string;
  disabled: boolean;
  onPress: () => void;
}

export function PlusMinusButton({ sign, label, disabled, onPress }: PlusMinusButtonProps) {
  const color = { backgroundColor: disabled ? R.Colors.grey : R.Colors.primary };
  return (
    <PressArea label={label} disabled={disabled} onPress={onPress} style={styles.button} testID={`btn_${sign}`}>
      <View style={[styles.bar, color]} />
      {sign === 'plus' && <View style={[styles.bar, styles.upright, color]} />}
    </PressArea>
  );
}

/**
 * The radius of 44 is half of 88, which makes the button a circle. The bars are absolute, so the
 * centring lays both on the same middle point.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 44,
    height: 88,
    justifyContent: 'center',
    width: 88,
  },
  bar: { height: 8, position: 'absolute', width: 44 },
  upright: { transform: [{ rotate: '90deg' }] },
});
