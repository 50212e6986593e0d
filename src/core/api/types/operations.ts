import type { AccountSearchBody, SearchUserMode } from './account';
import type { CmsContentBody, CmsStatistics } from './cms';
import type { EligibleCouponsBody, RedeemCouponBody } from './coupon';
import type { MessageStatusChange } from './inbox';
import type { CreateRewardBody, CreateTransactionBody } from './point';
import type { RankType } from './ranking';
import type { Typed } from './readers';
import type { RegistrationAnswer } from './registration';
import type { replies } from './replies';
import type { ApiResponse, ResultOf } from './response';
import type { AuthBody, EmailCredentials, PushSettingBody, SocialConnectRequest, SocialSignInRequest } from './session';
import type {
  CouponOrder,
  GeoLocationQuery,
  OrderFulfillment,
  PickUpScheduleQuery,
  PlaceOrderBody,
  ProductSearchBody,
  PurchaseSearchBody,
} from './shopping';
import type { FavouriteStoreBody, NearestStoresBody, SearchStoresBody, StoreEvent, StorePosition } from './store';

type NoBody = undefined;

interface Exchange<Args extends unknown[], Body> {
  args: Args;
  body: Body;
}

/** Operations that both generations of the platform offer. */
interface CommonExchanges {
  signUpByEmail: Exchange<[credentials: EmailCredentials], AuthBody>;
  signInByEmail: Exchange<[credentials: EmailCredentials], AuthBody>;
  signInBySocial: Exchange<[request: SocialSignInRequest], AuthBody>;
  verifyConnectEmail: Exchange<[request: SocialConnectRequest], AuthBody>;
  forgotPassword: Exchange<[member: { email: string }], { platformCode: string; emailAddress: string }>;
  signOut: Exchange<[sessionId: string], NoBody>;
  updatePushToken: Exchange<[sessionId: string, token: string], { token: string }>;
  getSessionInfo: Exchange<[sessionId: string], NoBody>;
  generatePin: Exchange<[sessionId: string], NoBody>;
  getStatusByPin: Exchange<[sessionId: string, pin: string], NoBody>;

  getFieldsRegister: Exchange<[sessionId: string, storeId: string, retailerId: string], NoBody>;
  getFieldsRegisterInPlatform: Exchange<[], NoBody>;
  updateCustomerProfileInPlatform: Exchange<
    [personId: string, data: RegistrationAnswer[]],
    { personId: string; data: RegistrationAnswer[] }
  >;
  getPersionInfoInPlatform: Exchange<[personId: string], NoBody>;
  createAccountInPlatForm: Exchange<
    [personId: string, retailerId: string, tierGroupId?: string],
    { personId: string; retailerId: string; tierGroupId?: string }
  >;
  saveCustomerProfiles: Exchange<
    [data: RegistrationAnswer[], sessionId: string, retailerId: string, storeId?: string],
    RegistrationAnswer[]
  >;
  updateFieldsRegister: Exchange<
    [accountId: string, data: RegistrationAnswer[]],
    { accountId: string; data: RegistrationAnswer[] }
  >;
  getAddressByZipcode: Exchange<[zipcode: string], NoBody>;
  updateAvatar: Exchange<
    [imageURI: string, accountId: string, integrationKey?: string],
    /** The JSON part of the form; the picture is its other part. */
    { accountId: string; integrationKey?: string; updateAvatar?: true }
  >;
  deleteUser: Exchange<[personId: string], NoBody>;

  getStoreList: Exchange<[], NoBody>;
  searchRetailer: Exchange<[keyword: string], { searchKeyword: string }>;
  findNearestStores: Exchange<
    [sessionId: string, position?: StorePosition, onlyNearStores?: boolean],
    NearestStoresBody
  >;
  fetchStoresByRetailerId: Exchange<[retailerId: string], NoBody>;
  getAllAreas: Exchange<[], { platformCode: string }>;
  getStoreByArea: Exchange<[areaId: string], { areaId: string }>;
  searchStores: Exchange<[keyword: string, retrieveSystemSettings?: boolean, retailerId?: string], SearchStoresBody>;
  addFavoriteStore: Exchange<[storeId: string, accountId: string], FavouriteStoreBody>;
  getFavoriteStore: Exchange<[accountId: string], NoBody>;
  removeFavoriteStore: Exchange<[storeId: string, accountId: string], FavouriteStoreBody>;
  getOnlineShoppingStatus: Exchange<[retailerId: string], NoBody>;
  getQuarvelDomain: Exchange<[retailerId: string], NoBody>;
  getRetailerMedia: Exchange<[displayType: string, retailerId: string], { displayType: string }>;
  getPlatformTheme: Exchange<[], NoBody>;
  getMedia: Exchange<[mediaId: string], NoBody>;

