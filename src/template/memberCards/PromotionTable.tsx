/*
 * Draws one member card as a box with title, optional subtitle, promotion rows, description and a
 * price line. `PromotionTable` merges the given options over `defaults` and hands the result to
 * `Rows` and `Price`. It also decides where `Rows` goes: straight into the card, or into the
 * scrolling area with the description. Text and background colours set on the product win over
 * those from `R`.
 */
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { getMoneyFormat } from '#/core/utils/numbers';
import { R } from '#/resource/registry';
import type { ProductRecord, Promotion } from '#/store/slices/subscription';
import { AppText } from '#/uikit/text/AppText';

/**
 * The type of the options is derived from this object, so a key added here becomes an option too.
 * The cast on `titleStyle` keeps its type open to any text style.
 */
const defaults = {
  titleSize: 24,
  subtitleSize: 16,
  rowTitleSize: 16,
  rowSubtitleSize: 8,
  descriptionSize: 10,
  hideDescription: false,
  footerSize: 10,
  footerPadding: 0,
  titleStyle: undefined as StyleProp<TextStyle>,
};

/** Options for tiles in lists. */
export const asTile = { titleSize: 16, subtitleSize: 12, rowTitleSize: 14, footerSize: 10, hideDescription: true };

interface PromotionTableProps {
  item: ProductRecord;
  /** Colour of the description, and of the border if nothing else sets that. */
  color?: string;
  /**
   * `marginBottom` is kept out of `defaults` because its fallback comes from `R`, which is read
   * when the card draws.
   */
  options?: Partial<typeof defaults> & { marginBottom?: number };
  /** Darkens the card: the member already holds it. */
  disabled?: boolean;
}

type Options = typeof defaults;
/**
 * Promotions with other tags are neither drawn nor counted. An L row shows its value and, if
 * present, its sub text; an S row shows the sub text only.
 */
const isRow = ({ tag }: Promotion) => tag === 'PROMOTION-L' || tag === 'PROMOTION-S';
/** If there are more rows, they scroll with the description. */
const MOST_ROWS_IN_PLACE = 3;

function Rows({ item, options }: { item: ProductRecord; options: Options }) {
  const { Colors, Fonts } = R;
  const rows = item.promotions.filter(isRow);
  // Returning early also avoids the bottom margin of an empty block.
  if (!rows.length) return null;
  const color = item.textColor ?? Colors.memberCardPromotionText ?? Colors.memberCardProductText;
  // The product's text colour doubles as the colour of the lines, so both stay readable on its own
  // background.
  const ground = {
    backgroundColor: item.backgroundColor ?? Colors.memberCardPromotionBackground,
    borderColor: item.textColor ?? Colors.memberCardPromotionLine,
  };
  // Each row draws its top line and the last one adds a bottom line, so three rows show four
  // lines. The index serves as key only for rows without an id.
  return (
    <View style={styles.rows}>
      {rows.map((row, index) => (
        <View key={row.id ?? index} style={[styles.row, ground, index === rows.length - 1 && styles.lastRow]}>
          {row.tag === 'PROMOTION-L' && (
            <AppText
              numberOfLines={1}
              style={[
                styles.rowTitle,
                { color, fontFamily: Fonts.memberCardPromotionText, fontSize: options.rowTitleSize },
              ]}
              text={row.value}
            />
          )}
          {row.sub ? (
            <AppText
              numberOfLines={1}
              style={{ color, fontFamily: Fonts.bold, fontSize: options.rowSubtitleSize }}
              text={row.sub}
            />
          ) : null}
        </View>
      ))}
    </View>
  );
}

function Price({ item, options }: { item: ProductRecord; options: Options }) {
  const { Colors, Fonts } = R;
  const color = item.textColor ?? Colors.memberCardProductText;
  const label = { color, fontFamily: Fonts.bold, fontSize: options.footerSize };
  // `Number` turns 0, "0.00" and an empty string into 0, and the amount is then left blank while
  // the labels around it stay. The inner `??` covers a formatter that returns nothing.
  const price = Number(item.price) === 0 ? '' : (getMoneyFormat(item.price) ?? '');
  return (
    <View style={[styles.footer, { paddingHorizontal: options.footerPadding }]}>
      <AppText style={label} text={R.I18n.t('memberCardProductAmount')} />
      <View style={styles.price}>
        <AppText style={label} text={R.I18n.t('memberCardMonthly')} />
        <AppText
          style={[styles.number, { color, fontFamily: Fonts.productPriceNumber ?? Fonts.productPrice }]}
          text={price}
        />
        <AppText style={[styles.unit, { color, fontFamily: Fonts.productPrice }]} text={R.I18n.t('amount_suffix')} />
        <AppText style={label} text={R.I18n.t('memberCardTaxIncluded')} />
      </View>
    </View>
  );
}

