/*
 * Lays out a store as a row that can be pressed: the logo, the texts, then an arrow or a spinner.
 * The caller sets `loading` and `disabled` separately, while `outOfService` blocks the press by
 * itself, greys the name and the arrow, and goes on to `StoreLogo` for the stamp. A press gives
 * the whole store back to `onItemClicked`.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Line } from '#/uikit/layout/Line';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { StoreLogo } from './StoreLogo';

interface SimpleStoreItemViewProps<Store> {
  data: Store;
  /** Position in the list. */
  index?: number;
  onItemClicked: (store: Store) => void;
  /** Shows a spinner in place of the arrow. */
  loading?: boolean;
  /**
   * `loading` alone does not block presses, so a caller that wants a busy row locked must set this
   * too.
   */
  disabled?: boolean;
  /** The store takes no orders now: the row is grey and stamped, and cannot be pressed. */
  outOfService?: boolean;
  bottomDashLine?: boolean;
}

/** A store in a list: logo, name, address and hours. */
export function SimpleStoreItemView<Store extends PlatformStore>(props: SimpleStoreItemViewProps<Store>) {
  const { data, index, onItemClicked, loading = false, disabled = false, outOfService = false, bottomDashLine } = props;
  const { name, namePublic, address, businessHours } = data;
  // An empty name also falls back to the public one, not just a missing name.
  const title = name || namePublic;
  const color = outOfService ? '#767676' : '#1A1A1A';
  const detail = [styles.detail, { color: R.Colors.storeAddressText }];
  // Only an undefined index leaves out the test ID, so the first row, 0, keeps its own. A missing
  // address or missing hours render nothing, so no empty line takes up height. The spinner is
  // hidden from screen readers because the row itself is marked as busy.
  return (
    <PressArea
      testID={index === undefined ? undefined : R.getString(R.IDs.storeItemFavorite, `${index}`)}
      disabled={disabled || outOfService}
      aria-busy={loading}
      onPress={() => onItemClicked(data)}
      style={styles.row}
    >
      <StoreLogo store={data} outOfService={outOfService} />
      <View style={styles.texts}>
        <AppText numberOfLines={2} style={[styles.name, { color, fontFamily: R.Fonts.bold }]} text={title} />
        {address ? <AppText numberOfLines={2} style={detail} text={address} /> : null}
        {businessHours ? <AppText numberOfLines={1} style={detail} text={businessHours} /> : null}
      </View>
      {loading ? (
        <ActivityIndicator aria-hidden color={R.Colors.primary} />
      ) : (
        <Icon name={R.IconName.ic_next} size={16} color={color} />
      )}
      {bottomDashLine && <Line type="dashed" isHairLine color={R.Colors.searchRetailerLine} style={styles.line} />}
    </PressArea>
  );
}

/**
 * The logo of 64 and twice the padding of 8 need 80, so `minHeight` sets the height until the
 * texts need more than 83. The dashed line is placed absolutely, so it takes no width or gap from
 * the row.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: 'white',
    flexDirection: 'row',
    gap: 16,
    minHeight: 99,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16 },
  detail: { fontSize: 12 },
  line: { bottom: 0, left: 0, position: 'absolute' },
});
