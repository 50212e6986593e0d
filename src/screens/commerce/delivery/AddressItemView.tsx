/*
 * Draws one address as a row that slides open. The row does not decide alone whether it stays
 * open: it reports its key when it opens, the parent hands that key to all rows, and those with
 * another key close themselves. Deleting is left to the parent as well.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { SwipeRow, type SwipeRowHandle } from '#/uikit/lists/SwipeRow';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface AddressItemViewProps {
  item: DeliveryAddress;
  onItemPress: (key: string) => void;
  onItemRowOpen: (key: string) => void;
  /**
   * Receives the whole record and not just the key, since the parent passes it on to the delete
   * action.
   */
  onItemRowDeletePress: (item: DeliveryAddress) => void;
  /** Key of the row that may stay open. All others close. */
  openingDeleteKey: string;
}

/**
 * Both the distance that the row slides and the width of the delete button. If they differed, the
 * button would be partly covered or leave a gap.
 */
const OPEN_WIDTH = 64;

/** A saved address. Sliding it to the left reveals the delete button. */
export function AddressItemView(props: AddressItemViewProps) {
  const { item, onItemPress, onItemRowOpen, onItemRowDeletePress, openingDeleteKey } = props;
  const row = useRef<SwipeRowHandle>(null);
  const isOther = openingDeleteKey !== item.key;
  // Runs when `isOther` changes. If row A is open and B opens, the key becomes B's: `isOther`
  // turns true for A, which closes, and false for B, which stays open.
  useEffect(() => {
    if (isOther) row.current?.close();
  }, [isOther]);
  // Closes the row first, so an address that could not be deleted does not remain with its button
  // showing. The button and the row's named action both end here.
  const remove = () => {
    row.current?.close();
    onItemRowDeletePress(item);
  };
  const label = R.I18n.t('agree_unfavorite');
  return (
    <SwipeRow
      ref={row}
      openWidth={OPEN_WIDTH}
      onOpen={() => onItemRowOpen(item.key)}
      onPress={() => onItemPress(item.key)}
      actions={[{ name: 'delete', label }]}
      onAction={remove}
      pressedColor="#f3f3f3"
      behind={
        <View style={[styles.behind, { backgroundColor: R.Colors.red }]}>
          <PressArea isFinal label={label} onPress={remove} style={styles.delete}>
            <Icon name={R.IconName.ic_trash} size={24} color="white" />
          </PressArea>
        </View>
      }
    >
      <View style={styles.front}>
        <Icon name={R.IconName.ic_location} size={20} color={R.Colors.primary} />
        <AppText numberOfLines={2} style={styles.address} text={item.resolvedAddress || item.address} />
      </View>
    </SwipeRow>
  );
}

const styles = StyleSheet.create({
  behind: { alignItems: 'flex-end', flex: 1 },
  delete: { alignItems: 'center', flex: 1, justifyContent: 'center', width: OPEN_WIDTH },
  front: {
    alignItems: 'center',
    borderBottomColor: '#0000001A',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  address: { color: '#1A1A1A', flex: 1, fontSize: 14 },
});
