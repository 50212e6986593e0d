/*
 * Adds two decorative pictures and a badge to the default page; top, content and bottom stay as
 * Default has them. The decorations fill the background and let touches through.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { Components } from './material';

function decorations() {
  // The lower picture spans the screen at a fixed ratio of 2.5 to 1, so a width of 400 gives a
  // height of 160.
  const width = R.Dimens.MAX_WIDTH;
  return (
    <View style={styles.whole}>
      <Picture source={R.Images.img_point_01} resizeMode="contain" style={styles.upper} />
      <Picture
        source={R.Images.img_point_02}
        resizeMode="contain"
        style={[styles.lower, { height: width / 2.5, width }]}
      />
    </View>
  );
}

/** The kids club's badge over a decorated background. */
export const Jorvel: PointSlots = {
  ...Default,
  Background: { style: {}, children: decorations },
  ConditionPointView: () => {
    // The badge is square, and smaller on short screens, where it would otherwise cover more of
    // the content.
    const side = R.Dimens.isRatioEqualOrSmallerThanNormal ? 64 : 80;
    return Components.viewConditionPlus?.([styles.badge, { height: side, width: side }]);
  },
};

const styles = StyleSheet.create({
  whole: { inset: 0, position: 'absolute', pointerEvents: 'none' },
  upper: { height: 150, position: 'absolute', right: 0, top: 0, width: 150 },
  lower: { bottom: -1, left: 0, position: 'absolute' },
  badge: { backgroundColor: 'transparent', position: 'absolute', right: 8, top: 64 },
});
