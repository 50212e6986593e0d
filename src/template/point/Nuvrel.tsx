/*
 * Puts the name, the balance and the validity date in the top slot and one fixed picture in the
 * content slot. The remaining slots come from Default.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { centredBalance } from './centredBalance';
import { Default } from './Default';
import { Components } from './material';

/** Name and balance over one picture, whatever the member's rank. */
export const Nuvrel: PointSlots = {
  ...Default,
  TopView() {
    // The same space goes above and below the name: 8 on small screens, 16 by default.
    const space = R.Dimens.DeviceRatio({ small: 8, default: 16 });
    return (
      <>
        {Components.txtCustomerName?.({ marginBottom: space, marginTop: space })}
        {centredBalance(styles.balance)}
        {Components.txtValidDate?.()}
      </>
    );
  },
  // The box takes the remaining height and centres the picture, which keeps its size of 260.
  ContentView: () => (
    <View style={styles.content}>
      <Picture source={R.Images.ic_tier_default} resizeMode="contain" style={styles.picture} />
    </View>
  ),
};

const styles = StyleSheet.create({
  balance: { alignSelf: 'center' },
  content: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  picture: { height: 260, width: 260 },
});