  fetchHistory: Exchange<[accountId: string, includeRedeemRewards?: boolean], NoBody>;
  createReward: Exchange<[reward: CreateRewardBody, requestId?: string], CreateRewardBody>;
  createTransaction: Exchange<[transaction: CreateTransactionBody, requestId?: string], CreateTransactionBody>;
  validateQRKey: Exchange<[QRKey: string, accountId: string], { QRKey: string; accountId: string }>;
  searchAccount: Exchange<[retailerId: string, groupStoreId: string, groupIntegrationKey: string], AccountSearchBody>;
  searchUser: Exchange<[retailerId: string, text: string, mode?: SearchUserMode], AccountSearchBody>;
  checkProcessTierChanges: Exchange<[accountId: string], NoBody>;
  getTierThemeInfo: Exchange<[tierId: string], NoBody>;
  getRewardList: Exchange<[currencyId: string], Record<string, never>>;

  fetchMessageHeaders: Exchange<[sessionId: string, inboxId: string, fromTime: number], NoBody>;
  getMessageById: Exchange<[sessionId: string, inboxId: string, messageId: string, markAsRead: boolean], NoBody>;
  deleteMessage: Exchange<[sessionId: string, inboxId: string, messageId: string], NoBody>;
  updateStatusMessages: Exchange<[inboxId: string, changes: MessageStatusChange[]], MessageStatusChange[]>;

  orderPlace: Exchange<[order: CouponOrder, requestId?: string], PlaceOrderBody>;
  orderUpdate: Exchange<
    [orderId: string, fulfillment: OrderFulfillment],
    { orderId: string; fulfillment: OrderFulfillment }
  >;
  searchCouponProduct: Exchange<[retailerId: string, productId: string], ProductSearchBody>;
  fetchCategories: Exchange<[retailerId: string, shoppingType?: string], { retailerId: string; shoppingType?: string }>;
  fetchProducts: Exchange<[retailerId: string, type?: string], ProductSearchBody>;
  fetchPurchaseHistory: Exchange<[accountId: string, productCodes?: string[]], PurchaseSearchBody>;
  fetchSubscription: Exchange<[accountId: string, retrievePosModeInfo?: boolean], NoBody>;
  cancelAutoRenewSubscription: Exchange<[accountId: string, contractId: string], NoBody>;

  getCMSContent: Exchange<[retailerId: string, sectionKey: string, includeStats?: CmsStatistics], CmsContentBody>;
}

/** Operations that only the newer generation offers. */
interface NewerExchanges {
  sendPushNotificationSetting: Exchange<[personId: string, subscribe?: boolean], PushSettingBody>;
  upgradeToJWTSecurity: Exchange<[sessionId: string], NoBody>;
  generateJwtTokenForQR: Exchange<[], NoBody>;
  markAllReadEmail: Exchange<[], NoBody>;

  searchAccountSimple: Exchange<[retailerId: string, logicalId?: string, accountId?: string], AccountSearchBody>;
  searchAccountStaff: Exchange<
    [retailerId: string, groupStoreId: string, groupIntegrationKey: string],
    AccountSearchBody
  >;
  getAccountGallery: Exchange<[accountId: string, folderId?: string], { folderId?: string }>;
  getAccountFolders: Exchange<[accountId: string], Record<string, never>>;
  qrCode: Exchange<[accountId: string], NoBody>;
  qrCodeRead: Exchange<[retailerId: string, code: string], { retailerId: string; qrCode: string }>;
  getChargeInfo: Exchange<
    [retailerId: string, accountId: string, posModeKey?: string],
    { accountId: string; retailerId: string; posModeKey: string }
  >;
  fetchRewardTransactionHistory: Exchange<[accountId: string, currencyId: string], { rewardCurrencyId: string }>;
  fetchValidationCurrenciesRules: Exchange<[currencyId: string], NoBody>;
  sendEventTrack: Exchange<[accountId: string, event: StoreEvent, requestId?: string], StoreEvent>;

