/*
 * Sets the edition's fixed switches for the registry's Constants table and takes the company link
 * from the shared settings.
 */
import { R, type AppResources } from '#/resource/registry';
import { settings } from '#/resource/settings';

export const constants = {
  splashScreenLoadingType: R.Enums.SLASH_SCREEN_LOADING_TYPE.LOTTIE,
  companyInfoUrl: settings.companySite,
  searchStoreInStoreView: true,
  pointExchangeType: 'coupon',
  includeRedeemRewards: true,
  enableSearchIdInScanQR: false,
} satisfies AppResources['Constants'];
