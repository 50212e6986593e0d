/*
 * Lets the member choose an amount to charge and shows at once how many coins it would give. The
 * number field reports the amount, which is kept in state, and each render works out the estimate
 * from it and the terms. The button turns the amount into a quantity of the product and hands both
 * to pay, which comes from the screen that holds the stack.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { NumberInputText } from '#/uikit/fields/NumberInputText';
import { AppText } from '#/uikit/text/AppText';

import { CHARGE_STEP, extraPercent, formatAmount, grantedCoins, quantityFor } from './charge';
import type { CoinProps } from './CoinScreen';

/** The member enters how much to charge. */
export function CoinInputView({ screenProps: { terms, offers, pay } }: { screenProps: CoinProps }) {
  // The route carries the product as it was when the page was opened. It serves only as a fallback
  // if the offers no longer list its id.
  const { item: given } = useRoute<RouteProp<Routes, 'CoinInput'>>().params;
  // The price may have changed since the page was opened.
  const item = offers.products.find(({ id }) => id === given.id) ?? given;
  // Zero means that nothing has been chosen yet, and it keeps the button disabled. The field gets
  // CHARGE_STEP as both its minimum and its unit, and the remaining allowance as its maximum.
  const [amount, setAmount] = useState(0);
  const { Colors, Fonts, I18n } = R;
  // Worked out from the current terms on each render, so it follows a change of the rate as well
  // as of the amount.
  const estimate = I18n.t('coin_exchange_estimate', { value: grantedCoins(amount, terms) });
  // The estimate changes away from the field that has the focus, so it is also passed on as an
  // announcement.
  useAnnouncement(estimate);
  const strong = { color: Colors.light_black, fontFamily: Fonts.bold };
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <AppText style={[styles.text, strong]} text={I18n.t('coin_rate_input', { value: extraPercent(terms.rate) })} />
      <AppText style={styles.note} text={I18n.t('kellavo_rank_condition')} />
      <AppText
        style={[styles.text, styles.limit, { color: Colors.light_black }]}
        text={I18n.t('coin_limited', { coin: formatAmount(terms.remaining) })}
      />
      <View style={styles.amount}>
        <NumberInputText
          fontSize={48}
          minInput={CHARGE_STEP}
          unitNumber={CHARGE_STEP}
          maxInput={terms.remaining}
          valueColor={Colors.coinInputValueText}
          pickerTitle={I18n.t('coin_picker_title')}
          onValueChange={setAmount}
          style={styles.field}
        />
        <AppText style={[styles.text, strong]} text={I18n.t('amount_suffix')} />
      </View>
      <AppText style={[styles.text, strong]} text={I18n.t('coin_exchange_description')} />
      <AppText aria-hidden style={[styles.text, strong]} text={I18n.t('coin_operator')} />
      <AppText style={[styles.coins, { color: Colors.red, fontFamily: Fonts.bold }]} text={estimate} />
      <AppText style={[styles.text, strong]} text={I18n.t('coin_granted')} />
      <AppButton
        testID="btn_charge_coins"
        title={I18n.t('coin_exchange_title_button')}
        disabled={amount === 0}
        fillColor={Colors.primary}
        strokeColor={Colors.primary}
        textColor={Colors.white}
        disableFillColor={Colors.grey}
        disableStrokeColor={Colors.grey}
        onClicked={() => pay(item, quantityFor(item, amount))}
        style={styles.button}
      />
    </ScrollView>
  );
}

/**
 * The field has a minimum width, so that the row does not shrink to nothing around a short number.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12, padding: 16 },
  text: { fontSize: 16, textAlign: 'center' },
  note: { color: '#595959', fontSize: 12, textAlign: 'center' },
  limit: { fontSize: 14, textDecorationLine: 'underline' },
  amount: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  field: { backgroundColor: 'white', height: 64, minWidth: 140, paddingHorizontal: 8 },
  coins: { fontSize: 24 },
  button: { alignSelf: 'stretch', marginTop: 16 },
});
