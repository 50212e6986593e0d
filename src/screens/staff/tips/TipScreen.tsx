/*
 * Runs the steps of a tip in a stack of its own. The outer navigation, an optional store and an
 * optional way out are bundled into one host object, which goes to the inner pages as screenProps.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';

import type { TipHost } from './tipHost';
import { TipStaffListView } from './TipStaffListView';
import { TipStaffView } from './TipStaffView';
import { TipStoreListView } from './TipStoreListView';

const screens: Screens<TipHost> = {
  TipStoreList: { screen: TipStoreListView, passes: all },
  TipStaffList: { screen: TipStaffListView, passes: all },
  TipStaff: { screen: TipStaffView, passes: all },
};

/** Gives a tip: the member chooses a store, then a staff member, then the amount. */
export function TipScreen({ navigation, route }: StackScreenProps<Routes, 'TipScreen'>) {
  // With a store the stack starts at TipStaffList, which gets no route parameters then and takes
  // the store from the host. Otherwise it starts at TipStoreList.
  const { selectedStore, popToTop } = route.params ?? {};
  // Keeps the same object until one of its three values changes, so a render alone gives the pages
  // no new props.
  const host = useMemo<TipHost>(
    () => ({ rootNavigation: navigation, popToTop, selectedStore }),
    [navigation, popToTop, selectedStore],
  );
  return (
    <ScreenStack
      screens={screens}
      screenProps={host}
      initialRouteName={selectedStore ? 'TipStaffList' : 'TipStoreList'}
    />
  );
}
