/*
 * Puts together the header, the stores and the bottom buttons, and chooses between one plain list
 * and the segments. The stores come from the app state and are ordered here, so both layouts start
 * from the same order and share one query. The scroll offset travels the other way: the plain list
 * reports it, and the header gets its shadow from it.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useStoresQuery } from '#/app/gate/useStoresQuery';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { currentOrFirstAccountId } from '#/store/selectors/membership';

import { BasicStoreList } from './BasicStoreList';
import { orderStores } from './storeOrder';
import { StoresBottomButtons } from './StoresBottomButtons';
import { StoreSegments } from './StoreSegments';
import { StoresHeader } from './StoresHeader';
import type { StoresProps } from './storesScreen';

/** The chain's stores, also for visitors: in one list, or in the edition's segments. */
export function StoresView({ screenProps }: { screenProps: StoresProps }) {
  const { rootNavigation } = screenProps;
  const known = useAppSelector(({ store }) => store.stores);
  const lastCheckedInStoreId = useAppSelector(({ user }) => user.lastCheckedInStore);
  const stores = useMemo(() => orderStores(known, lastCheckedInStoreId), [known, lastCheckedInStoreId]);
  // Taken as a function and not called here. A value read during a draw would go stale, since a
  // change of focus alone does not redraw this view.
  const { isFocused } = useNavigation();
  // Fetches nothing while the member signs in or changes the account in another tab. `useIsFocused` would cause redraws.
  const query = useStoresQuery(useAppSelector(currentOrFirstAccountId), { enabled: isFocused });
  // Set by the plain list only, so the header has no shadow above segments. An offset of 0 or
  // less, as in a bounce at the top, turns it off.
  const [isScrolled, setScrolled] = useState(false);

  const { Colors, Layout } = R;
  const hasSegments = Layout.useCustomStoreListLayout;
  // An edition with segments does not count as empty, since its bar and screens are drawn even
  // without stores.
  const isEmpty = stores.length === 0 && !hasSegments;
  return (
    <View style={[styles.page, { backgroundColor: isEmpty ? Colors.storeEmptyBackground : Colors.storeBackground }]}>
      <StoresHeader rootNavigation={rootNavigation} hasShadow={isScrolled} />
      <View style={styles.page}>
        {hasSegments ? (
          <StoreSegments query={query} stores={stores} lastCheckedInStoreId={lastCheckedInStoreId} {...screenProps} />
        ) : (
          <BasicStoreList
            query={query}
            stores={stores}
            rootNavigation={rootNavigation}
            onScroll={(offset) => setScrolled(offset > 0)}
          />
        )}
      </View>
      {stores.length > 0 && <StoresBottomButtons rootNavigation={rootNavigation} />}
    </View>
  );
}

/**
 * Used for the whole page and for the box around the stores, which thereby takes the height that
 * the header and the buttons leave.
 */
const styles = StyleSheet.create({ page: { flex: 1 } });
