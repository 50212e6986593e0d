/*
 * Draws one store as a row of fixed height with name, address, opening hours and small buttons to
 * book and call. A radio button fills the whole row behind this content and reports the store's
 * id. The texts let touches through to it, while the small buttons keep theirs, so a press on them
 * does not select the store.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { CircleIconButton } from './CircleIconButton';
import type { RetailerStore } from './useRetailerStores';
import { useStoreContacts } from './useStoreContacts';

/**
 * The list calculates its scroll positions from this number, so each row has to be exactly this
 * high. The separator is not included.
 */
export const STORE_ROW_HEIGHT = 120;

interface RetailerStoreRowProps {
  store: RetailerStore;
  isSelected: boolean;
  onSelect: (id: string) => void;
}

/** A store in the list under the map. */
export const RetailerStoreRow = memo(function RetailerStoreRow({ store, isSelected, onSelect }: RetailerStoreRowProps) {
  const { Colors, Dimens, Fonts, I18n, IconName } = R;
  const { call, book } = useStoreContacts(store, store.retailerId);
  // Without a label colour these buttons have no caption. Their circles of 32 get 6 of hit slop on
  // each side.
  const button = { size: 32, iconSize: 16, color: Colors.green, borderColor: Colors.green };
  // The radio button comes first, so that all else lies over it. The column's width leaves out 68:
  // 52 for the icon and 16 that stay free at the right.
  return (
    <View style={[styles.row, isSelected && { backgroundColor: Colors.pointStoreBackgroundHighlighted }]}>
      <Pressable
        role="radio"
        aria-label={store.namePublic}
        aria-checked={isSelected}
        onPress={() => onSelect(store.id)}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.icon}>
        <Icon name="ic_category_default" size={20} color={Colors.primary} />
      </View>
      <View style={[styles.column, { width: Dimens.MAX_WIDTH - 68 }]}>
        <AppText
          numberOfLines={1}
          style={[styles.name, { color: Colors.storeNameText, fontFamily: Fonts.bold }]}
          text={store.namePublic}
        />
        <AppText numberOfLines={2} style={[styles.text, { color: Colors.storeAddressText }]} text={store.address} />
        <View style={styles.foot}>
          <AppText numberOfLines={1} style={[styles.text, styles.hours]} text={store.businessHours} />
          {book && (
            <CircleIconButton {...button} icon={IconName.ic_reserve} label={I18n.t('appointment')} onPress={book} />
          )}
          {call && <CircleIconButton {...button} icon={IconName.ic_call} label={I18n.t('phone')} onPress={call} />}
        </View>
      </View>
    </View>
  );
});

/**
 * Its hairline is the second part of the item length that the list calculates with.
 */
export const StoreSeparator = () => <View style={styles.separator} />;

/**
 * `box-none` makes a container let touches through but not its children, and `none` shuts out the
 * children, too. The foot is fixed to the bottom of the column, so it stays in place whether the
 * address takes one line or two.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: STORE_ROW_HEIGHT, paddingVertical: 8 },
  icon: { alignItems: 'center', pointerEvents: 'none', width: 52 },
  column: { pointerEvents: 'box-none' },
  name: { fontSize: 16, pointerEvents: 'none' },
  text: { fontSize: 14, pointerEvents: 'none' },
  foot: {
    alignItems: 'center',
    bottom: 0,
    flexDirection: 'row',
    gap: 24,
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
  },
  hours: { flex: 1 },
  separator: { backgroundColor: 'lightgrey', height: StyleSheet.hairlineWidth, width: '100%' },
});
