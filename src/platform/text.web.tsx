import { type ComponentProps, useLayoutEffect, useReducer, useRef, useSyncExternalStore } from 'react';
import * as ReactNative from 'react-native';

import { onPhoneEvent, phoneState } from './phoneControls.web';
import type { UseTextSize } from './text.types';

const subscribe = (listener: () => void) => onPhoneEvent('textSize', listener);

export const useTextSize: UseTextSize = () => useSyncExternalStore(subscribe, () => phoneState.textSize);

type Scaled = Pick<ReactNative.TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier' | 'style'>;

/** Browsers know no text size of the member's: letters and lines grow here as phones let them. */
function useScaled({ allowFontScaling = true, maxFontSizeMultiplier, style }: Scaled): Scaled['style'] {
  const scale = Math.min(useTextSize(), maxFontSizeMultiplier || Infinity);
  if (scale === 1 || !allowFontScaling) return style;
  const { fontSize, lineHeight } = ReactNative.StyleSheet.flatten(style) ?? {};
  const larger = (length?: number) => length && length * scale;
  return [style, { fontSize: larger(fontSize), lineHeight: larger(lineHeight) }];
}

type TextProps = ComponentProps<typeof ReactNative.Text>;

/** Whether letters are missing at the end. A little of each line may reach beyond it. */
function isCut({ clientWidth, clientHeight, scrollWidth, scrollHeight }: HTMLElement, lines: number): boolean {
  return scrollWidth > clientWidth || (lines > 1 && scrollHeight > clientHeight + (0.8 * clientHeight) / lines);
}

/** A length that follows the text's own scale. */
const fitted = (length?: number) => length && (`calc(${length}px * var(--fit))` as unknown as number);

/** Browsers would cut what phones make smaller until it fits into its place. */
function FittedText({ minimumFontScale = 0.3, onLayout, style, ...props }: TextProps) {
  const { fontSize, lineHeight } = ReactNative.StyleSheet.flatten(style) ?? {};
  const { numberOfLines = 1 } = props;
  const text = useRef<ReactNative.Text & HTMLElement>(null);
  // Drawn again, and so measured again, when its place or its font changes.
  const [, measureAgain] = useReducer((count: number) => count + 1, 0);
  ReactNative.useWindowDimensions();
  useLayoutEffect(() => {
    const view = text.current!;
    const fit = (scale: number) => view.style.setProperty('--fit', String(scale));
    fit(1);
    for (let scale = 0.95; isCut(view, numberOfLines) && scale >= minimumFontScale; scale -= 0.05) fit(scale);
  });
  return (
    <ReactNative.Text
      {...props}
      ref={text}
      onLayout={(event) => {
        measureAgain();
        onLayout?.(event);
      }}
      style={[style, { fontSize: fitted(fontSize), lineHeight: fitted(lineHeight) }]}
    />
  );
}

export function Text(props: TextProps) {
  const Line = props.adjustsFontSizeToFit ? FittedText : ReactNative.Text;
  return <Line {...props} style={useScaled(props)} />;
}

export const TextInput = (props: ComponentProps<typeof ReactNative.TextInput>) => (
  <ReactNative.TextInput {...props} style={useScaled(props)} />
);
