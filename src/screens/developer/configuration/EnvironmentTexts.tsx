import { StyleSheet, View } from 'react-native';

import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

/** The name and address of a server, as both lists show them. */
export function EnvironmentTexts({ environment }: { environment: Environment }) {
  return (
    <View style={styles.texts}>
      <AppText style={[styles.name, { color: R.Colors.DevSettingText }]} text={environment.name.toUpperCase()} />
      <AppText numberOfLines={1} style={[styles.address, { color: R.Colors.dark_grey }]} text={environment.BASE_URL} />
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16 },
  address: { fontSize: 12 },
});

/** The style of a row in both lists. */
export const environmentRow = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
}).row;
