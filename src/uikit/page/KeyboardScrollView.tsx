import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type FocusEvent, type HostInstance, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';

import { useKeyboardEvent } from '#/core/hooks/useKeyboardEvent';
import { isTyping } from '#/platform/focus';
import { useEffectEvent } from '#/platform/useEffectEvent';

/** Space between the input and the keyboard. */
const MARGIN = 24;
/** Time until the keyboard, and everything that moves with it, has stopped. */
const SETTLED = 150;

export interface KeyboardScrollHandle {
  scrollTo(offset: number): void;
  scrollBy(distance: number): void;
}

interface Span {
  top: number;
  bottom: number;
}
const measure = (view: Pick<HostInstance, 'measureInWindow'>, done: (span: Span) => void) =>
  view.measureInWindow((_x, top, _width, height) => done({ top, bottom: top + height }));

const canBeMeasured = (target: unknown): target is HostInstance =>
  typeof (target as Partial<HostInstance> | null)?.measureInWindow === 'function';

/** For pages with inputs. Members can scroll to all that the keyboard covers, and it never hides the input in use. */
export function KeyboardScrollView({
  ref,
  style,
  contentContainerStyle,
  children,
  ...others
}: ScrollViewProps & { ref?: Ref<KeyboardScrollHandle> }) {
  const keyboard = useKeyboardEvent();
  const frame = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  const focused = useRef<HostInstance | null>(null);
  const offset = useRef(0);
  const height = useRef(0);
  const revealing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [covered, setCovered] = useState(0);

  const scrollTo = (y: number) => scroll.current?.scrollTo({ y: Math.max(0, y), animated: true });
  // If the page scrolls by itself, the view must not return to the input that was touched last.
  const lead = (y: number) => {
    clearTimeout(revealing.current);
    scrollTo(y);
  };
  useImperativeHandle(ref, () => ({ scrollTo: lead, scrollBy: (distance) => lead(offset.current + distance) }));

  const keyboardTop = keyboard.visible ? (keyboard.event?.endCoordinates.screenY ?? Infinity) : Infinity;
  const reveal = () => {
    if (!frame.current) return;
    measure(frame.current, (page) => {
      const bottom = Math.min(page.bottom, keyboardTop);
      setCovered(page.bottom - bottom);
      if (!focused.current) return;
      measure(focused.current, (input) => {
        const beneath = input.bottom + MARGIN - bottom;
        const above = input.top - page.top;
        if (beneath > 0) scrollTo(offset.current + Math.min(beneath, above));
        else if (above < 0) scrollTo(offset.current + above - MARGIN);
      });
    });
  };

  const revealSoon = () => {
    clearTimeout(revealing.current);
    revealing.current = setTimeout(reveal, SETTLED);
  };

  const followKeyboard = useEffectEvent(revealSoon);
  useEffect(() => {
    followKeyboard();
    return () => clearTimeout(revealing.current);
  }, [keyboardTop]);

  return (
    <View
      ref={frame}
      style={[styles.frame, style]}
      // Browsers and some phones make the page smaller for the keyboard.
      onLayout={({ nativeEvent }) => {
        const isSmaller = nativeEvent.layout.height < height.current;
        height.current = nativeEvent.layout.height;
        if (isSmaller) revealSoon();
      }}
      onFocus={({ target }: FocusEvent) => {
        // Browsers focus a button as soon as it is pressed. If it moved then, the press would be lost.
        if (!isTyping()) return;
        focused.current = canBeMeasured(target) ? target : null;
        revealSoon();
      }}
      onBlur={() => {
        focused.current = null;
      }}
    >
      <ScrollView
        ref={scroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
        {...others}
        contentContainerStyle={[styles.content, contentContainerStyle, covered > 0 && { paddingBottom: covered }]}
      >
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 }, content: { flexGrow: 1 } });
