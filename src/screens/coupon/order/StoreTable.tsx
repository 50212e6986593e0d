/*
 * Shows the given stores as rows below a header with the name of the store tapped last. A tap
 * keeps the record in local state, which feeds the header and the announcement, and passes the
 * same record to the parent. The header has no name until the first tap.
 */
import { useCallback, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { StoreRecord } from '#/database/records/store';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LongList } from '#/uikit/lists/LongList';
import { AppText } from '#/uikit/text/AppText';

/**
 * The choice itself is not a prop, so a parent can neither preset nor clear it; it learns of a
 * choice through `onSelectedStore`.
 */
interface StoreTableProps {
  stores: readonly StoreRecord[];
  onSelectedStore: (store: StoreRecord) => void;
  style?: StyleProp<ViewStyle>;
}

const keyOf = ({ id }: StoreRecord) => id;

/** A list of stores with the chosen one above it. */
export function StoreTable({ stores, onSelectedStore, style }: StoreTableProps) {
  const [chosen, setChosen] = useState<StoreRecord>();
  // Does not read `chosen`, so a tap leaves this function's identity unchanged while the header
  // renders anew. A row that marks the choice would need `chosen` among the dependencies.
  const renderRow = useCallback(
    (store: StoreRecord) => (
      <PressArea
        testID={`order_store_${store.id}`}
        onPress={() => {
          setChosen(store);
          onSelectedStore(store);
        }}
        style={[styles.row, { borderColor: R.Colors.tipLine }]}
      >
        <AppText style={[styles.name, { fontFamily: R.Fonts.bold }]} text={store.namePublic} />
      </PressArea>
    ),
    [onSelectedStore],
  );
  useAnnouncement(chosen?.namePublic);
  return (
    <View style={[styles.table, style]}>
      <View style={styles.header}>
        <AppText numberOfLines={1} style={[styles.chosen, { fontFamily: R.Fonts.bold }]} text={chosen?.namePublic} />
      </View>
      <View style={styles.list}>
        <LongList rows={stores} keyOf={keyOf} renderRow={renderRow} />
      </View>
    </View>
  );
}

/**
 * The header has no bottom border because the list draws its own top one; together they give a
 * single line.
 */
const styles = StyleSheet.create({
  table: { flex: 1 },
  header: {
    borderBottomWidth: 0,
    borderColor: 'black',
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
  },
  chosen: { fontSize: 20 },
  list: { borderColor: 'black', borderWidth: 1, flex: 1 },
  row: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    justifyContent: 'center',
    minHeight: 45,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  name: { fontSize: 16 },
});
