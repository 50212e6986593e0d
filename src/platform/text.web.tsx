import { type ComponentProps, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import * as ReactNative from 'react-native';

import { onPhoneEvent, phoneState } from './phoneControls.web';
import type { UseTextSize } from './text.types';
import { useEffectEvent } from './useEffectEvent';

const subscribe = (listener: () => void) => onPhoneEvent('textSize', listener);

export const useTextSize: UseTextSize = () => useSyncExternalStore(subscribe, () => phoneState.textSize);

type Scaled = Pick<ReactNative.TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier' | 'style'>;

/** Browsers do not have the phone's setting for the text size. This enlarges letters and lines as phones do. */
function useScaled({ allowFontScaling = true, maxFontSizeMultiplier, style }: Scaled): Scaled['style'] {
  const scale = Math.min(useTextSize(), maxFontSizeMultiplier || Infinity);
  if (scale === 1 || !allowFontScaling) return style;
  const { fontSize, lineHeight } = ReactNative.StyleSheet.flatten(style) ?? {};
  const larger = (length?: number) => length && length * scale;
  return [style, { fontSize: larger(fontSize), lineHeight: larger(lineHeight) }];
}

type TextProps = ComponentProps<typeof ReactNative.Text>;

/** Whether the end of the text is cut off. Letters may reach a little beyond their line. */
function isCut({ clientWidth, clientHeight, scrollWidth, scrollHeight }: HTMLElement, lines: number): boolean {
  return scrollWidth > clientWidth || (lines > 1 && scrollHeight > clientHeight + (0.8 * clientHeight) / lines);
}

/** A length that shrinks with the text, by the scale `--fit`. */
const fitted = (length?: number) => length && (`calc(${length}px * var(--fit, 1))` as unknown as number);

/** Shrinks a text until it fits into its place, as phones do. Browsers would cut it off. */
function FittedText({ minimumFontScale = 0.3, style, ...props }: TextProps) {
  const { fontSize, lineHeight } = ReactNative.StyleSheet.flatten(style) ?? {};
  const { numberOfLines = 1 } = props;
  const text = useRef<ReactNative.Text & HTMLElement>(null);
  // A text that has shrunk can be narrower than its place. It would not notice that the place grows with the window.
  ReactNative.useWindowDimensions();
  const fit = useEffectEvent(() => {
    const view = text.current;
    if (!view) return;
    // Each write makes the browser lay out the page again before the next text can be measured.
    if (view.style.getPropertyValue('--fit')) view.style.removeProperty('--fit');
    let scale = 0.95;
    for (; isCut(view, numberOfLines) && scale >= minimumFontScale; scale -= 0.05) {
      view.style.setProperty('--fit', String(scale));
    }
    // Widths are measured in whole pixels. A text that is half a pixel too wide would get an ellipsis.
    view.style.textOverflow = scale < minimumFontScale ? '' : 'clip';
  });
  useLayoutEffect(() => fit());
  useLayoutEffect(() => {
    if (typeof ResizeObserver === 'undefined') return;
    // In the next frame, because a text must not change while it is observed.
    const fitSoon = () => requestAnimationFrame(fit);
    const places = new ResizeObserver(fitSoon);
    places.observe(text.current!);
    document.fonts.addEventListener('loadingdone', fitSoon);
    return () => {
      places.disconnect();
      document.fonts.removeEventListener('loadingdone', fitSoon);
    };
  }, []);
  return (
    <ReactNative.Text
      {...props}
      ref={text}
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
