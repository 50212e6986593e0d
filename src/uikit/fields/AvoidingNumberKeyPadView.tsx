import { createContext, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { wantsReducedMotion } from '#/uikit/motion/motion';

export interface ActiveInput {
  active: boolean;
  /** Top of the input on the screen. */
  inputY: number;
  inputHeight: number;
}
type Pair<Value> = [value: Value, set: (value: Value) => void];
interface Avoiding {
  active: Pair<ActiveInput>;
  /** Of the keypad; 0 while there is none. */
  keyboardHeight: Pair<number>;
}

const noInput: ActiveInput = { active: false, inputY: 0, inputHeight: 0 };
const ignore = () => undefined;

/** Where inputs with a keypad of the app's own tell what is typed into, and how high their keypad stands. */
export const AvoidingContext = createContext<Avoiding>({
  active: [noInput, ignore],
  keyboardHeight: [0, ignore],
});

/** How far to scroll for the input to stand above the keypad or, where it does not fit, right below the top bar. */
export function offsetAbove({ inputY, inputHeight }: ActiveInput, keypad: number, padding: number): number {
  const { TopBarHeight, MAX_HEIGHT } = R.Dimens;
  const base = inputY - TopBarHeight;
  const room = MAX_HEIGHT - TopBarHeight - keypad - inputHeight - padding;
  return Math.max(0, Math.min(base, base - room));
}

interface AvoidingNumberKeyPadViewProps {
  /** Kept free between the input and the keypad. */
  padding?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Moves the input that is typed into above the app's own keypad. */
export function AvoidingNumberKeyPadView({ padding = 10, style, children }: AvoidingNumberKeyPadViewProps) {
  const [input, setInput] = useState(noInput);
  const [keypad, setKeypad] = useState(0);
  const scroller = useRef<ScrollView>(null);
  useEffect(() => {
    if (input.active && keypad === 0) return;
    // Nobody can scroll once the input is left, so the way back is always gone.
    const y = input.active && input.inputY !== 0 ? offsetAbove(input, keypad, padding) : 0;
    scroller.current?.scrollTo({ y, animated: !wantsReducedMotion() });
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the place counts as it was when the keypad came
  }, [input.active, keypad]);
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
