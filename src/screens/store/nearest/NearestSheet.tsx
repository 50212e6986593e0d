import BottomSheet, { useBottomSheetScrollableCreator } from '@gorhom/bottom-sheet';
import { type ReactNode, type Ref, useCallback, useImperativeHandle, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { type Fetch, FetchedPlace } from '#/uikit/lists/FetchedList';
import { LongList, type LongListHandle } from '#/uikit/lists/LongList';

import type { NearStore } from './nearestStores';
import { NEAR_ROW_HEIGHT } from './NearStoreRow';

const HANDLE_HEIGHT = 12;

/** The collapsed sheet shows one row. The expanded one covers about half of the page. */
export function sheetHeights(pageHeight: number): { collapsed: number; expanded: number } {
  const collapsed = NEAR_ROW_HEIGHT + HANDLE_HEIGHT;
  return { collapsed, expanded: (pageHeight - collapsed) / 2 + NEAR_ROW_HEIGHT - HANDLE_HEIGHT };
}

export interface SheetHandle {
  collapse(): void;
}

interface NearestSheetProps {
  ref?: Ref<SheetHandle>;
  stores: readonly NearStore[];
  /** Fetches the stores. */
  query: Fetch;
  renderRow: (store: NearStore) => ReactNode;
  /** Distance from the top of the page to the top of the sheet. */
  top: SharedValue<number>;
  /** The sheet has stopped moving. */
  onSettled: (isExpanded: boolean) => void;
}

const idOf = ({ id }: NearStore) => id;
const Separator = () => <View style={[styles.separator, { backgroundColor: R.Colors.pointStoreSeparateLine }]} />;

/** The stores in a sheet below the map. It shows the first one until the member pulls it up. */
export function NearestSheet({ ref, stores, query, renderRow, top, onSettled }: NearestSheetProps) {
  const sheet = useRef<BottomSheet>(null);
  const list = useRef<LongListHandle>(null);
  useImperativeHandle(ref, () => ({ collapse: () => sheet.current?.snapToIndex(0) }));
  const { collapsed, expanded } = sheetHeights(R.Dimens.ContentHeight);
  const snapPoints = useMemo(() => [collapsed, expanded], [collapsed, expanded]);
  const index = useSharedValue(0);

  // `settle` must stay the same function, or each redraw would set up the animated reaction below again.
  const latest = useRef(onSettled);
  latest.current = onSettled;
  const settle = useCallback((isExpanded: boolean) => {
    latest.current(isExpanded);
    if (!isExpanded) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, []);
  // The sheet's own event is missing if the member drags the sheet all the way.
  useAnimatedReaction(
    () => (index.value > 0.99 ? 1 : index.value < 0.01 ? 0 : undefined),
    (place, before) => {
      if (place !== undefined && place !== before) scheduleOnRN(settle, place === 1);
    },
  );

  const renderHandle = useCallback(
    () => <Handle index={index} onPress={() => sheet.current?.snapToIndex(1)} />,
    [index],
  );
  return (
    <BottomSheet
      ref={sheet}
      index={0}
      snapPoints={snapPoints}
      enableDynamicSizing={false}
      animateOnMount={false}
      animatedPosition={top}
      animatedIndex={index}
      accessible={false}
      handleComponent={renderHandle}
    >
      <Rows list={list} stores={stores} query={query} renderRow={renderRow} height={expanded} />
    </BottomSheet>
  );
}

function Handle({ index, onPress }: { index: SharedValue<number>; onPress: () => void }) {
  const area = useAnimatedStyle(() => ({
    height: interpolate(index.value, [0, 1], [HANDLE_HEIGHT, 0], Extrapolation.CLAMP),
  }));
  return (
    <Animated.View style={[styles.handle, area]}>
      <PressArea label={R.I18n.t('search_nearest_store_header')} hitSlop={16} onPress={onPress}>
        <View style={[styles.bar, { backgroundColor: R.Colors.silver }]} />
      </PressArea>
    </Animated.View>
  );
}

interface RowsProps extends Pick<NearestSheetProps, 'stores' | 'query' | 'renderRow'> {
  list: Ref<LongListHandle>;
  height: number;
}

function Rows({ list, stores, query, renderRow, height }: RowsProps) {
  const ScrollView = useBottomSheetScrollableCreator();
  const draw = useCallback(
    (store: NearStore, index: number) => (
      <>
        {index > 0 && <Separator />}
        {renderRow(store)}
      </>
    ),
    [renderRow],
  );
  // Without a fixed height, the list would draw all rows.
  return (
    <View style={{ height }}>
      <LongList
        ref={list}
        rows={stores}
        keyOf={idOf}
        renderRow={draw}
        empty={
          <View style={styles.row}>
            <FetchedPlace query={query} isLow />
          </View>
        }
        renderScrollComponent={ScrollView as never}
        contentContainerStyle={styles.rows}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  handle: { alignItems: 'center', overflow: 'hidden' },
  bar: { borderRadius: 2, height: 4, marginVertical: 4, width: 60 },
  separator: { height: StyleSheet.hairlineWidth },
  // The visible part of the collapsed sheet.
  row: { height: NEAR_ROW_HEIGHT },
  rows: { paddingBottom: NEAR_ROW_HEIGHT },
});
