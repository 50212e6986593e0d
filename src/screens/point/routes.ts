import { all, type FeatureRoutes } from '#/app/gate/feature';

export const pointRoutes: FeatureRoutes = {
  pages: {
    ScanQR: {},
    BypassCode: {},
    PointHistory: {},
    ThankYouView: {},
  },
  tabs: {
    POINT: {
      PointView: { passes: all },
      AddRetailerView: {},
      StoresView: { passes: all },
      OnlineShoppingScreen: {},
      WebPage: { options: { gestureEnabled: false } },
    },
  },
};
