import type { ReactNode } from 'react';
import { type AccessibilityActionEvent, type StyleProp, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';

interface PageSliderProps {
  count: number;
  index: number;
  /** Without it the pages are only counted. */
  onChange?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const steps: { [key: string]: number } = { increment: 1, ArrowRight: 1, decrement: -1, ArrowLeft: -1 };

/** Says which page is shown, and turns it for those who do not drag: screen readers and keyboards. */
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
      role="slider"
      tabIndex={onChange ? 0 : -1}
      aria-disabled={!onChange}
      aria-label={R.I18n.t('carousel_page')}
      aria-valuemin={1}
      aria-valuemax={count}
      aria-valuenow={index + 1}
      aria-valuetext={`${index + 1} / ${count}`}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) => turn(nativeEvent.actionName)}
      // Fingers drag the page that lies below.
      pointerEvents="none"
      style={style}
    >
      {children}
    </View>
  );
}
