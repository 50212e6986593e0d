import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

/** How far the tree reaches below the block that it stands on. */
const BELOW = 8;

function Tree() {
  const height = R.Dimens.isSmallWidth ? 36 : 44;
  return (
    <View style={[styles.band, { height, marginTop: BELOW - height }]}>
      <Picture source={R.Images.ic_tree} resizeMode="contain" style={styles.picture} />
    </View>
  );
}

/** Bands under the card's top, for the flag `SemiTop`. */
export const SemiTopViews = { Tree: () => <Tree />, NONE: () => null };

const styles = StyleSheet.create({
  band: { alignSelf: 'stretch' },
  picture: { flex: 1 },
});
