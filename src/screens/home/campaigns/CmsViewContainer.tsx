import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useMemo, useState } from 'react';
import { useStore } from 'react-redux';

import { apiError } from '#/action/actionUtils';
import { fetchCMSContent } from '#/action/cms/cmsActions';
import { fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { CheckLoginWrapper } from '#/app/gate/CheckLoginWrapper';
import type { TabProps } from '#/app/gate/shell';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { Communication } from '#/core/communication';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Icon } from '#/uikit/text/Icon';

import { isContentLink, withContentTitle } from '../contentLinks';
import type { HomeCmsItem } from '../homeCms.types';
import { memberOf, toHomeCmsItem } from '../homeContents';
import { useFreshContents } from '../useFreshContents';
import { leadsToMemberCards, listCampaigns } from './campaigns';
import { CmsView } from './CmsView';

interface CampaignsProps {
  screenProps: TabProps;
}

const isDefaultTab = () => R.Constants.cmsType === R.Enums.CMS_TYPE.DEFAULT;

const drawEmpty = () => {
  const { ic_campaign_origin, ic_campaign } = R.IconName;
  return (
    <EmptyView
      icon={Icon.hasIcon(ic_campaign_origin) ? ic_campaign_origin : ic_campaign}
      text={R.I18n.t('campaign_empty')}
      style={{ minHeight: R.Dimens.MAX_WIDTH }}
    />
  );
};

/** Fetches the tab's section. Guests of the online shop bring their own retailer and account. */
function useCampaignRefresh({ ninjaCallback }: TabProps) {
  const { dispatch, getState } = useStore() as AppStore;
  const [refreshing, setRefreshing] = useState(false);
  const refresh = useCallback(async () => {
    const { connection, user } = getState();
    if (!connection.isConnected) {
      ninjaCallback('error_no_internet_connection');
      return;
    }
    setRefreshing(true);
    const { retailerId, accountId } = user.accessOnlineShopInfo;
    const guest = retailerId !== undefined && accountId !== undefined ? { retailerId, accountId } : undefined;
    try {
      await dispatch(fetchCMSContent(R.Constants.cmsSectionKey, null, guest));
    } catch (error) {
      apiError(ErrorMessageFactory.get(error), [{ text: R.I18n.t('btn_cancel'), style: 'cancel' }]);
    }
    setRefreshing(false);
  }, [dispatch, getState, ninjaCallback]);
  return { refreshing, refresh };
}

function Campaigns({ screenProps }: CampaignsProps) {
  const { dispatch } = useStore() as AppStore;
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { rootNavigation } = screenProps;
  const { refreshing, refresh } = useCampaignRefresh(screenProps);
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const guestRetailerId = useAppSelector(({ user }) => user.accessOnlineShopInfo.retailerId);
  const isGuest = useAppSelector(
    ({ user: { accessOnlineShopInfo: guest } }) => 'retailerId' in guest && 'accountId' in guest,
  );
  const member = useAppSelector(({ user }) => memberOf(user), shallowEqual);
  const stored = useAppSelector(({ cms }) => cms.data);
  const data = useMemo(() => {
    const items = stored.map((item) => toHomeCmsItem(item, { member, guestRetailerId }));
    return listCampaigns(items, { isLoggedIn, putsMemberCardsFirst: R.Constants.useSubscriptionFlowAtCMS });
  }, [stored, member, guestRetailerId, isLoggedIn]);

  useFreshContents(() => {
    if (isLoggedIn || !isDefaultTab()) void refresh();
  });
  useMemberEffect(() => {
    if (!R.Constants.useSubscriptionFlowAtCMS) return undefined;
    const refreshCards = () => void dispatch(fetchProductAndSubscription()).catch(() => undefined);
    refreshCards();
    return navigation.addListener('focus', refreshCards);
  }, [dispatch, navigation]);

  const open = useCallback(
    ({ url, title = '', useWebPage, useDeviceBrowser, webHeader }: HomeCmsItem) => {
      if (useWebPage) {
        const bar = { useTopBar: true, topBarTitle: title, isLongTitleStyle: true };
        rootNavigation.navigate('WebPage', { url, ...bar, useDeviceBrowser, headers: webHeader });
      } else if (leadsToMemberCards(url)) rootNavigation.navigate('SubscriptionFlow');
      else Communication.launchURL(isContentLink(url) ? withContentTitle(url, title) : url);
    },
    [rootNavigation],
  );
  if (!isLoggedIn && !isGuest) return null;
  return (
    <CmsView
      data={data}
      onItemTap={open}
      onRefresh={() => void refresh()}
      refreshing={refreshing}
      emptyView={drawEmpty}
    />
  );
}

const GatedCampaigns = CheckLoginWrapper(Campaigns, {
  message: 'requireLoginCampaignText',
  icon: ['ic_campaign_origin', 'ic_campaign'],
  admitsShopGuests: true,
});

/** The campaign tab. Only editions without segments ask visitors to sign in there. */
export function CmsViewContainer(props: CampaignsProps) {
  return isDefaultTab() ? <GatedCampaigns {...props} /> : <Campaigns {...props} />;
}
