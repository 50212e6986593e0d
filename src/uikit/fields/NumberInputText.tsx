import { useEffect, useMemo, useState } from 'react';
import { type ColorValue, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAnnouncement } from '#/platform/useAnnouncement';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { OptionPicker } from '#/uikit/pickers/OptionPicker';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { amountFontSize, amountSteps, firstAmount } from './amountSteps';

export interface NumberInputTextProps {
  /** Font size of an amount with up to three digits. Longer amounts are smaller. */
  fontSize?: number;
  /** The smallest amount, and the first step. */
  minInput?: number;
  maxInput?: number;
  /** Distance between two steps. With 0 the amount cannot change. */
  unitNumber?: number;
  /** The largest number of digits. */
  maxLength?: number;
  /** Called with every new amount, and with the first one. */
  onValueChange?: (amount: number) => void;
  valueColor?: ColorValue;
  pickerTitle?: string;
  /** Style of the box around the amount. */
  style?: StyleProp<ViewStyle>;
}

/** An amount that changes in steps between two bounds, by two buttons or by a picker with all steps. */
export function NumberInputText(props: NumberInputTextProps) {
  const { fontSize, minInput: min = 0, maxInput, unitNumber: unit = 0, maxLength = 8, onValueChange, style } = props;
  const { valueColor = R.Colors.numberInputText, pickerTitle = R.I18n.t('tip_option_popup_title') } = props;
  const [bounds, setBounds] = useState({ min, maxInput });
  const first = firstAmount({ min, max: maxInput, unit });
  // An amount of 0 keeps the font size of the amount before it.
  const [{ amount, sized }, setShown] = useState({ amount: first, sized: first });
  const setAmount = (next: number) => setShown({ amount: next, sized: next || sized });
  const [isPicking, setPicking] = useState(false);
  if (bounds.min !== min || bounds.maxInput !== maxInput) {
    setBounds({ min, maxInput });
    setAmount(first);
  }

  const report = useEffectEvent(() => onValueChange?.(amount));
  useEffect(() => void report(), [amount]);

  useAnnouncement(String(amount));
  const max = maxInput === undefined ? undefined : Math.min(maxInput, 10 ** maxLength - 1);
  const steps = useMemo(() => amountSteps({ min, max, unit }), [min, max, unit]);
  const isDisabled = max === undefined || steps.length < 2;
  return (
    <View style={styles.row}>
      <PressArea
        label={`${pickerTitle} ${amount}`}
        disabled={isDisabled}
        onPress={() => setPicking(true)}
        style={[styles.amount, style]}
      >
        <AppText
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          style={{
            color: valueColor,
            fontFamily: R.Fonts.point,
            fontSize: fontSize && amountFontSize(fontSize, sized),
          }}
          text={amount}
        />
      </PressArea>
      <View style={[styles.buttons, { borderColor: R.Colors.black }]}>
        <StepButton kind="plus" disabled={isDisabled || amount + unit > max} onPress={() => setAmount(amount + unit)} />
        <StepButton
          kind="minus"
          disabled={isDisabled || amount - unit < min}
          onPress={() => setAmount(amount - unit)}
        />
      </View>
      <OptionPicker
        data={steps}
        currentIndex={steps.indexOf(String(amount))}
        visible={isPicking}
        title={pickerTitle}
        toggle={() => setPicking(false)}
        callback={(step) => {
          setAmount(Number(step));
          setPicking(false);
        }}
        pickerItemTextColor={R.Colors.pickerItemText}
      />
    </View>
  );
}

interface StepButtonProps {
  kind: 'plus' | 'minus';
  disabled: boolean;
  onPress: () => void;
}

function StepButton({ kind, disabled, onPress }: StepButtonProps) {
  const { increaseButtonOnPress, decreaseButtonOnPress, numberInputDisable, light_black } = R.Colors;
  const isPlus = kind === 'plus';
  const resting = disabled ? numberInputDisable : light_black;
  return (
    // eslint-disable-next-line no-restricted-syntax -- opens nothing
    <Pressable
      role="button"
      aria-label={R.I18n.t(isPlus ? 'amount_increase' : 'amount_decrease')}
      disabled={disabled}
      onPress={onPress}
      hitSlop={isPlus ? reach.plus : reach.minus}
      style={styles.button}
    >
      {({ pressed }) => (
        <>
          {/* Browsers ignore `hitSlop`: there, this view extends the touch area. */}
          <View style={[styles.reach, isPlus ? styles.above : styles.below]} />
          <Icon
            name={isPlus ? R.IconName.ic_plus : R.IconName.ic_minus}
            size={16}
            color={pressed ? (isPlus ? increaseButtonOnPress : decreaseButtonOnPress) : resting}
          />
        </>
      )}
    </Pressable>
  );
}

/** How far the touch area extends, except towards the other button. */
const REACH = 12;
const reach = {
  plus: { left: REACH, right: REACH, top: REACH },
  minus: { left: REACH, right: REACH, bottom: REACH },
};

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  amount: { alignItems: 'center', justifyContent: 'center', minHeight: 44, minWidth: 44 },
  buttons: { backgroundColor: '#b3b3b3', borderLeftWidth: 0, borderWidth: 1, height: 64, width: 32 },
  button: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  reach: { position: 'absolute', left: -REACH, right: -REACH, top: 0, bottom: 0 },
  above: { top: -REACH },
  below: { bottom: -REACH },
});
