import type { AccountSearchBody, FoundAccount, SearchUserMode } from './account';
import type { CmsContentBody, CmsContentItem, CmsStatistics } from './cms';
import type {
  CouponCategory,
  CouponClaimEntry,
  CouponSummaryResponse,
  CouponUsageResponse,
  EligibleCouponsBody,
  ExpiredCouponEntry,
  RedeemCouponBody,
  RedeemedCouponEntry,
} from './coupon';
import type { MessageHeader, MessageHeadersResponse, MessageResponse, MessageStatusChange } from './inbox';
import type { Gallery, GalleryFolder, MediaListResponse, MediaResponse } from './media';
import type {
  ChargeInfoResponse,
  CreateRewardBody,
  CreateTransactionBody,
  CurrencyValidationResponse,
  PointHistoryResponse,
  QrCodeResponse,
  RewardAccumulation,
  RewardListResponse,
} from './point';
import type { RankingChart, RankType, ScheduledChart } from './ranking';
import type {
  AccountIdResponse,
  PersonRegistrationResponse,
  PlatformRegistrationResponse,
  RegistrationAnswer,
  ZipcodeAddressResponse,
} from './registration';
import type { ApiResponse, ListResponse } from './response';
import type {
  AuthBody,
  EmailCredentials,
  JwtResponse,
  PinResponse,
  PinStatusResponse,
  PushSettingBody,
  QrJwtResponse,
  RegistrationFieldsResponse,
  SessionInfo,
  SignInResponse,
  SocialConnectRequest,
  SocialSignInRequest,
} from './session';
import type {
  CouponOrder,
  DeliveryArea,
  GeoLocation,
  GeoLocationQuery,
  OrderFulfillment,
  PickUpSchedule,
  PickUpScheduleQuery,
  PlaceOrderBody,
  Product,
  ProductSearchBody,
  Purchase,
  PurchaseSearchBody,
  ShippingAddress,
  StoresSettingsResponse,
  SubscriptionCategory,
  SubscriptionContract,
} from './shopping';
import type {
  Area,
  Brand,
  FavouriteStoreBody,
  Genre,
  NearestStoresBody,
  NearestStoresResponse,
  PlatformRetailer,
  PlatformStore,
  RetailerSettingResponse,
  RetailerStoresResponse,
  SearchStoresBody,
  StoreEvent,
  StoreListResponse,
  StorePosition,
} from './store';
import type { TierGroup, TierThemeResponse } from './tier';

type NoBody = undefined;

interface Exchange<Args extends unknown[], Body, Reply extends ApiResponse> {
  args: Args;
  body: Body;
  reply: Reply;
}

/** Operations that both generations of the platform offer. */
interface CommonExchanges {
  signUpByEmail: Exchange<[credentials: EmailCredentials], AuthBody, SignInResponse>;
  signInByEmail: Exchange<[credentials: EmailCredentials], AuthBody, SignInResponse>;
  signInBySocial: Exchange<[request: SocialSignInRequest], AuthBody, SignInResponse>;
  verifyConnectEmail: Exchange<[request: SocialConnectRequest], AuthBody, SignInResponse>;
  forgotPassword: Exchange<[member: { email: string }], { platformCode: string; emailAddress: string }, ApiResponse>;
  signOut: Exchange<[sessionId: string], NoBody, ApiResponse>;
  updatePushToken: Exchange<[sessionId: string, token: string], { token: string }, ApiResponse>;
  getSessionInfo: Exchange<[sessionId: string], NoBody, SessionInfo>;
  generatePin: Exchange<[sessionId: string], NoBody, PinResponse>;
  getStatusByPin: Exchange<[sessionId: string, pin: string], NoBody, PinStatusResponse>;

