import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { TabProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { retailerIdOf } from '#/store/selectors/membership';

import type { HandOver } from '../shop/handOver';
import { OnlineShoppingScreen } from '../shop/OnlineShoppingScreen';
import type { TakeoutHost } from './TakeOutStoresView';

const search: Screens<TakeoutHost> = { SearchMapStore: {} };
const list: Screens<TakeoutHost> = { StoresView: { passes: all } };
const order: Screens<TakeoutHost> = { TakeOut: { passes: () => ({ goesBackInPage: true }) } };
/** The first page of the stack is the one that a finished order returns to. */
const withMap = { ...search, ...list, ...order };
const withList = { ...list, ...search, ...order };

/** The store and coupon that another page has handed over, until the order is done. */
function useHandedOver() {
  const navigation = useNavigation<NavigationProp<Routes, 'TAKEOUT'>>();
  const given = useRoute<RouteProp<Routes, 'TAKEOUT'>>().params as HandOver | undefined;
  const [order, setOrder] = useState<HandOver>(given ?? {});
  useEffect(() => {
    if (!given?.coupon && !given?.store) return;
    setOrder(given);
    // The next press on the tab would drop them anyway.
    navigation.setParams({ coupon: undefined, store: undefined });
  }, [given, navigation]);
  return { ...order, finish: () => setOrder({}) };
}

/** The ordering page of the only store, or of the one that the member has chosen on another page. */
function OneStore({ onWebViewBackPress }: Pick<TabProps, 'onWebViewBackPress'>) {
  const { coupon, store, finish } = useHandedOver();
  const firstStoreId = useAppSelector((state) => state.store.stores[0]?.id);
  return (
    <OnlineShoppingScreen
      isRoot
      goesBackInPage
      order={{
        retailerId: coupon?.retailerId ?? (store && retailerIdOf(store)),
        storeId: coupon?.storeId ?? store?.id ?? firstStoreId,
        couponId: coupon?.id,
        mode: 'TAKE_OUT',
      }}
      onClosed={finish}
      icon={R.IconName.ic_take_out}
      text={R.I18n.t('requireLoginTakeoutText')}
      onWebViewBackPress={onWebViewBackPress}
    />
  );
}

/** Takeout: the ordering page of one store, or a map or a list to choose a store first. */
export function TakeOutTab({ screenProps }: { screenProps: TabProps }) {
  const { rootNavigation, onWebViewBackPress } = screenProps;
  const [host] = useState<TakeoutHost>({ rootNavigation, showTabBar: R.Layout.showTabBarInTakeOutStore });
  if (!R.Constants.useMultipleTakeout) return <OneStore onWebViewBackPress={onWebViewBackPress} />;
  return <ScreenStack screens={R.Constants.takeOutWithSearchMapStore ? withMap : withList} screenProps={host} />;
}
