/*
 * Lays the pages side by side in one row, each sharing the width equally, with the caller's
 * content drawn after the picture and so on top of it. Accounts without a background url get the
 * default picture. If `Components.viewMultiPoint` is absent, no page appears and only `over` is
 * left.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';

import { Components } from './material';

/** A page for each of the member's accounts, on its retailer's picture. `over` lies over all pages. */
export function pagePerAccount(draw: (account: PointAccountView) => ReactNode, over: ReactNode) {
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
