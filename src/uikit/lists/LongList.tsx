import { FlashList, type FlashListRef } from '@shopify/flash-list';
import {
  type ComponentProps,
  Fragment,
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useMemo,
  useRef,
  useState,
} from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, type ScrollViewProps, StyleSheet } from 'react-native';

import { RefreshControl } from '#/platform/refreshControl';
import { nativeDriver } from '#/uikit/motion/nativeDriver';

import { entriesOf, keepEqual, type ListEntry, type ListSection, rowEntries } from './listEntries';

interface PlainRows<Row> {
  rows: readonly Row[];
  sections?: undefined;
  renderHeader?: undefined;
}

interface RowsInSections<Row, Section> {
  rows?: undefined;
  sections: readonly (Section & ListSection<Row>)[];
  /** Stays at the top while the rows of its section pass. */
  renderHeader: (section: Section & ListSection<Row>) => ReactNode;
}

export type LongListHandle = Pick<FlashListRef<unknown>, 'scrollToEnd' | 'scrollToOffset'>;

interface Common<Row> extends Pick<
  ScrollViewProps,
  'contentContainerStyle' | 'keyboardDismissMode' | 'keyboardShouldPersistTaps' | 'onScroll' | 'style' | 'testID'
> {
  ref?: Ref<LongListHandle>;
  /** What the list scrolls in, such as that of a sheet which moves first. */
  renderScrollComponent?: ComponentProps<typeof FlashList>['renderScrollComponent'];
  /** Tells the rows of a section apart. */
  keyOf: (row: Row) => string | number;
  /** Keep it with `useCallback`: the rows in sight are drawn anew when it is another function. */
  renderRow: (row: Row, indexInSection: number) => ReactNode;
  /** Rows that keep no state of their own are passed on to other records, which is faster than drawing new ones. */
  passesRowsOn?: boolean;
  /** In place of the rows when there are none, such as an `EmptyView`. */
  empty?: ReactElement;
  /** Scroll with the rows, before the first and after the last. */
  header?: ReactElement;
  footer?: ReactElement;
  /** The member has pulled the list down. Set `refreshing` until the new rows are there. */
  onRefresh?: () => void;
  refreshing?: boolean;
  /** The end is less than half a screen away: time to load more. */
  onEndReached?: () => void;
}

export type LongListProps<Row, Section = unknown> = Common<Row> & (PlainRows<Row> | RowsInSections<Row, Section>);

const sticky = { useNativeDriver: nativeDriver, hideRelatedCell: true };
/** At once: by twos, as the list would begin, each pair costs the phone another layout. */
const firstRows = { initialDrawBatchSize: 8 };
/** Points beyond the edges, as on phones; browsers would draw twice as far, and all of it anew for each other list. */
const DRAWN_AHEAD = 250;
/** About as high as the headers of sections are. */
const HEADER = 40;

/**
 * The list for whatever may grow long: it draws only the rows in sight, in a place of limited height. A row that
 * leaves the screen forgets its own state; what must outlast that belongs to the screen.
 */
export function LongList<Row, Section = unknown>(props: LongListProps<Row, Section>) {
  const { rows, sections, renderHeader, keyOf, renderRow, passesRowsOn = false, ...others } = props;
  const { ref, empty, header, footer, onRefresh, refreshing = false, onScroll, ...scrolled } = others;
  type Entry = ListEntry<Row, Section & ListSection<Row>>;

  const before = useRef<Entry[]>([]);
  const entries = useMemo(
    () => (before.current = keepEqual(before.current, sections ? entriesOf(sections, keyOf) : rowEntries(rows, keyOf))),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the same rows keep their keys
    [rows, sections],
  );
  const headers = useMemo(() => entries.flatMap((entry, index) => ('section' in entry ? [index] : [])), [entries]);

  const renderItem = useCallback(
    ({ item }: { item: Entry }) =>
      'section' in item ? (
        <>{renderHeader?.(item.section)}</>
      ) : (
        // Without the key of its own a row takes over the state of one that has left the screen.
        <Fragment key={passesRowsOn ? 'row' : item.key}>{renderRow(item.row, item.index)}</Fragment>
      ),
    [renderHeader, renderRow, passesRowsOn],
  );

  // New rows above the first one push it down at the top, where the member waits for them; elsewhere nothing moves.
  const [isAtTop, setAtTop] = useState(true);
  const onMove = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    setAtTop(event.nativeEvent.contentOffset.y <= 0);
    onScroll?.(event);
  };

  return (
    <FlashList
      {...scrolled}
      ref={ref as Ref<FlashListRef<Entry>>}
      data={entries}
      keyExtractor={({ key }) => key}
      getItemType={(entry) => ('section' in entry ? 'header' : 'row')}
      renderItem={renderItem}
      stickyHeaderIndices={headers}
      stickyHeaderConfig={sticky}
      maintainVisibleContentPosition={{ disabled: isAtTop }}
      overrideProps={firstRows}
      drawDistance={DRAWN_AHEAD}
      refreshControl={
        onRefresh && (
          <RefreshControl refreshing={refreshing} onRefresh={onRefresh} covered={headers.length > 0 ? HEADER : 0} />
        )
      }
      onScroll={onMove}
      ListEmptyComponent={empty}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      contentContainerStyle={[entries.length === 0 && styles.empty, scrolled.contentContainerStyle]}
    />
  );
}

const styles = StyleSheet.create({ empty: { flexGrow: 1 } });
