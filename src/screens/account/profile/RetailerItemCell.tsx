/*
 * Draws one pressable row with a retailer's name and an icon; the caller supplies the name and
 * decides what a press does.
 */
import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/** A retailer that the member has joined. */
export function RetailerItemCell({ data, onPress }: { data: string; onPress: () => void }) {
  return (
    <PressArea onPress={onPress} style={styles.row}>
      <AppText numberOfLines={2} style={[styles.name, { color: R.Colors.settingItemText }]} text={data} />
      <Icon name={R.IconName.ic_next} size={24} color={R.Colors.settingItemIcon} />
    </PressArea>
  );
}

/**
 * The row can grow with its content: two name lines of 20 make 40, which fits in the minimum of
 * 60.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: 'white',
    flexDirection: 'row',
    minHeight: 60,
    paddingHorizontal: 16,
  },
  name: { flex: 1, fontSize: 16, lineHeight: 20 },
});
