/*
 * Mounts one horizontal row for a scrolling measurement: the app's `ScrollSegment` with eight
 * names, or as many plain coloured views as the address asks for.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import { ScrollSegment } from '#/uikit/segments/ScrollSegment';
import { edition } from '#edition';

// The page shows one of these, and the measurement scrolls it: a control of the app, or the same number of plain views.
const names = ['すべて', '焼肉ペロリン', 'ペロリン食堂', '冷麺', 'ランチ', 'テイクアウト', 'デリバリー', 'カフェ'];

function EndlessSegments() {
  const [selected, setSelected] = useState(0);
  const data = names.map((name, index) => ({ id: `${index}`, name }));
  return <ScrollSegment data={data} type="center_focus" selectedIndex={selected} onItemPress={setSelected} />;
}

/**
 * The role lets the measurement find this row in the same way as the app's. With 24 views it is 24
 * * 90 = 2160 points wide.
 */
function PlainViews({ count }: { count: number }) {
  return (
    <ScrollView horizontal role="tablist">
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={{ backgroundColor: index % 2 ? '#FFD000' : '#BF0200', height: 50, width: 90 }} />
      ))}
    </ScrollView>
  );
}

R.load(edition.resources);
/**
 * Without the parameter, `get` returns null and `Number` makes it 0, which selects the segments.
 * `?plain=24` gives 24 views.
 */
const plain = Number(new URLSearchParams(location.search).get('plain'));
mountRoot('Rows', () => (
  <View testID="ready" style={{ flex: 1 }}>
    {plain ? <PlainViews count={plain} /> : <EndlessSegments />}
  </View>
));
