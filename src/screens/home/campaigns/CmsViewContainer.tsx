/*
 * Connects the campaign tab to the store, the network and navigation. A query starts the fetch and
 * supplies its progress and failure, while the cards themselves are read from the store, converted
 * to home items and then filtered and ordered. The login wrapper decides who reaches the tab;
 * inside it, both a signed-in member and a complete shop guest can load contents. Touching a card
 * leads to a web page, the member cards or a launched link.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';

import { apiError } from '#/action/actionUtils';
import { fetchCMSContentOrThrow } from '#/action/cms/cmsActions';
import { memberOf } from '#/action/cms/memberAddress';
import { fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { CheckLoginWrapper } from '#/app/gate/CheckLoginWrapper';
import { type TabProps } from '#/app/gate/shell';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { Communication } from '#/core/communication';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { contentPage } from '#/core/navigation/commonPages';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { R } from '#/resource/registry';
import { useAppQuery } from '#/store/queries';
import type { RootState } from '#/store/slices/slices';
import { FetchedPlace, useFailure } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Icon } from '#/uikit/text/Icon';

import { isContentLink, withContentTitle } from '../contentLinks';
import type { HomeCmsItem } from '../homeCms.types';
import { toHomeCmsItem } from '../homeContents';
import { leadsToMemberCards, listCampaigns } from './campaigns';
import { CmsView } from './CmsView';

interface CampaignsProps {
  screenProps: TabProps;
}

/**
 * Prefers the edition's original campaign icon and falls back to the common one if the icon font
 * lacks it.
 */
const drawEmpty = () => {
  const { ic_campaign_origin, ic_campaign } = R.IconName;
  return (
    <EmptyView
      icon={Icon.hasIcon(ic_campaign_origin) ? ic_campaign_origin : ic_campaign}
      text={R.I18n.t('campaign_empty')}
      style={{ minHeight: R.Dimens.MAX_WIDTH }}
      testID={R.IDs.campaignEmptyView}
    />
  );
};

/** Fetches the contents of the tab's section. Guests of the online shop have a retailer and an account of their own. */
function useCampaignFetch(isLoggedIn: boolean, guest: RootState['user']['accessOnlineShopInfo'] | undefined) {
  const { dispatch } = useAppStore();
  const { cmsSectionKey } = R.Constants;
  // The guest is part of the key, so a different guest account counts as a different query and is
  // fetched separately. With neither a login nor a guest the query stays idle.
  const query = useAppQuery({
    queryKey: ['contents', cmsSectionKey, guest],
    queryFn: () => dispatch(fetchCMSContentOrThrow(cmsSectionKey, null, guest)),
    enabled: isLoggedIn || guest !== undefined,
    // The shell does this.
    refetchOnWindowFocus: false,
  });
  // The failure's reason serves as a translation key for the alert's text.
  useFailure(query, (reason) => apiError(R.I18n.t(reason), [{ text: R.I18n.t('btn_cancel'), style: 'cancel' }]));
  return query;
}

function Campaigns({ screenProps }: CampaignsProps) {
  const { dispatch } = useAppStore();
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { rootNavigation } = screenProps;
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const guestRetailerId = useAppSelector(({ user }) => user.accessOnlineShopInfo.retailerId);
  // Both keys must be present before someone counts as a guest; a retailer alone is not enough.
  // The selector hands out the stored object itself, not a copy, so its identity changes only when
  // the state does.
  const guest = useAppSelector(({ user: { accessOnlineShopInfo: access } }) =>
    'retailerId' in access && 'accountId' in access ? access : undefined,
  );
  const query = useCampaignFetch(isLoggedIn, guest);
  const checkConnection = useConnectionCheck();
  // The shallow comparison keeps the previous object while its fields are equal, which spares the
  // list below from being rebuilt after unrelated changes to the user.
  const member = useAppSelector(({ user }) => memberOf(user), shallowEqual);
  const stored = useAppSelector(({ cms }) => cms.data);
  const data = useMemo(() => {
    const items = stored.map((item) => toHomeCmsItem(item, { member, guestRetailerId }));
    return listCampaigns(items, { isLoggedIn, putsMemberCardsFirst: R.Constants.useSubscriptionFlowAtCMS });
  }, [stored, member, guestRetailerId, isLoggedIn]);

  // Loads the member cards at once and again whenever the tab regains focus. The listener's
  // unsubscribe function is returned as the cleanup. A failed refresh is ignored and leaves the
  // tab usable.
  useMemberEffect(() => {
    if (!R.Constants.useSubscriptionFlowAtCMS) return undefined;
    const refreshCards = () => void dispatch(fetchProductAndSubscription()).catch(() => undefined);
    refreshCards();
    return navigation.addListener('focus', refreshCards);
  }, [dispatch, navigation]);

  const open = useCallback(
    ({ url, title = '', useWebPage, webHeader }: HomeCmsItem) => {
      // The order matters: an item marked for a web page opens there even if its link also leads
      // to the member cards. Of the remaining links, only content links get the title added.
      if (useWebPage) {
        rootNavigation.navigate('WebPage', contentPage(url, title, webHeader));
      } else if (leadsToMemberCards(url)) rootNavigation.navigate('SubscriptionFlow');
      else Communication.launchURL(isContentLink(url) ? withContentTitle(url, title) : url);
    },
    [rootNavigation],
  );
  // This must come after the hooks above, because React needs the same hooks to run in each
  // render.
  if (!isLoggedIn && !guest) return null;
  return (
    <CmsView
      data={data}
      onItemTap={open}
      onRefresh={() => {
        // Pulling while a fetch is under way joins that fetch instead of cancelling and restarting
        // it. Offline, no fetch starts.
        if (checkConnection()) void query.refetch({ cancelRefetch: false });
      }}
      refreshing={query.isFetching}
      emptyView={() => <FetchedPlace query={query}>{drawEmpty()}</FetchedPlace>}
    />
  );
}

/** The campaign tab. */
export const CmsViewContainer = CheckLoginWrapper(Campaigns, {
  message: 'requireLoginCampaignText',
  icon: ['ic_campaign_origin', 'ic_campaign'],
  admitsShopGuests: true,
});