  getFieldsRegister: Exchange<
    [sessionId: string, storeId: string, retailerId: string],
    NoBody,
    RegistrationFieldsResponse
  >;
  getFieldsRegisterInPlatform: Exchange<[], NoBody, PlatformRegistrationResponse>;
  updateCustomerProfileInPlatform: Exchange<
    [personId: string, data: RegistrationAnswer[]],
    { personId: string; data: RegistrationAnswer[] },
    AccountIdResponse
  >;
  getPersionInfoInPlatform: Exchange<[personId: string], NoBody, PersonRegistrationResponse>;
  createAccountInPlatForm: Exchange<
    [personId: string, retailerId: string, tierGroupId?: string],
    { personId: string; retailerId: string; tierGroupId?: string },
    AccountIdResponse
  >;
  saveCustomerProfiles: Exchange<
    [data: RegistrationAnswer[], sessionId: string, retailerId: string, storeId?: string],
    RegistrationAnswer[],
    AccountIdResponse
  >;
  updateFieldsRegister: Exchange<
    [accountId: string, data: RegistrationAnswer[]],
    { accountId: string; data: RegistrationAnswer[] },
    ApiResponse
  >;
  getAddressByZipcode: Exchange<[zipcode: string], NoBody, ZipcodeAddressResponse>;
  updateAvatar: Exchange<
    [imageURI: string, accountId: string, integrationKey?: string],
    /** The JSON part of the form; the picture is its other part. */
    { accountId: string; integrationKey?: string; updateAvatar?: true },
    ApiResponse
  >;
  deleteUser: Exchange<[personId: string], NoBody, ApiResponse>;

  getStoreList: Exchange<[], NoBody, StoreListResponse>;
  searchRetailer: Exchange<[keyword: string], { searchKeyword: string }, ListResponse<PlatformRetailer>>;
  findNearestStores: Exchange<
    [sessionId: string, position?: StorePosition, onlyNearStores?: boolean],
    NearestStoresBody,
    NearestStoresResponse
  >;
  fetchStoresByRetailerId: Exchange<[retailerId: string], NoBody, RetailerStoresResponse>;
  getAllAreas: Exchange<[], { platformCode: string }, ListResponse<Area>>;
  getStoreByArea: Exchange<[areaId: string], { areaId: string }, ListResponse<PlatformStore>>;
  searchStores: Exchange<
    [keyword: string, retrieveSystemSettings?: boolean, retailerId?: string],
    SearchStoresBody,
    ListResponse<PlatformStore>
  >;
  addFavoriteStore: Exchange<[storeId: string, accountId: string], FavouriteStoreBody, ApiResponse>;
  getFavoriteStore: Exchange<[accountId: string], NoBody, ListResponse<PlatformStore>>;
  removeFavoriteStore: Exchange<[storeId: string, accountId: string], FavouriteStoreBody, ApiResponse>;
  getOnlineShoppingStatus: Exchange<[retailerId: string], NoBody, RetailerSettingResponse>;
  getQuarvelDomain: Exchange<[retailerId: string], NoBody, RetailerSettingResponse>;
  getRetailerMedia: Exchange<[displayType: string, retailerId: string], { displayType: string }, MediaListResponse>;
  getPlatformTheme: Exchange<[], NoBody, MediaListResponse>;
  getMedia: Exchange<[mediaId: string], NoBody, MediaResponse>;

  fetchHistory: Exchange<[accountId: string, includeRedeemRewards?: boolean], NoBody, PointHistoryResponse>;
  createReward: Exchange<[reward: CreateRewardBody, requestId?: string], CreateRewardBody, AccountIdResponse>;
  createTransaction: Exchange<
    [transaction: CreateTransactionBody, requestId?: string],
    CreateTransactionBody,
    AccountIdResponse
  >;
  validateQRKey: Exchange<[QRKey: string, accountId: string], { QRKey: string; accountId: string }, ApiResponse>;
  searchAccount: Exchange<
    [retailerId: string, groupStoreId: string, groupIntegrationKey: string],
    AccountSearchBody,
    ListResponse<FoundAccount>
  >;
  searchUser: Exchange<
    [retailerId: string, text: string, mode?: SearchUserMode],
    AccountSearchBody,
    ListResponse<FoundAccount>
  >;
  checkProcessTierChanges: Exchange<[accountId: string], NoBody, ApiResponse>;
  getTierThemeInfo: Exchange<[tierId: string], NoBody, TierThemeResponse>;
  getRewardList: Exchange<[currencyId: string], Record<string, never>, RewardListResponse>;