  getBrands: Exchange<[retailerId: string], { retailerId: string }>;
  getGenres: Exchange<[retailerId: string], { retailerId: string }>;
  getStoresByGenre: Exchange<[genreId: string], { genreId: string }>;
  searchStore: Exchange<[qrKey: string], { qrKey: string }>;
  getShoppingStoresSettings: Exchange<[retailerId: string], { retailerId: string }>;
  geoLocationSearch: Exchange<[query: GeoLocationQuery], GeoLocationQuery>;
  shoppingDeliveryAreaSearch: Exchange<[addressKeyCode: string], { addressKeyCode: string }>;

  searchShippingAddress: Exchange<[includeEmptyAddressDb?: boolean], { includeEmptyAddressDb: boolean }>;
  deleteShippingAddress: Exchange<[addressId: string | number], NoBody>;
  clearCart: Exchange<[accountId: string], NoBody>;
  getPickUpScheduleConfig: Exchange<[query: PickUpScheduleQuery], PickUpScheduleQuery>;

  getCouponCategories: Exchange<[retailerId: string], { retailerId: string }>;
  fetchAllCoupons: Exchange<
    [
      accountId: string,
      storeId?: string,
      saveDistributionTarget?: boolean,
      registerLastFetch?: boolean,
      redeemStrategy?: string,
    ],
    EligibleCouponsBody
  >;
  fetchCouponsHistory: Exchange<[accountId: string, days?: number], { accountId: string; maxHistoryDays: number }>;
  useCouponV4: Exchange<
    [
      accountId: string,
      couponId: string,
      storeId?: string,
      quantity?: number,
      distributionId?: string,
      claimId?: string,
      requestId?: string,
    ],
    RedeemCouponBody
  >;
  fetchCouponSummary: Exchange<
    [accountId: string, storesSince?: { storeId: string }[]],
    { accountId: string; storesSince?: { storeId: string }[] }
  >;
  fetchExpiredCoupons: Exchange<[accountId: string], { accountId: string; maxHistoryDays: number }>;

  getTopRanking: Exchange<
    [accountId: string, maxPositions?: number, rankTypes?: RankType[]],
    { accountId: string; maxPositions: number; rankTypes?: RankType[] }
  >;
  getScheduleRanking: Exchange<
    [retailerId: string, rankTypes?: RankType[]],
    { retailerId: string; rankTypes?: RankType[] }
  >;
  getDetailRanking: Exchange<[accountId: string], { accountId: string; maxPositions: number }>;
  getTierGroup: Exchange<[retailerId: string], { retailerId: string }>;
}

type Exchanges = CommonExchanges & NewerExchanges;

export type CommonOperationName = keyof CommonExchanges;
export type NewerOperationName = keyof NewerExchanges;
export type OperationName = keyof Exchanges;

export type OperationArgs<Name extends OperationName> = Exchanges[Name]['args'];
/** The JSON body as the newer generation of the platform receives it. */
export type OperationBody<Name extends OperationName> = Exchanges[Name]['body'];
export type OperationReply<Name extends OperationName> = Name extends keyof typeof replies
  ? Typed<(typeof replies)[Name]>
  : ApiResponse;
/** What `api` resolves with. */
export type OperationResult<Name extends OperationName> = Name extends keyof typeof replies
  ? ResultOf<(typeof replies)[Name]>
  : ApiResponse;

/** Bodies of the older generation where they differ from the newer one's. */
interface OlderBodies {
  signUpByEmail: EmailCredentials & { subscribeToNewsletter: true };
  signInByEmail: EmailCredentials;
  signInBySocial: SocialSignInRequest;
  verifyConnectEmail: SocialConnectRequest;
  forgotPassword: { email: string };
  findNearestStores: NoBody;
}

export type OlderOperationBody<Name extends CommonOperationName> = Name extends keyof OlderBodies
  ? OlderBodies[Name]
  : OperationBody<Name>;

export type Operations<Names extends OperationName = OperationName> = {
  [Name in Names]: (...args: OperationArgs<Name>) => Promise<OperationReply<Name>>;
};
