import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';

import { R } from '#/resource/registry';
import { Covered } from '#/uikit/layout/Covered';

import { AddCard } from './AddCard';
import { CardBottom } from './CardBottom';
import { bottomInset, type Card, cardWidth, sidePadding, STRIP } from './cards';
import { CardTop } from './CardTop';
import { LastStore } from './LastStore';

/** The card body's share of the height. The store above it gets the rest. */
const BODY_SHARE = 0.615;

export interface CardMotion {
  /** Position of the row of cards: 0 at the first card, one screen width less for each card after it. */
  offset: SharedValue<number>;
  /** 0 while the cards are shown, 1 while the map is. */
  mapMode: SharedValue<number>;
  /** 1 when the strip below the map has left the screen, too. */
  away: SharedValue<number>;
}

interface RetailerCardProps extends CardMotion {
  card: Card;
  index: number;
  isCurrent: boolean;
  isMapMode: boolean;
  onOpenMap: () => void;
}

/** One card of the row, with its last store above it. */
export const RetailerCard = memo(function RetailerCard(props: RetailerCardProps) {
  const { card, index, isCurrent, isMapMode, onOpenMap, offset, mapMode, away } = props;
  const pageWidth = R.Dimens.MAX_WIDTH;
  const width = cardWidth();
  // The cards beside it are partly visible.
  const step = 0.9 * width + sidePadding() / 2;
  const [bodyHeight, setBodyHeight] = useState(() => Math.floor(BODY_SHARE * R.Dimens.ContentHeight));
  const hiding = bodyHeight - STRIP;

  const position = useDerivedValue(() => offset.value / pageWidth + index);
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: position.value * step }] }));
  const store = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - Math.abs(position.value)) * (1 - mapMode.value),
  }));
  const body = useAnimatedStyle(() => {
    const distance = Math.min(1, Math.abs(position.value));
    const scale = (1 - 0.2 * distance) * (isCurrent ? 1 : 1 - 0.2 * mapMode.value);
    return { transform: [{ translateY: isCurrent ? hiding * (mapMode.value + away.value) : 0 }, { scale }] };
  });
  return (
    <Animated.View style={[styles.place, { left: sidePadding(), width, zIndex: -index }, place]}>
      <Covered isCovered={!isCurrent || isMapMode} style={styles.card}>
        <Animated.View style={[styles.store, store]}>
          {card && <LastStore card={card} onOpenMap={onOpenMap} />}
        </Animated.View>
        <Animated.View
          onLayout={({ nativeEvent }) => setBodyHeight(Math.floor(nativeEvent.layout.height))}
          style={[styles.body, { marginBottom: bottomInset() }, body]}
        >
          {card ? (
            <View style={styles.content}>
              <CardTop card={card} mapMode={mapMode} />
              <CardBottom card={card} />
            </View>
          ) : (
            <AddCard />
          )}
        </Animated.View>
      </Covered>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  place: { bottom: 0, position: 'absolute', top: 0 },
  card: { flex: 1 },
  store: { flex: 1 - BODY_SHARE, justifyContent: 'center' },
  body: {
    backgroundColor: 'white',
    borderRadius: 12,
    elevation: 5,
    flex: BODY_SHARE,
    shadowColor: 'black',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.3,
    shadowRadius: 4.65,
    zIndex: 1,
  },
  content: { flex: 1 },
});
