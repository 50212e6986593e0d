/*
 * Draws two pieces of a point card: a logo on a coloured block, and a progress ring around the
 * balance and tier name. Both take their inner parts from the shared `Components` and simply leave
 * out a part that is absent there.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';

import { centredBalance } from './centredBalance';
import { Components, Values } from './material';

/** Diameter of the ring, and of the half disc inside it. */
const RING = 97;

/** A logo that overlaps the block below it. */
export function logoBlock(backgroundColor: string | undefined, logoSize?: StyleProp<ImageStyle>) {
  // On a small height the block moves up by 28 and the logo gets 28 as top margin to counter that
  // move. Both are 0 otherwise, so change them together.
  const lift = R.Dimens.isSmallHeight ? 28 : 0;
  return (
    <View style={[styles.logo, { backgroundColor, marginTop: -lift, width: R.Dimens.MAX_WIDTH }]}>
      {Components.imgLogo?.([logoSize, { marginTop: lift }])}
    </View>
  );
}

/** The balance over the tier's name in a small ring, whose lower half has the tier's colour. */
export function ringPanel(nameInset = 0) {
  // Without a tier colour the half disc is left out, and the ring stays as it is.
  const { tierColor } = Values.state;
  const balance = centredBalance(styles.balance, styles.value, styles.unit);
  return (
    <View style={[Components.styles?.circlePanel, styles.panel]}>
      {tierColor ? <View style={[styles.halfDisc, { backgroundColor: tierColor }]} /> : null}
      {Components.panelCircularProgress?.(
        <>
          {balance}
          <View style={[styles.name, { paddingTop: nameInset }]}>
            {Components.txtTierName?.([styles.tierName, { fontFamily: R.Fonts.point }])}
          </View>
        </>,
        330,
        -45,
        RING,
      )}
    </View>
  );
}

/**
 * The half disc is 97 wide and 48.5 high, with corner radii of 48.5. `left: '50%'` and a margin of
 * -48.5 centre it.
 */
const styles = StyleSheet.create({
  logo: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', zIndex: 1 },
  panel: { marginTop: 0 },
  halfDisc: {
    borderBottomLeftRadius: RING / 2,
    borderBottomRightRadius: RING / 2,
    height: RING / 2,
    left: '50%',
    marginLeft: -RING / 2,
    position: 'absolute',
    top: RING / 2 - 1,
    width: RING,
  },
  balance: { alignItems: 'baseline', flexDirection: 'row', paddingTop: 8 },
  value: { fontSize: 20 },
  unit: { bottom: 9, fontSize: 14, marginLeft: 2 },
  name: { height: RING / 2, justifyContent: 'center' },
  tierName: { fontSize: 15, lineHeight: 20, marginTop: 0, width: 'auto' },
});
