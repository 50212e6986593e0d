/*
 * Shows `LongList` in three boxes: many rows in sections, a list that grows at both ends, and one
 * that starts without rows. The growing lists keep only two counters and build their rows from
 * them, so a refresh or reaching the end changes a number and the rows follow.
 */
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { EmptyView } from '#/uikit/page/EmptyView';
import { AppText } from '#/uikit/text/AppText';

import { LongList } from './LongList';

interface Store {
  id: string;
  name: string;
}

/**
 * Six areas of 500 rows make the 3,000. The area's position is part of the id, so ids are unique
 * across sections: "1-499" is 新宿500号店. The title doubles as the section's key and so must not
 * occur twice.
 */
const areas = ['銀座', '新宿', '渋谷', '池袋', '上野', '品川'].map((title, area) => ({
  key: title,
  title,
  rows: Array.from({ length: 500 }, (_, index): Store => ({
    id: `${area}-${index}`,
    name: `${title}${index + 1}号店`,
  })),
}));

/** Keeps in its own state that it was pressed, as an open swipe row does. */
function MarkableRow({ store }: { store: Store }) {
  // The mark belongs to the mounted component, not to the store. It is gone once the row unmounts,
  // and would appear on another store if the same instance were given one.
  const [isMarked, setMarked] = useState(false);
  return (
    <PressArea onPress={() => setMarked(!isMarked)} style={styles.row}>
      <AppText text={isMarked ? `★ ${store.name}` : store.name} />
    </PressArea>
  );
}
/**
 * These three stand outside the components so that they are the same functions at every render.
 */
const keyOf = (store: Store) => store.id;
const renderRow = (store: Store) => <MarkableRow store={store} />;
const renderHeader = ({ title }: { title: string }) => (
  <View style={styles.header}>
    <AppText role="heading" text={title} />
  </View>
);

function InSections() {
  return <LongList testID="areas" sections={areas} keyOf={keyOf} renderRow={renderRow} renderHeader={renderHeader} />;
}

/** Each refresh adds one row at the top, and each arrival at the end adds twenty. */
function Growing({ from }: { from: number }) {
  const [counts, setCounts] = useState({ fresh: 0, old: from });
  const [refreshing, setRefreshing] = useState(false);
  const rows = useMemo(() => {
    // Ids count up from 0 by name. With `fresh` at 2, the reversed part reads 新着 2, 新着 1, so a new
    // row lands on top and the rows below keep their ids.
    const named = (count: number, name: string) =>
      Array.from({ length: count }, (_, index) => ({ id: `${name}${index}`, name: `${name} ${index + 1}` }));
    return [...named(counts.fresh, '新着').reverse(), ...named(counts.old, 'お知らせ')];
  }, [counts]);
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => {
      setRefreshing(false);
      // Works from the counts at that moment, so rows that `more` added during the 600 ms are not
      // lost.
      setCounts(({ fresh, old }) => ({ fresh: fresh + 1, old }));
    }, 600);
  };
  // From 20 the count goes to 40, then 60. A count of 0 stays 0, which keeps the list that starts
  // empty from filling itself when its end is reached.
  const more = useCallback(() => setCounts(({ fresh, old }) => ({ fresh, old: old && old + 20 })), []);
  return (
    <LongList
      testID={from ? 'news' : 'no news'}
      rows={rows}
      keyOf={keyOf}
      renderRow={renderRow}
      refreshing={refreshing}
      onRefresh={refresh}
      onEndReached={more}
      empty={<EmptyView icon={R.IconName.ic_placeholder} color="#595959" text="お知らせはまだありません" />}
    />
  );
}

export const longListSection: GallerySection = {
  name: 'LongList',
  Section: () => (
    <>
      <State name="3,000 rows in sections" wide>
        <View style={styles.place}>
          <InSections />
        </View>
      </State>
      <State name="pull for new rows" wide>
        <View style={styles.place}>
          <Growing from={20} />
        </View>
      </State>
      <State name="no rows yet" wide>
        <View style={styles.place}>
          <Growing from={0} />
        </View>
      </State>
    </>
  ),
};

const styles = StyleSheet.create({
  place: { borderColor: '#D5D5D5', borderWidth: 1, height: 300 },
  header: { backgroundColor: '#EFEFEF', paddingHorizontal: 16, paddingVertical: 8 },
  row: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 16 },
});
