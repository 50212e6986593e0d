import { getUserLocation, refreshUserLocation } from '#/core/location/userLocation';

import { apiError, generateUUID, pushNotificationTracking, showAlert } from './actionUtils';
import { openAppointmentHistory, openAppointmentWebsite } from './appointments';
import { createCMSTransaction, fetchCMSContent, fetchCMSExternalsFromConfigs } from './cms/cmsActions';
import {
  fetchAllCoupons,
  fetchCouponCategories,
  fetchCouponsHistory,
  fetchCouponSummary,
  fetchCouponSummaryAction,
  saveHumanCodeCoupon,
  useCouponV4,
} from './coupons/couponActions';
import { fetchValidationCurrenciesRules, fetchValidationCurrenciesRulesAction } from './currencyRules';
import {
  fetchMineShippingAddresses,
  fetchStoreSubscriptionSetting,
  getPersionInfoInPlatform,
  getScheduleRanking,
  getSessionInfoAction,
  getTopRanking,
  refreshCustomerInfo,
  searchAccount,
  searchAccountSimple,
  skipRegister,
  useSubscription,
} from './forEditions';
import {
  deleteMessage,
  fetchMessageHeaders,
  getMessageById,
  markAllReadEmail,
  updateStatusMessages,
} from './inbox/inboxActions';
import { getAvatar, getPlatformTheme, uploadAvatar } from './media';
import { upgradeNativeAppAction } from './nativeUpgrade';
import { generateDataRanking, generateDataScheduleRanking, getDetailRanking } from './ranking';
import { checkProcessTierChanges } from './reachedRanks';
import { updateRegistrationFieldsAction } from './registration';
import { fetchHistory, fetchPurchaseHistory } from './session/history';
import { generatePin, getStatusByPin } from './session/pin';
import { createQRTransaction, createQRTransactionAction } from './session/qrTransaction';
import { getAddressByZipcode, getFieldsRegister } from './session/registrationForm';
import { getSessionInfo } from './session/sessionInfo';
import { getTierGroup } from './session/tierGroups';
import { forceFetchMediaInNextSessionInfo } from './session/tierThemes';
import { fetchProducts, getChargeInfo } from './shopping/productActions';
import { getAndMapLastOrderToTakeSchedules } from './shopping/shippingActions';
import { fetchStaffPhotoFolders, fetchStaffPhotoGallery } from './shopping/staffGalleryActions';
import { confirmAction } from './signIn/confirm';
import { signInByEmailAction, signUpByEmailAction } from './signIn/emailSignIn';
import { loggedIn } from './signIn/loggedIn';
import { updatePushTokenAction } from './signIn/pushToken';
import { deleteMeAction, signOutAction } from './signIn/signOut';
import { socialAuthAction } from './signIn/socialSignIn';
import {
  addFavoriteStore,
  createAccountInPlatForm,
  getAllFavouriteStore,
  getAllFavouriteStoreAction,
  removeFavoriteStore,
} from './stores/favouriteStores';
import {
  fetchOnlineShoppingStatus,
  findNearestStores,
  getQuarvelDomain,
  getRewardListAction,
  getStoresByArea,
  searchRetailer,
  searchStore,
  sendEventTrackingAction,
} from './stores/storeActions';
import {
  fetchRetailerMediaAction,
  fetchStoreListAction,
  getAllAreas,
  getRetailerMediaAction,
} from './stores/storeList';
import {
  cancelAutoRenewSubscription,
  fetchCategories,
  fetchProductAndSubscription,
  fetchSubscriptions,
} from './subscriptions/subscriptionActions';

/** All operations that ask the platform, in one object. Those that return a thunk must be dispatched. */
export const Action = {
  // Sign-in
  loggedIn,
  signUpByEmailAction,
  signInByEmailAction,
  socialAuthAction,
  updatePushTokenAction,
  signOutAction,
  confirmAction,
  deleteMeAction,
  upgradeNativeAppAction,

  // The member and their accounts
  generatePin,
  getStatusByPin,
  getSessionInfo,
  getSessionInfoAction,
  forceFetchMediaInNextSessionInfo,
  getFieldsRegister,
  updateRegistrationFieldsAction,
  skipRegister,
  refreshCustomerInfo,
  getAddressByZipcode,
  getPersionInfoInPlatform,
  uploadAvatar,
  getAvatar,
  searchAccount,
  searchAccountSimple,
  refreshUserLocation,
  getUserLocation,

  // Points and ranks
  fetchHistory,
  fetchPurchaseHistory,
  createQRTransaction,
  createQRTransactionAction,
  checkProcessTierChanges,
  getTierGroup,
  getRewardListAction,
  getChargeInfo,
  fetchValidationCurrenciesRules,
  fetchValidationCurrenciesRulesAction,
  getDetailRanking,
  getTopRanking,
  getScheduleRanking,
  generateDataRanking,
  generateDataScheduleRanking,

  // Coupons
  fetchAllCoupons,
  fetchCouponsHistory,
  useCouponV4,
  fetchCouponSummary,
  fetchCouponSummaryAction,
  fetchCouponCategories,
  saveHumanCodeCoupon,

  // Messages
  fetchMessageHeaders,
  getMessageById,
  updateStatusMessages,
  deleteMessage,
  markAllReadEmail,

  // Stores and retailers
  fetchStoreListAction,
  fetchOnlineShoppingStatus,
  searchRetailer,
  searchStore,
  findNearestStores,
  getAllAreas,
  getStoresByArea,
  addFavoriteStore,
  removeFavoriteStore,
  getAllFavouriteStore,
  getAllFavouriteStoreAction,
  createAccountInPlatForm,
  fetchRetailerMediaAction,
  getRetailerMediaAction,
  getPlatformTheme,
  sendEventTrackingAction,
  openAppointmentWebsite,
  openAppointmentHistory,
  getQuarvelDomain,

  // Member cards and shopping
  fetchSubscriptions,
  cancelAutoRenewSubscription,
  fetchProductAndSubscription,
  useSubscription,
  fetchCategories,
  fetchStoreSubscriptionSetting,
  fetchProducts,
  fetchMineShippingAddresses,
  getAndMapLastOrderToTakeSchedules,

  // Content and photos
  fetchCMSContent,
  fetchCMSExternalsFromConfigs,
  createCMSTransaction,
  fetchStaffPhotoGallery,
  fetchStaffPhotoFolders,

  // Helpers
  generateUUID,
  apiError,
  showAlert,
  pushNotificationTracking,
};
