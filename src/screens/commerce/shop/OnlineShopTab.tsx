import type { TabProps } from '#/app/gate/shell';
import { Analytics } from '#/core/analytics/Analytics';
import { switchTab } from '#/core/navigation/tabs';

import { OnlineShoppingScreen } from './OnlineShoppingScreen';

/** The shop inside its tab. In other editions the tab's button opens a page above the tabs. */
export function OnlineShopTab({ screenProps }: { screenProps: TabProps }) {
  return (
    <OnlineShoppingScreen
      isRoot
      goesBackInPage
      onWebViewBackPress={screenProps.onWebViewBackPress}
      topUpAction={() => switchTab('HOME')}
      onLoad={(url) => Analytics.logEvent('open_online_shop', { url })}
    />
  );
}
