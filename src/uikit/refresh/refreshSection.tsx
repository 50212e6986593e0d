/*
 * Shows the states of a pull-to-refresh header in the gallery. `Refreshing` holds the refresh
 * state and passes it to its child function. That child hands `refreshing` and `onRefresh` to a
 * refresh control and shows the text, so a pull comes back as a higher count. The states without
 * `Refreshing` have fixed content.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { RefreshControl } from '#/platform/refreshControl';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { RefreshableView } from './RefreshableView';
import { SimpleRefreshControl } from './SimpleRefreshControl';

/** Counts the refreshes. Each takes this many milliseconds, and with 0 it ends at once. */
function Refreshing({ lasts, children }: { lasts: number; children: (props: Parts) => ReactNode }) {
  const [count, setCount] = useState(0);
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    // Counted at the start of a refresh, so the new number is visible while the spinner still
    // turns.
    setCount(count + 1);
    // With 0, `refreshing` never becomes true: the count alone shows that the pull had an effect.
    if (!lasts) return;
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), lasts);
  };
  return children({ refreshing, onRefresh, text: `更新 ${count}回` });
}
interface Parts {
  refreshing: boolean;
  onRefresh: () => void;
  text: string;
}

/**
 * `Refreshing` calls the returned function directly and does not render it as an element. The new
 * function that each call creates therefore does not remount the header in the middle of a
 * refresh.
 */
const pullable = (threshold?: number) =>
  function Pullable({ text, ...control }: Parts) {
    return (
      <RefreshableView
        refreshControl={<SimpleRefreshControl {...control} />}
        scrollDistanceThreshold={threshold}
        style={styles.place}
      >
        <AppText text={text} />
      </RefreshableView>
    );
  };

export const refreshSection: GallerySection = {
  name: 'Refresh',
  Section: () => (
    <>
      <State name="pull the header" wide>
        <Refreshing lasts={1500}>{pullable()}</Refreshing>
      </State>
      <State name="half the way, nobody holds it open" wide>
        <Refreshing lasts={0}>{pullable(0.5)}</Refreshing>
      </State>
      <State name="refreshing" wide>
        <RefreshableView refreshControl={<SimpleRefreshControl refreshing color="#00613F" />} style={styles.place}>
          <AppText text="最新の情報を確認しています" />
        </RefreshableView>
      </State>
      <State name="cannot be pulled" wide>
        <RefreshableView style={styles.place}>
          <AppText text="そのままの内容" />
        </RefreshableView>
      </State>
      <State name="plain scroll view" wide>
        <Refreshing lasts={1500}>
          {({ text, ...control }) => (
            <ScrollView refreshControl={<RefreshControl {...control} />} tabIndex={0} style={styles.scroller}>
              <View style={styles.tall}>
                <AppText text={text} />
              </View>
            </ScrollView>
          )}
        </Refreshing>
      </State>
    </>
  ),
};

/**
 * `tall` is 400 high in a `scroller` of 200, so that the content really scrolls.
 */
const styles = StyleSheet.create({
  place: { alignItems: 'center', backgroundColor: '#EFEFEF', height: 200, justifyContent: 'center' },
  scroller: { backgroundColor: '#EFEFEF', height: 200 },
  tall: { alignItems: 'center', height: 400, paddingTop: 90 },
});
