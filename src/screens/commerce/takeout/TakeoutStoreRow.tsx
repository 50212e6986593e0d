/*
 * Draws one store as a row that can be pressed: the banner first, then the name with the logo, the
 * address and the hours. Whether the store is receiving orders decides the colours, the stamp over
 * the banner and whether a press counts. The row keeps no state and hands the whole record to
 * `onPress`.
 */
import { StyleSheet, View } from 'react-native';

import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface TakeoutStoreRowProps {
  store: StoreRecord;
  /**
   * Goes only into the test ID, so a store's ID changes when its place in the list does.
   */
  index: number;
  /**
   * Receives the store, so one function can serve all rows.
   */
  onPress: (store: StoreRecord) => void;
}

/** A store to order from. While it takes no orders, it is stamped and disabled. */
export function TakeoutStoreRow({ store, index, onPress }: TakeoutStoreRowProps) {
  const { Colors, Fonts, IconName, Images } = R;
  const isClosed = !store.receiving;
  const color = isClosed ? Colors.takeoutOutOfServiceText : Colors.light_black;
  // A store without a picture gives a source with an undefined `uri`. The placeholder is passed
  // along either way.
  const picture = (uri: string | undefined) => ({ source: { uri }, thumbnail: Images.ic_placeholder });
  return (
    <PressArea
      testID={R.getString(R.IDs.storeItemRow, index)}
      disabled={isClosed}
      onPress={() => onPress(store)}
      style={[styles.row, { backgroundColor: isClosed ? Colors.takeoutOutOfServiceBackground : Colors.white }]}
    >
      <View style={styles.banner}>
        <LogoHolder {...picture(store.bannerUrl)} resizeMode="cover" style={styles.banner} />
        {isClosed && (
          <View style={styles.veil}>
            <Icon name={IconName.ic_stamp_outofservice} size={64} color={Colors.takeoutStoreRibbonIcon} />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.heading}>
          <AppText numberOfLines={2} style={[styles.name, { color, fontFamily: Fonts.bold }]} text={store.namePublic} />
          <LogoHolder {...picture(store.logoUrl)} style={styles.logo} />
        </View>
        <AppText numberOfLines={2} style={[styles.detail, { color }]} text={store.address} />
        <AppText numberOfLines={1} style={[styles.detail, { color }]} text={store.businessHours} />
      </View>
    </PressArea>
  );
}

/**
 * The padding and the banner need 12 + 64 + 12 = 88, so `minHeight` sets the usual height of 104
 * and longer texts stretch the row. The veil fills the banner's box, whose hidden overflow clips
 * it to the rounded corners.
 */
const styles = StyleSheet.create({
  row: {
    borderBottomColor: '#0000001A',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 16,
    minHeight: 104,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  banner: { borderRadius: 4, height: 64, overflow: 'hidden', width: 88 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: '#00000080',
    justifyContent: 'center',
  },
  texts: { flex: 1, gap: 4 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  name: { flex: 1, fontSize: 16 },
  logo: { height: 32, width: 32 },
  detail: { fontSize: 12 },
});
