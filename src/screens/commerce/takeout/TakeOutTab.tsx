import { useState } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { TabProps } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';

import { OnlineShoppingScreen } from '../shop/OnlineShoppingScreen';
import type { TakeoutHost } from './TakeOutStoresView';

const search: Screens<TakeoutHost> = { SearchMapStore: {} };
const list: Screens<TakeoutHost> = { StoresView: { passes: all } };
const order: Screens<TakeoutHost> = { TakeOut: { passes: () => ({ goesBackInPage: true }) } };
/** The first page of the stack is the one that a finished order returns to. */
const withMap = { ...search, ...list, ...order };
const withList = { ...list, ...search, ...order };

/** Takeout: the ordering page of the only store, or a map or a list to choose a store first. */
export function TakeOutTab({ screenProps }: { screenProps: TabProps }) {
  const { rootNavigation, onWebViewBackPress } = screenProps;
  const storeId = useAppSelector(({ store }) => store.stores[0]?.id);
  const [host] = useState<TakeoutHost>({ rootNavigation, showTabBar: R.Layout.showTabBarInTakeOutStore });
  if (!R.Constants.useMultipleTakeout) {
    return (
      <OnlineShoppingScreen
        isRoot
        goesBackInPage
        storeId={storeId}
        mode="TAKE_OUT"
        icon={R.IconName.ic_take_out}
        text={R.I18n.t('requireLoginTakeoutText')}
        onWebViewBackPress={onWebViewBackPress}
      />
    );
  }
  return <ScreenStack screens={R.Constants.takeOutWithSearchMapStore ? withMap : withList} screenProps={host} />;
}
