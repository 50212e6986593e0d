/*
 * Draws one store as a row that can be pressed anywhere, with up to two round buttons on top. The
 * press area lies beneath the content and fills the row; the texts and the icon let touches fall
 * through to it, while the buttons catch their own. The row keeps no state: highlighting and all
 * actions come from the parent.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { NearStore } from './nearestStores';

interface NearStoreRowProps {
  store: NearStore;
  /**
   * Also announced to screen readers as the selected state, not just shown as a background colour.
   */
  isHighlighted: boolean;
  onPress: () => void;
  onBook: () => void;
  onCall: () => void;
}

/**
 * Fixed, because the sheet derives its collapsed and expanded heights from it, and the map its
 * region and the fading of the GPS button. A row that grew with its content would no longer fit
 * the collapsed sheet.
 */
export const NEAR_ROW_HEIGHT = 120;

/** A store in the sheet below the map, with buttons to book a table and to call. */
export function NearStoreRow({ store, isHighlighted, onPress, onBook, onCall }: NearStoreRowProps) {
  // The name and address form the label of the press area, which is why their visible texts are
  // hidden from screen readers. An empty `reservationUrl` or `phone` removes its button, so
  // `onBook` and `onCall` only fire for stores that have one.
  const { namePublic, address, businessHours, reservationUrl, phone } = store;
  const { Colors, Fonts, IconName } = R;
  return (
    <View style={[styles.row, isHighlighted && { backgroundColor: Colors.pointStoreBackgroundHighlighted }]}>
      <PressArea
        label={[namePublic, address].filter(Boolean).join(' ')}
        aria-selected={isHighlighted}
        pressedColor="transparent"
        onPress={onPress}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.passive}>
        <Icon name={IconName.ic_category_default} size={20} color={Colors.primary} />
      </View>
      <View style={styles.column}>
        <View aria-hidden style={styles.passive}>
          <AppText
            numberOfLines={1}
            style={[styles.name, { color: Colors.storeNameText, fontFamily: Fonts.bold }]}
            text={namePublic}
          />
          <AppText numberOfLines={2} style={[styles.address, { color: Colors.storeAddressText }]} text={address} />
        </View>
        <View style={styles.lowerLine}>
          <AppText numberOfLines={1} style={styles.hours} text={businessHours} />
          {reservationUrl ? (
            <RoundButton
              label={`${R.I18n.t('btn_reserve')} ${namePublic}`}
              icon={IconName.ic_reserve}
              onPress={onBook}
            />
          ) : null}
          {phone ? (
            <RoundButton label={`${R.I18n.t('phone_button')} ${namePublic}`} icon={IconName.ic_call} onPress={onCall} />
          ) : null}
        </View>
      </View>
    </View>
  );
}

/**
 * The circle is 32 wide, and the hit slop of 6 on each side makes it 44 to the finger. Two
 * neighbours stand 12 apart, so their touch areas meet without overlapping.
 */
function RoundButton({ label, icon, onPress }: { label: string; icon: string; onPress: () => void }) {
  const { green } = R.Colors;
  return (
    <PressArea label={label} hitSlop={6} onPress={onPress} style={[styles.button, { borderColor: green }]}>
      <Icon name={icon} size={16} color={green} />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, height: NEAR_ROW_HEIGHT, paddingHorizontal: 16, paddingVertical: 8 },
  // Lets touches through to the press area of the whole row.
  passive: { pointerEvents: 'none' },
  column: { flex: 1, justifyContent: 'space-between', pointerEvents: 'box-none' },
  name: { fontSize: 16 },
  address: { fontSize: 14 },
  lowerLine: { alignItems: 'center', flexDirection: 'row', gap: 12, minHeight: 32, pointerEvents: 'box-none' },
  hours: { color: '#767676', flex: 1, fontSize: 12, pointerEvents: 'none' },
  button: {
    alignItems: 'center',
    borderRadius: 16,
    borderWidth: 1,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
});
