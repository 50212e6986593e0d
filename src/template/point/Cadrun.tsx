/*
 * Fills the three main slots of the point page and takes the remaining ones from Default. Logo,
 * ring and bottom each paint the same background colour themselves, so a change of colour has to
 * reach all three or a seam appears between them.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { Components, Values } from './material';
import { logoBlock, ringPanel } from './ring';

/** The balance and the tier in a small ring under a logo, all on one colour. */
export const Cadrun: PointSlots = {
  ...Default,
  TopView: () => {
    const { CadrunUseCustomTopPointLogoSize, TopPointLogoSize } = R.Layout.pointLayout ?? {};
    // The size from the layout counts only when its switch is on; otherwise the logo is a square
    // of 138.
    const size = CadrunUseCustomTopPointLogoSize ? TopPointLogoSize : { height: 138, width: 138 };
    return logoBlock(R.Colors.pointViewCadrunBackground, size);
  },
  // The ring's box and the content both grow, which pushes the two small lines of text to the
  // lower edge.
  ContentView: () => (
    <View style={[styles.content, { backgroundColor: R.Colors.pointViewCadrunBackground, width: R.Dimens.MAX_WIDTH }]}>
      <View style={styles.ring}>{ringPanel()}</View>
      {Values.valNotDrawRegisterButton && (
        <View style={[styles.lines, { marginTop: R.Dimens.MARGIN_MEDIUM }]}>
          {Components.txtValidDate?.({ fontSize: 7, marginBottom: 4 })}
          {Components.txtFullInfoRank?.({ fontSize: 7, marginBottom: 2 })}
        </View>
      )}
    </View>
  ),
  BottomView: () => Components.viewBaseBottom?.({ backgroundColor: R.Colors.pointViewCadrunBackground }),
};

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  ring: { alignItems: 'center', flexGrow: 1 },
  lines: { alignItems: 'center', alignSelf: 'stretch' },
});
