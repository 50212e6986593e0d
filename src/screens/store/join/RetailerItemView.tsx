/*
 * Draws one row of the shop list: a category icon, the name with an optional address, and a round
 * sign that changes from a plus to a spinner. It keeps no state of its own. The parent decides
 * through `loading` which row is busy and handles the press.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { FoundShop } from './joinable';

interface RetailerItemViewProps {
  data: FoundShop;
  onPress: () => void;
  loading: boolean;
}

/**
 * A missing category and one without a case of its own both get the default icon: `beauty` gives
 * the salon icon, `bakery` the default one.
 */
function categoryIcon(category: string | undefined): string {
  const { ic_category_restaurant, ic_category_salon, ic_category_coffee, ic_category_default } = R.IconName;
  switch (category) {
    case 'restaurant':
      return ic_category_restaurant;
    case 'beauty':
      return ic_category_salon;
    case 'cafe':
      return ic_category_coffee;
    default:
      return ic_category_default;
  }
}

/** A shop whose programme the member can join. */
export function RetailerItemView({ data, onPress, loading }: RetailerItemViewProps) {
  const { Colors, Fonts } = R;
  // A shop is either a store or a retailer, so the cast reads both fields as optional. An empty
  // `name` falls back to `namePublic` just as a missing one does, because `||` passes over empty
  // strings.
  const { name, category } = data as { name?: string; category?: string };
  return (
    <PressArea aria-busy={loading} onPress={onPress} style={styles.row}>
      <Icon name={categoryIcon(category)} size={24} color={Colors.primary} />
      <View style={styles.texts}>
        <AppText
          numberOfLines={2}
          style={[styles.name, { color: Colors.pointSearchStoreName, fontFamily: Fonts.bold }]}
          text={name || data.namePublic}
        />
        {data.address ? (
          <AppText
            numberOfLines={1}
            style={[styles.address, { color: Colors.pointSearchStoreAddress }]}
            text={data.address}
          />
        ) : null}
      </View>
      <View style={[styles.sign, { borderColor: Colors.categoryIcon }]}>
        {loading ? (
          <ActivityIndicator aria-hidden size="small" color={Colors.primary} />
        ) : (
          <Icon name={R.IconName.ic_plus} size={12} color={Colors.categoryIcon} />
        )}
      </View>
    </PressArea>
  );
}

/**
 * The sign has a fixed size, so the change between plus and spinner does not move the texts. Its
 * radius of 14 is half of 28, which makes it a circle.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, minHeight: 62, padding: 8 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 16 },
  address: { fontSize: 12 },
  sign: {
    alignItems: 'center',
    borderRadius: 14,
    borderWidth: 1,
    height: 28,
    justifyContent: 'center',
    width: 28,
  },
});
