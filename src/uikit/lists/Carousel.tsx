import { type ReactNode, useRef } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

interface CarouselProps<Item> {
  data: readonly Item[];
  itemWidth: number;
  renderItem: (item: Item, index: number) => ReactNode;
  /** Another item stands at the left edge now. */
  onSnapToItem?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** A row that slides sideways and comes to rest at the beginning of an item. */
export function Carousel<Item>({ data, itemWidth, renderItem, onSnapToItem, style }: CarouselProps<Item>) {
  const position = useRef(0);
  return (
    <ScrollView
      horizontal
      // For browsers, which do not know the interval.
      pagingEnabled
      snapToInterval={itemWidth}
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      // Keyboards slide it too, whatever the items are.
      tabIndex={0}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const index = Math.round(nativeEvent.contentOffset.x / itemWidth);
        if (index === position.current) return;
        position.current = index;
        onSnapToItem?.(index);
      }}
      style={style}
    >
      {data.map((item, index) => (
        <View key={index} style={{ width: itemWidth }}>
          {renderItem(item, index)}
        </View>
      ))}
    </ScrollView>
  );
}