  fetchMessageHeaders: Exchange<[sessionId: string, inboxId: string, fromTime: number], NoBody, MessageHeadersResponse>;
  getMessageById: Exchange<
    [sessionId: string, inboxId: string, messageId: string, markAsRead: boolean],
    NoBody,
    MessageResponse
  >;
  deleteMessage: Exchange<[sessionId: string, inboxId: string, messageId: string], NoBody, MessageResponse>;
  updateStatusMessages: Exchange<
    [inboxId: string, changes: MessageStatusChange[]],
    MessageStatusChange[],
    ListResponse<MessageHeader>
  >;

  orderPlace: Exchange<[order: CouponOrder, requestId?: string], PlaceOrderBody, ApiResponse>;
  orderUpdate: Exchange<
    [orderId: string, fulfillment: OrderFulfillment],
    { orderId: string; fulfillment: OrderFulfillment },
    ApiResponse
  >;
  searchCouponProduct: Exchange<[retailerId: string, productId: string], ProductSearchBody, ListResponse<Product>>;
  fetchCategories: Exchange<
    [retailerId: string, shoppingType?: string],
    { retailerId: string; shoppingType?: string },
    ListResponse<SubscriptionCategory>
  >;
  fetchProducts: Exchange<[retailerId: string, type?: string], ProductSearchBody, ListResponse<Product>>;
  fetchPurchaseHistory: Exchange<
    [accountId: string, productCodes?: string[]],
    PurchaseSearchBody,
    ListResponse<Purchase>
  >;
  fetchSubscription: Exchange<
    [accountId: string, retrievePosModeInfo?: boolean],
    NoBody,
    ListResponse<SubscriptionContract>
  >;
  cancelAutoRenewSubscription: Exchange<[accountId: string, contractId: string], NoBody, ApiResponse>;

  getCMSContent: Exchange<
    [retailerId: string, sectionKey: string, includeStats?: CmsStatistics],
    CmsContentBody,
    ListResponse<CmsContentItem>
  >;
}

/** Operations that only the newer generation offers. */
interface NewerExchanges {
  sendPushNotificationSetting: Exchange<[personId: string, subscribe?: boolean], PushSettingBody, ApiResponse>;
  upgradeToJWTSecurity: Exchange<[sessionId: string], NoBody, JwtResponse>;
  generateJwtTokenForQR: Exchange<[], NoBody, QrJwtResponse>;
  markAllReadEmail: Exchange<[], NoBody, ApiResponse>;

  searchAccountSimple: Exchange<
    [retailerId: string, logicalId?: string, accountId?: string],
    AccountSearchBody,
    ListResponse<FoundAccount>
  >;
  searchAccountStaff: Exchange<
    [retailerId: string, groupStoreId: string, groupIntegrationKey: string],
    AccountSearchBody,
    ListResponse<FoundAccount>
  >;
  getAccountGallery: Exchange<[accountId: string, folderId?: string], { folderId?: string }, ListResponse<Gallery>>;
  getAccountFolders: Exchange<[accountId: string], Record<string, never>, ListResponse<GalleryFolder>>;
  qrCode: Exchange<[accountId: string], NoBody, QrCodeResponse>;
  qrCodeRead: Exchange<[retailerId: string, code: string], { retailerId: string; qrCode: string }, AccountIdResponse>;
  getChargeInfo: Exchange<
    [retailerId: string, accountId: string, posModeKey?: string],
    { accountId: string; retailerId: string; posModeKey: string },
    ChargeInfoResponse
  >;
  fetchRewardTransactionHistory: Exchange<
    [accountId: string, currencyId: string],
    { rewardCurrencyId: string },
    ListResponse<RewardAccumulation>
  >;
  fetchValidationCurrenciesRules: Exchange<[currencyId: string], NoBody, CurrencyValidationResponse>;
  sendEventTrack: Exchange<[accountId: string, event: StoreEvent], StoreEvent, ApiResponse>;

