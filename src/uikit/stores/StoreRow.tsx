/*
 * Shows a store as a row that can be pressed, with its logo, name, address and hours, and an arrow
 * and a ribbon if wanted. Whether the store counts as closed is worked out once, and that result
 * disables the press, greys the name and stamps the logo. The outer area takes the press and
 * `style`, and the view inside it has the border and `contentStyle`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';
import { isOutOfService } from '#/store/selectors/StoreUtils';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Arrow } from '#/uikit/layout/Arrow';
import { Ribbon } from '#/uikit/layout/Ribbon';
import { AppText } from '#/uikit/text/AppText';

import { StoreLogo } from './StoreLogo';

interface StoreRowProps<Store> {
  store: Store;
  /**
   * Without it, the row still accepts presses, but they do nothing.
   */
  onPress?: (store: Store) => void;
  /** Position in the list. */
  index?: number;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Marks the store that the member visited last. */
  displayRibbon?: boolean;
  displayBorder?: boolean;
  displayArrow?: boolean;
  /** For members who want to order: a store that takes no orders now cannot be chosen. */
  checkOutOfService?: boolean;
}

/** A store in a list of stores. All rows have the same height, even if a store has little data. */
export function StoreRow<Store extends PlatformStore>(props: StoreRowProps<Store>) {
  // Rows without an index all get the test ID of position 0.
  const { store, onPress, index = 0, displayRibbon, displayBorder, displayArrow = true, checkOutOfService } = props;
  const { Colors, Fonts } = R;
  // Without `checkOutOfService`, a store that takes no orders looks like the others and can be
  // pressed.
  const isClosed = Boolean(checkOutOfService) && isOutOfService(store);
  const detail = [styles.detail, { color: Colors.storeAddressText }];
  // The address and hours are rendered even if they are missing, because their minimum heights
  // keep the rows equal. `contentStyle` comes last in its list, so it can replace the border.
  return (
    <PressArea
      testID={R.getString(R.IDs.storeItemRow, index)}
      disabled={isClosed}
      android_ripple={{ color: Colors.rippleColor }}
      onPress={() => onPress?.(store)}
      style={[styles.row, props.style]}
    >
      <View
        style={[
          styles.content,
          displayBorder
            ? { borderColor: Colors.silver, borderWidth: 1 }
            : { borderBottomColor: Colors.grey, borderBottomWidth: 1 },
          props.contentStyle,
        ]}
      >
        <StoreLogo store={store} outOfService={isClosed} resizeMode="contain" />
        <View style={styles.texts}>
          <AppText
            numberOfLines={2}
            style={[
              styles.name,
              { color: isClosed ? '#8e8e93' : Colors.storeNameText, fontFamily: Fonts.bold },
              displayRibbon && styles.besideRibbon,
            ]}
            text={store.namePublic ?? store.name}
          />
          <AppText numberOfLines={1} style={detail} text={store.address} />
          <AppText numberOfLines={1} style={detail} text={store.businessHours} />
        </View>
        {displayArrow && <Arrow right />}
        {displayRibbon && <Ribbon text={R.I18n.t('current_store')} />}
      </View>
    </PressArea>
  );
}

/**
 * Two name lines of 24 and two details of 17 make 82, more than the logo's 64. With the padding of
 * 8 above and below and the bottom border of 1, a row is 99 high, or 100 with `displayBorder`.
 * Each `minHeight` follows from a `lineHeight`, so change them together, or short names would make
 * lower rows.
 */
const styles = StyleSheet.create({
  row: { backgroundColor: 'white' },
  content: { alignItems: 'center', flexDirection: 'row', gap: 8, overflow: 'hidden', padding: 8 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 24, minHeight: 48 },
  besideRibbon: { marginRight: 36 },
  detail: { fontSize: 12, lineHeight: 17, minHeight: 17 },
});
