/*
 * Wraps each account that viewMultiPoint hands out in a page of its own and lays one shared
 * element over them all. Later siblings cover earlier ones, so the order is picture, drawn
 * content, then the overlay.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PointAccountView } from '#/action/pointAccount';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import { Components } from './material';

/** All of the member's accounts to turn over, each on its retailer's picture, with something lying over them. */
export function accountPages(draw: (account: PointAccountView) => ReactNode, over: ReactNode) {
  // If viewMultiPoint is not offered, only the overlay is drawn. An empty picture address also
  // leads to the default picture, because of ||.
  return (
    <View style={styles.pages}>
      {Components.viewMultiPoint?.((account) => (
        <View key={account.accountId} style={styles.page}>
          <Picture
            source={account.retailerBackground?.url || R.Images.bg_default_retailer}
            style={StyleSheet.absoluteFill}
          />
          {draw(account)}
        </View>
      ))}
      {over}
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1, flexDirection: 'row', width: '100%' },
  page: { flex: 1 },
});