  getBrands: Exchange<[retailerId: string], { retailerId: string }, ListResponse<Brand>>;
  getGenres: Exchange<[retailerId: string], { retailerId: string }, ListResponse<Genre>>;
  getStoresByGenre: Exchange<[genreId: string], { genreId: string }, ListResponse<PlatformStore>>;
  searchStore: Exchange<[qrKey: string], { qrKey: string }, ListResponse<PlatformStore>>;
  getShoppingStoresSettings: Exchange<[retailerId: string], { retailerId: string }, StoresSettingsResponse>;
  geoLocationSearch: Exchange<[query: GeoLocationQuery], GeoLocationQuery, ListResponse<GeoLocation>>;
  shoppingDeliveryAreaSearch: Exchange<
    [addressKeyCode: string],
    { addressKeyCode: string },
    ListResponse<DeliveryArea>
  >;

  searchShippingAddress: Exchange<
    [includeEmptyAddressDb?: boolean],
    { includeEmptyAddressDb: boolean },
    ListResponse<ShippingAddress>
  >;
  deleteShippingAddress: Exchange<[addressId: string | number], NoBody, ApiResponse>;
  clearCart: Exchange<[accountId: string], NoBody, ApiResponse>;
  getPickUpScheduleConfig: Exchange<[query: PickUpScheduleQuery], PickUpScheduleQuery, ListResponse<PickUpSchedule>>;

  getCouponCategories: Exchange<[retailerId: string], { retailerId: string }, ListResponse<CouponCategory>>;
  fetchAllCoupons: Exchange<
    [
      accountId: string,
      storeId?: string,
      saveDistributionTarget?: boolean,
      registerLastFetch?: boolean,
      redeemStrategy?: string,
    ],
    EligibleCouponsBody,
    ListResponse<CouponClaimEntry>
  >;
  fetchCouponsHistory: Exchange<
    [accountId: string, days?: number],
    { accountId: string; maxHistoryDays: number },
    ListResponse<RedeemedCouponEntry>
  >;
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
    RedeemCouponBody,
    CouponUsageResponse
  >;
  fetchCouponSummary: Exchange<
    [accountId: string, storesSince?: { storeId: string }[]],
    { accountId: string; storesSince?: { storeId: string }[] },
    CouponSummaryResponse
  >;
  fetchExpiredCoupons: Exchange<
    [accountId: string],
    { accountId: string; maxHistoryDays: number },
    ListResponse<ExpiredCouponEntry>
  >;

  getTopRanking: Exchange<
    [accountId: string, maxPositions?: number, rankTypes?: RankType[]],
    { accountId: string; maxPositions: number; rankTypes?: RankType[] },
    ListResponse<RankingChart>
  >;
  getScheduleRanking: Exchange<
    [retailerId: string, rankTypes?: RankType[]],
    { retailerId: string; rankTypes?: RankType[] },
    ListResponse<ScheduledChart>
  >;
  getDetailRanking: Exchange<
    [accountId: string],
    { accountId: string; maxPositions: number },
    ListResponse<RankingChart>
  >;
  getTierGroup: Exchange<[retailerId: string], { retailerId: string }, ListResponse<TierGroup>>;
}

type Exchanges = CommonExchanges & NewerExchanges;

export type CommonOperationName = keyof CommonExchanges;
export type NewerOperationName = keyof NewerExchanges;
export type OperationName = keyof Exchanges;

export type OperationArgs<Name extends OperationName> = Exchanges[Name]['args'];
/** The JSON body as the newer generation of the platform receives it. */
export type OperationBody<Name extends OperationName> = Exchanges[Name]['body'];
export type OperationReply<Name extends OperationName> = Exchanges[Name]['reply'];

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
