/*
 * Lists the stores that the area page passed as route parameters. A press goes to
 * `storeSelectedAction` if the opener gave one, and otherwise through the row lock to
 * `onStoreClicked`.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { Anchored } from '#/store/selectors/parseStoresToData';
import { isOutOfService, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { SimpleStoreItemView } from '#/uikit/stores/SimpleStoreItemView';
import { useRowLock } from '#/uikit/stores/useRowLock';

import type { AreaSearchProps } from './SearchAreaScreen';

const idOf = ({ id }: PlatformStore) => id;

export function StoresAreaView({ screenProps }: { screenProps: AreaSearchProps }) {
  const { checkOutOfService, onStoreClicked, storeSelectedAction } = screenProps;
  const { stores } = useRoute<RouteProp<Routes, 'StoresAreaView'>>().params;
  // With `checkOutOfService`, `areaSections` passes on every store of the area, so those that
  // offer neither takeout in the app nor a takeout page are removed here. Otherwise the list is
  // shown as it came.
  const shown = checkOutOfService
    ? stores.filter((store) => shoppingStoreEnableTakeout(store) || store.takeoutUrl)
    : stores;
  // `onStoreClicked` receives the store and a `done` callback that ends the lock. With
  // `storeSelectedAction`, `press` is never called, so no row gets locked or shows a spinner.
  const { lockedBy, press } = useRowLock<PlatformStore>(onStoreClicked);
  const renderRow = useCallback(
    (store: Anchored<PlatformStore>, index: number) => {
      // Two stores at the same place form a pair, with another line between them.
      const isFirstOfPair = store.typeAnchor === 'left';
      // The first store of a pair leaves out the solid line and has the item draw a dashed one, so
      // the solid line comes only after the second.
      return (
        <View
          style={
            !isFirstOfPair && { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: R.Colors.searchRetailerLine }
          }
        >
          <SimpleStoreItemView
            index={index}
            data={store}
            loading={lockedBy === store.id}
            disabled={lockedBy !== ''}
            bottomDashLine={isFirstOfPair}
            outOfService={checkOutOfService && isOutOfService(store)}
            onItemClicked={storeSelectedAction ?? press}
          />
        </View>
      );
    },
    [lockedBy, press, storeSelectedAction, checkOutOfService],
  );
  return (
    <Page statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SEARCH_STORE} backgroundColor={R.Colors.storesAreaBackground}>
      <LongList
        rows={shown}
        keyOf={idOf}
        renderRow={renderRow}
        empty={<EmptyView icon={R.IconName.ic_store} text={R.I18n.t('search_warning_not_found_retailer')} />}
      />
    </Page>
  );
}
