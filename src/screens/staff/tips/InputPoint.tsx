/*
 * Lets the member choose a number of points and hands that number to the caller, which does the
 * sending. The balance and the validation go through tipRange, and its result bounds the field,
 * enables the button and decides whether a shortage is reported. An earlier gift without an answer
 * overrides that range. The chosen number stays in a ref until the button is pressed.
 */
import { useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import type { RedeemableObject } from '#/action/userService';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import type { TipValidation } from '#/store/memberRecords';
import { AppButton } from '#/uikit/buttons/AppButton';
import { NumberInputText } from '#/uikit/fields/NumberInputText';
import { AppText } from '#/uikit/text/AppText';

import { tipRange } from './tipLimits';

interface InputPointProps {
  /** What the member can spend. */
  redeem: Pick<RedeemableObject, 'redeemableBalance' | 'unit'>;
  validation: TipValidation | undefined;
  /**
   * Gets the number that the field reported last.
   */
  onConfirm: (amount: number) => void;
  /** Amount of an earlier gift without an answer. No other amount can be chosen then, and a text says why. */
  fixedAmount?: number;
  loading?: boolean;
  tipButtonText?: string;
  /**
   * Hides the text about too few points, but not the one about an earlier gift.
   */
  hideErrorText?: boolean;
  pointTextStyle?: StyleProp<TextStyle>;
}

/** The field for the number of points, and the button that gives them. */
export function InputPoint(props: InputPointProps) {
  const { redeem, validation, onConfirm, fixedAmount, loading, tipButtonText, hideErrorText = false } = props;
  const { redeemableBalance, unit } = redeem;
  // A fixedAmount replaces both ends of this range in the field, and it keeps the button enabled
  // even when canGive is false, so that the earlier gift can still be finished.
  const range = tipRange(redeemableBalance, validation);
  // A ref is enough because nothing drawn here depends on the number, so a change in the field
  // causes no render.
  const amount = useRef(0);
  const { Colors } = R;
  // The earlier gift is checked first. With a fixedAmount of 500 the text names 500, even if the
  // member also lacks points or hideErrorText is set.
  let problem: string | undefined;
  if (fixedAmount !== undefined) problem = R.I18n.t('tip_open', { value: fixedAmount });
  else if (range.lacksPoints && !hideErrorText)
    problem = validation?.textShort || R.I18n.t('tip_error', { value: range.min, unit: range.unit });
  useAnnouncement(problem);
  return (
    <View style={styles.input}>
      <AppText
        style={[styles.balance, props.pointTextStyle]}
        text={R.I18n.t('tip_current_point', { value: redeemableBalance, unit })}
      />
      <View style={styles.amount}>
        <NumberInputText
          fontSize={42}
          minInput={fixedAmount ?? range.min}
          maxInput={fixedAmount ?? range.max}
          unitNumber={range.unit}
          pickerTitle={R.I18n.t('tip_picker_title')}
          onValueChange={(next) => {
            amount.current = next;
          }}
          style={styles.digits}
        />
        <AppText style={styles.unit} text={R.I18n.t('tip_unit')} />
      </View>
      {problem && <AppText style={[styles.error, { color: Colors.tipErrorText }]} text={problem} />}
      <AppButton
        isFinal
        testID={R.IDs.tipUserButton}
        title={tipButtonText || R.I18n.t('tip_button')}
        loading={loading}
        disabled={!range.canGive && fixedAmount === undefined}
        fillColor={Colors.tipUserButton ?? Colors.primary}
        strokeColor="transparent"
        textColor={Colors.tipButtonText}
        disableFillColor={Colors.grey50}
        onClicked={() => onConfirm(amount.current)}
        style={[styles.button, !problem && styles.apart]}
      />
    </View>
  );
}

/**
 * The button sits 8 below a problem text, or 32 below the field when there is none.
 */
const styles = StyleSheet.create({
  input: { alignItems: 'center', width: '100%' },
  balance: { fontSize: 16, textAlign: 'center' },
  amount: { alignItems: 'center', flexDirection: 'row', gap: 12, justifyContent: 'center', marginTop: 16 },
  digits: { paddingHorizontal: 16 },
  unit: { fontSize: 16 },
  error: { fontSize: 12, marginTop: 16, textAlign: 'center' },
  button: { alignSelf: 'center', marginTop: 8, maxWidth: '100%', width: 240 },
  apart: { marginTop: 32 },
});
