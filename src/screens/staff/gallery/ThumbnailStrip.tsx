import { useCallback, useEffect, useRef } from 'react';
import { FlatList } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

interface ThumbnailStripProps {
  images: readonly string[];
  current: number;
  onChoose: (index: number) => void;
}

const WIDTH = 60;
const GAP = 8;
const STEP = WIDTH + GAP;
const layout = (_images: unknown, index: number) => ({ length: STEP, offset: STEP * index, index });

/** All photos in small, the one on show first in sight. */
export function ThumbnailStrip({ images, current, onChoose }: ThumbnailStripProps) {
  const list = useRef<FlatList<string>>(null);
  useEffect(() => {
    list.current?.scrollToOffset({ offset: STEP * current });
  }, [current, images]);
  const { primary, grey50 } = R.Colors;
  const renderItem = useCallback(
    ({ item, index }: { item: string; index: number }) => {
      const isCurrent = index === current;
      return (
        <PressArea
          label={`${index + 1}/${images.length}`}
          aria-selected={isCurrent}
          onPress={() => onChoose(index)}
          style={{ marginRight: GAP, opacity: isCurrent ? 1 : 0.5 }}
        >
          <Picture
            source={item}
            style={{ borderColor: isCurrent ? primary : grey50, borderWidth: 1, height: 44, width: WIDTH }}
          />
        </PressArea>
      );
    },
    [current, images.length, onChoose, primary, grey50],
  );
  return (
    <FlatList
      ref={list}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      data={images}
      keyExtractor={(_image, index) => String(index)}
      renderItem={renderItem}
      getItemLayout={layout}
      initialNumToRender={8}
      windowSize={3}
      style={{ flexGrow: 0, maxWidth: '100%' }}
      contentContainerStyle={{ padding: 16, paddingRight: 16 - GAP }}
    />
  );
}
