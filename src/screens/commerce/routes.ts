import type { FeatureRoutes } from '#/app/gate/feature';

const withTopBar = { passes: () => ({ hasTopBar: true }) };

export const commerceRoutes: FeatureRoutes = {
  pages: {
    OnlineShopping: withTopBar,
    TakeOut: withTopBar,
    OnlineShoppingScreen: {},
    CoinScreen: {},
    MemberCardScreen: {},
    MemberCardUsingScreen: {},
    MemberCardCameraScreen: {},
    SubscriptionDetail: {},
    SubscriptionFlow: {},
    ContractScreen: {},
    RaroziRavaSettingScreen: {},
  },
  wholeTabs: ['ONLINE_SHOP', 'TAKEOUT', 'DELIVERY', 'MEMBER_CARD'],
};
