/*
 * Draws a logo block, a peaked band, a ring and small rank lines as one continuous shape. The
 * logo's white runs into the band's white, and the peak, the content and the bottom share one
 * background colour, so a change to either colour must be made in each slot. The rank lines appear
 * only once the register button is gone.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import { Point } from '../Point';
import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { Components, Values } from './material';
import { logoBlock, ringPanel } from './ring';

/** A white band whose lower edge rises to a peak, with a tree in it. */
function Peak() {
  // Half the width for each side border. The box itself has no size, so its borders meet as
  // triangles: at a width of 360, two white ones of 180 leave a coloured one 54 high with its tip
  // at the centre.
  const side = R.Dimens.MAX_WIDTH / 2;
  return (
    <View style={styles.band}>
      <View
        style={[
          styles.peak,
          { borderBottomColor: R.Colors.pointViewWendrakView, borderLeftWidth: side, borderRightWidth: side },
        ]}
      />
      <Picture source={R.Images.ic_tree} resizeMode="contain" style={styles.tree} />
    </View>
  );
}

function rankLines() {
  // The flag chooses between the full rank text and the edition's own rank line. The bottom margin
  // applies to the date alone.
  const { TextMarginBottom, FullRankBreakLine } = Point.Layout.Wendrak.Props;
  return (
    <View style={[styles.lines, { marginTop: R.Dimens.MARGIN_MEDIUM }]}>
      {Components.txtValidDate?.({ fontSize: 7, marginBottom: TextMarginBottom })}
      {FullRankBreakLine
        ? Components.txtFullInfoRank?.({ fontSize: 7, marginBottom: 2 })
        : Components.txtRankInfoWendrakStyle?.()}
    </View>
  );
}

/** A logo on white over a peaked band, then the balance and the tier in a small ring. */
export const Wendrak: PointSlots = {
  ...Default,
  TopView: () => logoBlock('white', { height: 138, width: 138 }),
  ContentView: () => (
    <View style={[styles.content, { backgroundColor: R.Colors.pointViewWendrakView, width: R.Dimens.MAX_WIDTH }]}>
      <Peak />
      <View style={styles.ring}>{ringPanel(8)}</View>
      {Values.valNotDrawRegisterButton && rankLines()}
    </View>
  ),
  BottomView: () => Components.viewBaseBottom?.({ backgroundColor: R.Colors.pointViewWendrakView }),
};

/**
 * The band's height and the peak's bottom border are both 54 and must stay equal. The tree's 46
 * plus its margin of 8 also make 54, so it stands on the band's lower edge.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  band: { alignItems: 'center', height: 54 },
  peak: {
    borderBottomWidth: 54,
    borderLeftColor: 'white',
    borderRightColor: 'white',
    height: 0,
    position: 'absolute',
    width: 0,
  },
  tree: { height: 46, marginTop: 8, width: 26 },
  ring: { alignItems: 'center', flexGrow: 1 },
  lines: { alignItems: 'center', alignSelf: 'stretch' },
});
