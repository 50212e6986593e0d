import { CheckLoginWrapper } from '#/app/gate/CheckLoginWrapper';
import type { FeatureRoutes } from '#/app/gate/feature';
import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';

/** Stands in a tab whose feature is still to come; the bar above it has the title. */
export function UnfinishedTab() {
  return <EmptyView style={{ backgroundColor: R.Colors.background }} />;
}

/** Visitors are asked to sign in first, as they will be. */
export const unfinishedTabs: FeatureRoutes['tabs'] = {
  INBOX: {
    MainInbox: {
      screen: CheckLoginWrapper(UnfinishedTab, {
        message: 'requireLoginInboxText',
        icon: ['ic_inbox_origin', 'ic_inbox'],
        addRetailerMessage: 'requireRegisterInboxText',
      }),
    },
  },
};
