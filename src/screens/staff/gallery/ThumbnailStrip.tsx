/*
 * Draws a row of small photos and marks the current one. The parent owns `current`: a tap reports
 * an index through `onChoose`, and the mark moves when the new value comes back. Each change of
 * `current` also scrolls the row.
 */
import { memo, useCallback, useEffect, useRef } from 'react';
import { FlatList } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

interface ThumbnailStripProps {
  images: readonly string[];
  current: number;
  /**
   * Should remain the same function between renders, or `memo` redraws the thumbnails in spite of
   * their equal props.
   */
  onChoose: (index: number) => void;
}

interface ThumbnailProps {
  url: string;
  index: number;
  label: string;
  isCurrent: boolean;
  onChoose: (index: number) => void;
}

const WIDTH = 60;
const GAP = 8;
const STEP = WIDTH + GAP;
/**
 * Gives the list each position without measuring, so it can scroll to thumbnails not yet drawn.
 * Index 3 starts at 3 * 68 = 204.
 */
const layout = (_images: unknown, index: number) => ({ length: STEP, offset: STEP * index, index });

/** `memo`: a turned page changes only two thumbnails. Drawing all of them would slow the page down. */
const Thumbnail = memo(function Thumbnail({ url, index, label, isCurrent, onChoose }: ThumbnailProps) {
  const borderColor = isCurrent ? R.Colors.primary : R.Colors.grey50;
  return (
    <PressArea
      label={label}
      aria-selected={isCurrent}
      onPress={() => onChoose(index)}
      style={{ marginRight: GAP, opacity: isCurrent ? 1 : 0.5 }}
    >
      <Picture source={url} style={{ borderColor, borderWidth: 1, height: 44, width: WIDTH }} />
    </PressArea>
  );
});

/** All photos as thumbnails. The strip scrolls along with the shown photo. */
export function ThumbnailStrip({ images, current, onChoose }: ThumbnailStripProps) {
  const list = useRef<FlatList<string>>(null);
  // Brings the current thumbnail to the left edge, less the padding: index 3 lies at 16 + 204, and
  // scrolling by 204 leaves it 16 from the edge.
  useEffect(() => {
    list.current?.scrollToOffset({ offset: STEP * current });
  }, [current, images]);
  // Changes with `current`, which makes the list draw its rows again. `memo` then stops those with
  // equal props: from 3 to 4, just these two get another `isCurrent`.
  const renderItem = useCallback(
    ({ item, index }: { item: string; index: number }) => (
      <Thumbnail
        url={item}
        index={index}
        label={`${index + 1}/${images.length}`}
        isCurrent={index === current}
        onChoose={onChoose}
      />
    ),
    [current, images.length, onChoose],
  );
  // The last thumbnail brings its own margin of 8, so a right padding of 8 makes up the same 16 as
  // on the left.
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
