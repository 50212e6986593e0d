/*
 * Builds the bottom tabs from listTabs(), giving each one its component from contentOf and its
 * options from a few facts and the access object. preloadScreens starts after the first mount;
 * once it and an idle moment have passed, isSettled turns true and the options are worked out
 * again. The navigator's events pass through unchanged.
 */
import { memo, useEffect, useState } from 'react';

import { guardedPage } from '#/app/gate/PageBoundary';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { tabAt } from '#/core/navigation/tabs';
import { whenIdle } from '#/core/utils/whenIdle';
import { R } from '#/resource/registry';

import { type BottomTabNavigator, createBottomTabNavigator } from '../BottomTabNavigator';
import { preloadScreens } from '../screens';
import type { MainAccess } from './mainAccess';
import { contentOf } from './TabContent';
import { listTabs, optionsOf } from './tabs';

const Tabs = createBottomTabNavigator<Routes>();

type Events = Pick<Parameters<typeof BottomTabNavigator>[0], 'onRef' | 'onStateChange' | 'onTabbarItemPress'>;

interface MainTabsProps extends Events {
  access: MainAccess;
  /** Position of the first tab to be shown. */
  initial: number;
}

/** The edition's tabs. This only renders again when a title or the badges change, and once after the start. */
export const MainTabs = memo(function MainTabs({ access, initial, ...events }: MainTabsProps) {
  const hasAccount = useAppSelector(({ user }) => Boolean(user.accounts?.length));
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    // Set by the cleanup, so that a preload which ends after the tabs have unmounted no longer
    // sets the state.
    let left = false;
    void preloadScreens()
      .then(whenIdle)
      .then(() => !left && setSettled(true));
    return () => {
      left = true;
    };
  }, []);
  // hasBadges needs an account only where multiRetailer is on; elsewhere it is true even without
  // one. hasOneStore is false for an empty list too, not only for two or more stores.
  const facts = {
    isSettled,
    hasBadges: !R.Constants.multiRetailer || hasAccount,
    hasOneStore: useAppSelector(({ store }) => store.stores.length === 1),
  };
  return (
    <Tabs.Navigator initialRouteName={tabAt(initial)} backBehavior="none" screenLayout={guardedPage} {...events}>
      {listTabs().map((tab) => (
        <Tabs.Screen key={tab.key} name={tab.key} component={contentOf(tab)} options={optionsOf(tab, facts, access)} />
      ))}
    </Tabs.Navigator>
  );
});
