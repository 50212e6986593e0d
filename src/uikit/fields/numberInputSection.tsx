/*
 * Shows the amount input with different ranges and steps, and a container that makes room for a
 * custom keypad. `Amount` prints the number the input reports, so its callback can be watched.
 * `KeypadInput` plays the part of an input with a keypad: it writes the keypad's height and its
 * own position to `AvoidingContext`, from which the surrounding container can work out how to
 * move.
 */
import { useContext, useRef, useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { AvoidingContext, AvoidingNumberKeyPadView } from './AvoidingNumberKeyPadView';
import { NumberInputText, type NumberInputTextProps } from './NumberInputText';

const box = { borderColor: '#1A1A1A', borderWidth: 1, height: 64, width: 200 };

/**
 * The amount starts as undefined, so the text reads "= undefined" until the input reports a value
 * for the first time.
 */
function Amount(props: Omit<NumberInputTextProps, 'fontSize' | 'style' | 'onValueChange'>) {
  const [amount, setAmount] = useState<number>();
  return (
    <>
      <NumberInputText fontSize={42} style={box} onValueChange={setAmount} {...props} />
      <AppText text={`= ${amount}`} />
    </>
  );
}

/**
 * Only this height is announced; no keypad is drawn.
 */
const KEYPAD = 260;

/** Stands for an input with its own keypad. */
function KeypadInput({ name }: { name: string }) {
  const { active, keyboardHeight } = useContext(AvoidingContext);
  const input = useRef<View>(null);
  const [isActive, setActive] = useState(false);
  // `isActive` is still the value from before the press, so true here means that the input is
  // closing. Closing resets the height and the position to 0.
  const press = () => {
    setActive(!isActive);
    keyboardHeight[1](isActive ? 0 : KEYPAD);
    if (isActive) return active[1]({ active: false, inputY: 0, inputHeight: 0 });
    // The measurement arrives in a callback, so the position reaches the context after the height.
    // It is relative to the window, not to the container.
    input.current?.measureInWindow((_x, inputY, _width, inputHeight) =>
      active[1]({ active: true, inputY, inputHeight }),
    );
  };
  return (
    <PressArea ref={input} onPress={press} style={{ borderWidth: 1, padding: 12 }}>
      <AppText text={`${name}${isActive ? '|' : ''}`} />
    </PressArea>
  );
}

/**
 * By the rules in `amountSteps`, 9,999,000 to 9,999,999 in 500s gives two steps, 9999000 and
 * 9999500. A maximum of 50 below the minimum of 100 gives none, and `firstAmount` then returns 0.
 */
function Section() {
  return (
    <>
      <State name="steps">
        <Amount minInput={100} maxInput={1000} unitNumber={100} pickerTitle={R.I18n.t('tip_option_popup_title')} />
      </State>
      <State name="many steps">
        <Amount minInput={1} maxInput={10_000} unitNumber={1} />
      </State>
      <State name="longest amount">
        <Amount minInput={9_999_000} maxInput={9_999_999} unitNumber={500} valueColor={R.Colors.coinInputValueText} />
      </State>
      <State name="no steps">
        <Amount minInput={100} maxInput={1000} />
      </State>
      <State name="nothing to spend">
        <Amount minInput={100} maxInput={50} unitNumber={100} />
      </State>
      <State name="above a keypad" wide>
        <AvoidingNumberKeyPadView style={{ borderWidth: 1, height: 320 }}>
          <View style={{ gap: 150, padding: 12 }}>
            <KeypadInput name="upper" />
            <KeypadInput name="lower" />
          </View>
        </AvoidingNumberKeyPadView>
      </State>
    </>
  );
}

export const numberInputSection: GallerySection = { name: 'NumberInput', Section };
