/*
 * Draws one order as a row of a time line: a dot and a line on the left, and on the right the
 * order's time above a panel with its products. `PurchaseRow` reserves a height by the number of
 * items, and the flexible styles share it out among the product lines. Each `ProductLine` looks up
 * its own icon in the store, so an icon can appear after the row has been drawn.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Purchase } from '#/core/api/types/shopping';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { formatDate, readJapanTime } from '#/core/utils/dates';
import { getMoneyFormat } from '#/core/utils/numbers';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AppText } from '#/uikit/text/AppText';

/**
 * An order with three products is at least 3 * 60 + 40 = 220 high.
 */
const PRODUCT_HEIGHT = 60;
const DATE_HEIGHT = 40;

/**
 * `items` is optional, so `undefined` must be taken out before the type of an element can be read.
 */
type Item = NonNullable<Purchase['items']>[number];

export function purchaseTime({ orderDate }: Pick<Purchase, 'orderDate'>): string {
  const date = readJapanTime(orderDate);
  // An empty part is dropped before joining, so the dash stands only between two parts that exist.
  return [formatDate(date, true), formatDate(date, false, '{h}:{mm}')].filter(Boolean).join(' - ');
}

function ProductLine({ product, amount }: Item) {
  // Only the first category of a product counts for its icon. If no stored category matches, or
  // the match has no media URL, the icon is left out and the title takes its room.
  const categoryId = product?.categories?.[0]?.id;
  const icon = useAppSelector(
    ({ subscription }) => subscription.listCategory.find(({ id }) => id === categoryId)?.mediaURL,
  );
  const { Colors, Fonts, Layout } = R;
  const color = Colors.purchaseHistoryText;
  return (
    <View style={[styles.product, Layout.purchaseHistoryItemShadow && styles.raised]}>
      {icon && !Layout.hideSubscriptionHistoryIcon ? (
        <Picture
          source={{ uri: icon }}
          resizeMode="contain"
          tintColor={Colors.memberCardHistoryIcon}
          style={styles.icon}
        />
      ) : null}
      <AppText numberOfLines={2} style={[styles.title, { color }]} text={product?.title} />
      <PointUnitText
        point={getMoneyFormat(amount)}
        unit={R.I18n.t('amount_suffix')}
        pointStyle={{ color, fontFamily: Fonts.purchaseHistory }}
        unitStyle={{ color, fontFamily: Fonts.purchaseHistoryPointUnit ?? Fonts.bold }}
        style={styles.amount}
      />
    </View>
  );
}

/** One order on the time line. */
export const PurchaseRow = memo(function PurchaseRow({ purchase }: { purchase: Purchase }) {
  // An order without `items` is drawn with its date and an empty panel, at the minimum height of
  // 40.
  const { items = [] } = purchase;
  const { pointHistoryItemTimelineLine: backgroundColor, purchaseHistoryText: color } = R.Colors;
  return (
    <View style={[styles.row, { minHeight: items.length * PRODUCT_HEIGHT + DATE_HEIGHT }]}>
      <View style={styles.timeline}>
        <View style={[styles.dot, { backgroundColor }]} />
        <View style={[styles.line, { backgroundColor }]} />
      </View>
      <View style={styles.order}>
        <AppText numberOfLines={1} style={[styles.date, { color }]} text={purchaseTime(purchase)} />
        <View style={[styles.panel, R.Layout.shadowStyle]}>
          {items.map((item, index) => (
            <ProductLine key={index} {...item} />
          ))}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 16 },
  timeline: { alignItems: 'center', paddingTop: 8, width: 12 },
  dot: { borderRadius: 5, height: 10, width: 10 },
  line: { flex: 1, width: 1 },
  order: { flex: 1, gap: 4, paddingBottom: 12, paddingLeft: 8 },
  date: { fontSize: 14, lineHeight: 24 },
  panel: { backgroundColor: 'white', flex: 1, shadowRadius: 3 },
  product: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8, minHeight: 48, paddingHorizontal: 12 },
  raised: { backgroundColor: 'white', boxShadow: '0px 1px 4px #0000003D' },
  icon: { height: 24, width: 24 },
  title: { flex: 1, fontSize: 14 },
  amount: { maxWidth: 84 },
});