/** What a member card offers, and for how much a month. */
export function PromotionTable({ item, color, options: given, disabled = false }: PromotionTableProps) {
  const { Colors, Fonts, Layout } = R;
  // A key passed as `undefined` still overwrites its default here, so leave a key out to keep the
  // default.
  const options = { ...defaults, ...given };
  const { hideDescription, descriptionSize } = options;
  // Uses the same filter as `Rows`, so that the count matches what is drawn. Three rows stay in
  // place, since 3 > 3 is false; a fourth moves them all into the scroll view. With the
  // description hidden there is no scroll view, so rows stay in place however many there are.
  const rowsScroll = !hideDescription && item.promotions.filter(isRow).length > MOST_ROWS_IN_PLACE;
  // `shadowStyle` is spread first so that the radius below wins. A product with its own background
  // gets a border of the same colour. `marginBottom` uses `??`, so a given 0 is kept.
  const card = {
    ...Layout.shadowStyle,
    // Browsers cast a hard shadow without a radius.
    shadowRadius: 3,
    backgroundColor: item.backgroundColor ?? Colors.memberCardItemBackground,
    borderColor: item.backgroundColor ?? Colors.memberCardItemBorder ?? color,
    borderWidth: Layout.showPromotionTableBorder ? 2 : 0,
    marginBottom: options.marginBottom ?? R.Dimens.MARGIN_LARGE,
  };
  // `titleStyle` is last in its array so that a caller can undo the underline. The veil is the
  // last child and so lies over everything else in the card.
  return (
    <View style={[styles.card, card]}>
      <AppText
        style={[
          styles.title,
          {
            color: item.textColor ?? item.color ?? Colors.memberCardDefault,
            fontFamily: Fonts.memberTitleText,
            fontSize: options.titleSize,
          },
          options.titleStyle,
        ]}
        text={item.title}
      />
      {item.subtitle ? (
        <AppText
          style={[
            styles.subtitle,
            {
              color: item.textColor ?? Colors.memberCardSubtitle ?? Colors.memberCardProductText,
              fontFamily: Fonts.memberSubtitleText ?? Fonts.bold,
              fontSize: options.subtitleSize,
            },
          ]}
          text={item.subtitle}
        />
      ) : null}
      {!rowsScroll && <Rows item={item} options={options} />}
      {!hideDescription && (
        <ScrollView showsVerticalScrollIndicator={false} style={styles.description}>
          {rowsScroll && <Rows item={item} options={options} />}
          {item.description ? (
            <AppText
              style={{
                color: item.textColor ?? color,
                fontFamily: Fonts.memberContentText,
                fontSize: descriptionSize,
                lineHeight: descriptionSize * 1.5,
              }}
              text={item.description}
            />
          ) : null}
        </ScrollView>
      )}
      <Price item={item} options={options} />
      {disabled && <View style={styles.veil} />}
    </View>
  );
}

/**
 * `card` and `description` may both shrink, so in a limited height a long description scrolls
 * instead of pushing the price out. `flexGrow: 0` keeps a short one from stretching the card.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', flexShrink: 1, padding: 16 },
  title: { marginBottom: 8, textAlign: 'center', textDecorationLine: 'underline' },
  subtitle: { marginVertical: 8, textAlign: 'center' },
  rows: { alignSelf: 'stretch', marginBottom: 16 },
  row: {
    alignItems: 'center',
    borderTopWidth: 1,
    height: 44,
    justifyContent: 'center',
    marginTop: 8,
    paddingHorizontal: 4,
  },
  lastRow: { borderBottomWidth: 1 },
  rowTitle: { marginHorizontal: 8 },
  description: { alignSelf: 'stretch', flexGrow: 0, flexShrink: 1, marginBottom: 16 },
  footer: { alignItems: 'baseline', alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between' },
  price: { alignItems: 'baseline', flexDirection: 'row' },
  number: { fontSize: 20, marginLeft: 2 },
  unit: { fontSize: 16, marginHorizontal: 2 },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' },
});
