/*
 * Lists what the member can charge under the terms that apply, with a link for bank transfers at
 * the end. A fixed pack goes straight to pay with a quantity of 1, while the free amount opens the
 * CoinInput page of the same stack. Products that exceed the remaining allowance stay in the list
 * but are disabled.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { Product } from '#/core/api/types/shopping';
import { Communication } from '#/core/communication';
import { useConnectionCheck } from '#/core/connectionCheck';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { AppText } from '#/uikit/text/AppText';

import { CHARGE_STEP, exceedsLimit, extraPercent, formatAmount, isFreeAmount } from './charge';
import type { CoinProps } from './CoinScreen';

/**
 * Shows both limits: the maximum as the upper end of the range, and what is left of it now.
 */
function Terms({ terms }: Pick<CoinProps, 'terms'>) {
  const { I18n, Colors, Fonts } = R;
  return (
    <View style={styles.terms}>
      <AppText
        style={[styles.rate, { color: Colors.light_black, fontFamily: Fonts.bold }]}
        text={I18n.t('coin_rate', { value: extraPercent(terms.rate) })}
      />
      <AppText style={styles.note} text={I18n.t('kellavo_rank_condition')} />
      <AppText
        style={styles.note}
        text={I18n.t('coin_min_max', { min: formatAmount(CHARGE_STEP), max: formatAmount(terms.maximum) })}
      />
      <AppText
        style={[styles.limit, { color: Colors.light_black }]}
        text={I18n.t('coin_limited', { coin: formatAmount(terms.remaining) })}
      />
    </View>
  );
}

/** One entry of what can be charged. */
export function ProductRow({
  product,
  disabled,
  onPress,
}: {
  product: Product;
  /**
   * Blocks the press and turns both texts grey.
   */
  disabled: boolean;
  onPress: () => void;
}) {
  // A free amount has a smaller subtitle in the normal text colour, while that of a fixed pack is
  // red.
  const isFree = isFreeAmount(product);
  const { grey, light_black, red } = R.Colors;
  // Being disabled comes first in the choice of colours, so grey wins over red. A missing or empty
  // subtitle leaves no gap, as no text is drawn for it.
  return (
    <PressArea disabled={disabled} onPress={onPress} testID={`coin_product_${product.id}`} style={styles.row}>
      <AppText
        style={[styles.title, { color: disabled ? grey : light_black, fontFamily: R.Fonts.bold }]}
        text={product.title}
      />
      {product.subtitle ? (
        <AppText
          style={[
            isFree ? styles.smallSubtitle : styles.subtitle,
            { color: disabled ? grey : isFree ? light_black : red },
          ]}
          text={product.subtitle}
        />
      ) : null}
    </PressArea>
  );
}

/** What can be charged: fixed packs, and an amount that the member enters. */
export function CoinListView({ screenProps: { terms, offers, pay } }: { screenProps: CoinProps }) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  // Returns a function, so the connection is checked at the press and not at the render.
  const isConnected = useConnectionCheck();
  const { products, query } = offers;
  // Offline, nothing is opened. Without an address in this edition the press has no effect for the
  // member and only leaves a warning in the console.
  const openBankTransfer = () => {
    const url = R.Constants.coinBankTransferURL;
    if (!isConnected()) return;
    if (url) Communication.launchURL(url);
    else console.warn('This edition has no page for bank transfers');
  };
  // Made once because it has two possible places. With products it is shown directly, whatever the
  // state of the query. With an empty list it goes inside FetchedPlace, which gets the query.
  const conditions = <Terms terms={terms} />;
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: 16 }}>
      {products.length > 0 ? conditions : <FetchedPlace query={query}>{conditions}</FetchedPlace>}
      {products.map((product) => (
        <ProductRow
          key={product.id}
          product={product}
          disabled={exceedsLimit(product, terms.remaining)}
          onPress={() =>
            isFreeAmount(product) ? navigation.navigate('CoinInput', { item: product }) : pay(product, 1)
          }
        />
      ))}
      <View style={styles.line} />
      <PressArea onPress={openBankTransfer} style={styles.footer}>
        <AppText style={[styles.link, { color: R.Colors.light_black }]} text={R.I18n.t('coin_footer')} />
      </PressArea>
    </ScrollView>
  );
}

/**
 * The minimum height of a row, rather than a fixed one, leaves room for long titles and large
 * fonts.
 */
const styles = StyleSheet.create({
  terms: { alignItems: 'center', gap: 8, padding: 16 },
  rate: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
  note: { color: '#595959', fontSize: 12, textAlign: 'center' },
  limit: { fontSize: 14, textAlign: 'center', textDecorationLine: 'underline' },
  row: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 8,
    justifyContent: 'center',
    marginBottom: 8,
    marginHorizontal: 16,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  title: { fontSize: 16, textAlign: 'center' },
  subtitle: { fontSize: 14, textAlign: 'center' },
  smallSubtitle: { fontSize: 12, textAlign: 'center' },
  line: { backgroundColor: '#b3b3b3', height: StyleSheet.hairlineWidth, marginTop: 16 },
  footer: { alignItems: 'center', justifyContent: 'center', minHeight: 52 },
  link: { fontSize: 14, textDecorationLine: 'underline' },
});
