import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';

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
const shop: Screens<TakeoutHost> = { TakeOut: { passes: () => ({ goesBackInPage: true }) } };
/** The first page of the stack is the one that a finished order returns to. */
const withMap = { ...search, ...list, ...shop };
const withList = { ...list, ...search, ...shop };

/**
 * The store and coupon that another page has handed over, until the order is done. The next press on the tab drops the
 * route's parameters, so they are kept here.
 */
function useHandedOver() {
  const given = (useRoute<RouteProp<Routes, 'TAKEOUT'>>().params ?? {}) as HandOver;
  const [kept, setKept] = useState<HandOver>({});
  const handedOver = given.coupon || given.store ? given : kept;
  if (handedOver !== kept) setKept(handedOver);
  return { ...handedOver, forget: () => setKept({}) };
}

/** The ordering page of the only store, or of the one that the member has chosen on another page. */
function OneStore({ onWebViewBackPress }: Pick<TabProps, 'onWebViewBackPress'>) {
  const { coupon, store, forget } = useHandedOver();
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
      onClosed={forget}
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
