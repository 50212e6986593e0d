/*
 * Keeps the index of the chosen text and passes each `RadioButton` its state, so that at most one
 * is active. A press goes through `choose`, which stores the index and then tells the parent.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { RadioButton, type RadioButtonProps } from './RadioButton';

interface RadioGroupProps extends Pick<RadioButtonProps, 'activeColor'> {
  /**
   * The texts are also the React keys, so they must differ from each other.
   */
  data: readonly string[];
  /** The choice at the start. Nothing is chosen if it is below 0. */
  initialIndex?: number;
  onActiveIndexChange?: (text: string, index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** Choices side by side, of which the member can choose one. */
export function RadioGroup({ data, initialIndex = -1, onActiveIndexChange, activeColor, style }: RadioGroupProps) {
  const [activeIndex, setActiveIndex] = useState(initialIndex);
  const choose = (text: string, index: number) => {
    // Pressing the active choice again neither clears it nor reports it.
    if (index === activeIndex) return;
    setActiveIndex(index);
    onActiveIndexChange?.(text, index);
  };
  return (
    <View role="radiogroup" style={[styles.row, style]}>
      {data.map((text, index) => (
        <RadioButton
          key={text}
          text={text}
          active={index === activeIndex}
          activeColor={activeColor}
          onPress={() => choose(text, index)}
          style={styles.share}
        />
      ))}
    </View>
  );
}

/**
 * Equal shares keep the choices the same width, whatever their texts.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', padding: 4 },
  share: { flex: 1 },
});
