import type { ReactNode } from 'react';
import { type AccessibilityActionEvent, type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

interface PageSliderProps {
  count: number;
  index: number;
  /** Without it, the pages cannot be turned here. */
  onChange?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const steps: { [key: string]: number } = { increment: 1, ArrowRight: 1, decrement: -1, ArrowLeft: -1 };

/** Tells screen readers which page is shown, and lets them and keyboards turn it, since they cannot drag. */
export function PageSlider({ count, index, onChange, style, children }: PageSliderProps) {
  const turn = (name: string) => {
    const step = steps[name];
    if (step) onChange?.(index + step);
  };
  const keys: object = { onKeyDown: ({ nativeEvent }: { nativeEvent: { key: string } }) => turn(nativeEvent.key) };
  return (
    <View
      {...keys}
      accessible
      accessibilityRole="adjustable"
      tabIndex={onChange ? 0 : -1}
      aria-disabled={!onChange}
      aria-label={R.I18n.t('carousel_page')}
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={index + 1}
      aria-valuetext={`${index + 1} / ${count}`}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) => turn(nativeEvent.actionName)}
      // Touches go through to the page below, which can be dragged.
      pointerEvents="none"
      style={style}
    >
      {children}
    </View>
  );
}
