import { createContext, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { wantsReducedMotion } from '#/platform/reducedMotion';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';

export interface ActiveInput {
  active: boolean;
  /** Top of the input on the screen. */
  inputY: number;
  inputHeight: number;
}
type Pair<Value> = [value: Value, set: (value: Value) => void];
interface Avoiding {
  active: Pair<ActiveInput>;
  /** Height of the keypad. 0 while it is closed. */
  keyboardHeight: Pair<number>;
}

const noInput: ActiveInput = { active: false, inputY: 0, inputHeight: 0 };
const ignore = () => undefined;

/** Inputs with the app's own keypad report here which input is in use, and how high the keypad is. */
export const AvoidingContext = createContext<Avoiding>({
  active: [noInput, ignore],
  keyboardHeight: [0, ignore],
});

/** How far to scroll to put the input above the keypad. If it does not fit there, it goes right below the top bar. */
export function offsetAbove({ inputY, inputHeight }: ActiveInput, keypad: number, padding: number): number {
  const { TopBarHeight, MAX_HEIGHT } = R.Dimens;
  const base = inputY - TopBarHeight;
  const room = MAX_HEIGHT - TopBarHeight - keypad - inputHeight - padding;
  return Math.max(0, Math.min(base, base - room));
}

interface AvoidingNumberKeyPadViewProps {
  /** Space between the input and the keypad. */
  padding?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Scrolls the input in use above the app's own keypad. */
export function AvoidingNumberKeyPadView({ padding = 10, style, children }: AvoidingNumberKeyPadViewProps) {
  const [input, setInput] = useState(noInput);
  const [keypad, setKeypad] = useState(0);
  const scroller = useRef<ScrollView>(null);
  const scroll = useEffectEvent(() => {
    if (input.active && keypad === 0) return;
    // Without an active input the member cannot scroll, so the view always returns by itself.
    const y = input.active && input.inputY !== 0 ? offsetAbove(input, keypad, padding) : 0;
    scroller.current?.scrollTo({ y, animated: !wantsReducedMotion() });
  });
  useEffect(() => scroll(), [input.active, keypad]);
  const context = useMemo<Avoiding>(
    () => ({ active: [input, setInput], keyboardHeight: [keypad, setKeypad] }),
    [input, keypad],
  );
  return (
    <AvoidingContext value={context}>
      <ScrollView
        ref={scroller}
        scrollEnabled={input.active}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ height: R.Dimens.SCREEN_HEIGHT + keypad }}
        style={style}
      >
        {children}
      </ScrollView>
    </AvoidingContext>
  );
}
