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
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  StyleSheet,
  View,
  type ViewProps,
} from 'react-native';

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
  /** The header stays at the top while the rows of its section scroll by. */
  renderHeader: (section: Section & ListSection<Row>) => ReactNode;
}

export type LongListHandle = Pick<FlashListRef<unknown>, 'scrollToEnd' | 'scrollToOffset'>;

interface Common<Row> extends Pick<
  ScrollViewProps,
  'contentContainerStyle' | 'keyboardDismissMode' | 'keyboardShouldPersistTaps' | 'onScroll' | 'style' | 'testID'
> {
  ref?: Ref<LongListHandle>;
  /** The scroll view to use, such as that of a sheet which moves before the list scrolls. */
  renderScrollComponent?: ComponentProps<typeof FlashList>['renderScrollComponent'];
  /** Must be unique within a section. */
  keyOf: (row: Row) => string | number;
  /** Keep it with `useCallback`: a new function renders all visible rows again. */
  renderRow: (row: Row, indexInSection: number) => ReactNode;
  /** For rows without their own state: the list reuses them for other records, which is faster than new rows. */
  passesRowsOn?: boolean;
  /** Shown if there are no rows, such as an `EmptyView`. */
  empty?: ReactElement;
  /** Like `footer`, it scrolls with the rows. */
  header?: ReactElement;
  footer?: ReactElement;
  /** Called when the member pulls the list down. Set `refreshing` until the new rows are there. */
  onRefresh?: () => void;
  refreshing?: boolean;
  /** Called when the end is less than half a screen away, to load more rows. */
  onEndReached?: () => void;
}

export type LongListProps<Row, Section = unknown> = Common<Row> & (PlainRows<Row> | RowsInSections<Row, Section>);

const sticky = { useNativeDriver: nativeDriver, hideRelatedCell: true };
/** Rows in the first layout. The list would start with two, and each further pair would cost another layout. */
const firstRows = { initialDrawBatchSize: 8 };
/**
 * How far the list draws beyond its edges, in points. This is the default on phones. Browsers would draw twice as far,
 * and all of it again for each new list.
 */
const DRAWN_AHEAD = 250;
/** Approximate height of a section's header. */
const HEADER = 40;

/**
 * The place of a row or a header. The list makes a header transparent while its copy sticks to the top, and shows the copy
 * after all rows. So screen readers ignore the copy and read the header, which is therefore not quite transparent.
 */
function Cell({ style, ...cell }: ViewProps & { style: { opacity: number } }) {
  return <View {...cell} style={[style, style.opacity === 0 && styles.covered]} />;
}

/**
 * The list for anything that may grow long. It only renders the visible rows, so its place must have a limited height.
 * A row that leaves the screen loses its own state. Keep state that must last in the screen.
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
    ({ item, target }: { item: Entry; target: string }) =>
      'section' in item ? (
        <View aria-hidden={target === 'StickyHeader'}>{renderHeader?.(item.section)}</View>
      ) : (
        // Without its own key, a row would take over the state of a row that has left the screen.
        <Fragment key={passesRowsOn ? 'row' : item.key}>{renderRow(item.row, item.index)}</Fragment>
      ),
    [renderHeader, renderRow, passesRowsOn],
  );

  // At the top, new rows push the others down, because the member waits for them there. Further down, nothing moves.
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
      CellRendererComponent={sections && Cell}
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

const styles = StyleSheet.create({ empty: { flexGrow: 1 }, covered: { opacity: 0.02 } });
