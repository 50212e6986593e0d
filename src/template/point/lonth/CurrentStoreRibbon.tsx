/*
 * Lays a coloured corner with slanted text over the top right of the card row. One ribbon serves
 * the whole row: from the shared offset it works out which card is nearest and how far that card
 * is from its place, and fades accordingly. This happens in an animated style, so the ribbon needs
 * no render while the row moves.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import type { Card } from './cards';
import type { CardMotion } from './RetailerCard';

/** A card that has moved this far from its place has no ribbon. */
const NEAR = 10;

/** The corner ribbon tells that the store above the card is one of several. It is hidden while the cards move. */
export function CurrentStoreRibbon({
  cards,
  offset,
  mapMode,
}: { cards: readonly Card[] } & Pick<CardMotion, 'offset' | 'mapMode'>) {
  const width = R.Dimens.MAX_WIDTH;
  // Worked out during render, so that the animated style reads plain booleans and not whole
  // records. The card without a record counts as 0 stores.
  const hasSeveralStores = cards.map((card) => (card?.numberOfStores ?? 0) > 1);
  const visibility = useAnimatedStyle(() => {
    // With a width of 400, an offset of -796 gives index 2 and a distance of |-796 + 800| = 4, so
    // the opacity is 1 - 4 / 10 = 0.6 while the map is closed.
    const index = Math.round(-offset.value / width);
    const distance = Math.abs(offset.value + index * width);
    // An index outside the row reads undefined here and gives 0 as well.
    return { opacity: hasSeveralStores[index] ? Math.max(0, 1 - distance / NEAR) * (1 - mapMode.value) : 0 };
  });
  return (
    <Animated.View style={[styles.ribbon, visibility]}>
      <View style={[styles.triangle, { borderTopColor: R.Colors.pageIndicatorActive }]} />
      <AppText numberOfLines={2} maxFontSizeMultiplier={1} style={styles.text} text={R.I18n.t('current_store')} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  ribbon: { height: 64, pointerEvents: 'none', position: 'absolute', right: 0, top: 0, width: 64 },
  triangle: {
    borderLeftColor: 'transparent',
    borderLeftWidth: 64,
    borderTopWidth: 64,
    height: 0,
    position: 'absolute',
    right: 0,
    top: 0,
    width: 0,
  },
  text: {
    color: 'white',
    fontSize: 10,
    letterSpacing: 0.2,
    lineHeight: 12,
    position: 'absolute',
    right: -10,
    textAlign: 'center',
    top: 12,
    transform: [{ rotate: '45deg' }],
    width: 72,
  },
});
