/**
 * The platform's data, as plain JSON. Lists that tests may want to change are maps by id, so that a merge patch can
 * change a single entry. Times are milliseconds since 1970. Texts of dates and times are in Japan's time zone.
 */
import type { PointHistoryEntry } from '#/core/api/types/point';
import type { RankType } from '#/core/api/types/ranking';
import type { RegistrationField } from '#/core/api/types/registration';
import type { TierTarget } from '#/core/api/types/tier';

export interface Media {
  id: string;
  url: string;
  name: string;
  /** CAMERA_FRAME, NATIVE_APP_BACKGROUND, ... */
  displayType: string;
  /** If unset, the picture belongs to the whole platform. */
  retailerId?: string;
}

export interface Currency {
  id: string;
  /** 1 is the reward currency. */
  priority: number;
  name: string;
  unitShort: string;
  unitLong: string;
  displayName: string;
  mediaUrl: string;
  /** Limits for gifts to other members. */
  give: { minimumPerTime: number; maximumPerTime: number; unit: number; textShort: string } | null;
  /** Percentage of the amount paid. */
  earningRate: number;
}

export interface Tier {
  id: string;
  name: string;
  hexColor: string;
  iconUrl: string;
  relativeOrder: number;
  /** Purchases in one period that lift a member to this tier, and that keep a member in it. */
  target: number;
  keepTarget: number;
  colors: { [type: string]: string };
  media: { [type: string]: string };
}

export interface Retailer {
  id: string;
  name: string;
  introduction: string;
  websiteUrl: string;
  logoUrl: string;
  hexColor: string;
  tierInfoUrl: string;
  welcomeGiftUrl: string;
  categories: { id: string; code: string; name: string; description: string; priority: number }[];
  settings: { [key: string]: string };
  /** What a member needs for the next tier. */
  tierRule: TierTarget;
}

export interface Store {
  id: string;
  retailerId: string;
  name: string;
  namePublic: string;
  fromName: string;
  address: string;
  nearestStation: string;
  phone: string;
  emailAddressPublic: string;
  latitude: number;
  longitude: number;
  businessHours: string;
  businessHoliday: string;
  introduction: string;
  headline: string;
  logoUrl: string;
  bannerUrl: string;
  hexColor: string;
  websiteUrl: string;
  reservationUrl: string;
  takeoutUrl: string;
  deliveryUrl: string;
  areaId: string;
  brandId: string;
  genreIds: string[];
  takeout: boolean;
  delivery: boolean;
  /** Accepts take-out orders at the moment. */
  receiving: boolean;
  memberCards: boolean;
}

/** The meaning of a code at a store's counter. */
export interface StoreKey {
  storeId: string;
  /** A till's key expires soon and works for one booking. A poster's key does not expire. */
  kind: 'poster' | 'till';
  expiresAt?: number;
  used?: boolean;
}

export interface Area {
  id: string;
  name: string;
  description: string;
  children: { id: string; name: string }[];
}
export interface Brand {
  id: string;
  retailerId: string;
  title: string;
  description: string;
  logoUrl: string;
}
export interface Genre {
  id: string;
  retailerId: string;
  title: string;
  logoUrl: string;
}

export interface Coupon {
  id: string;
  title: string;
  subtitle: string;
  description: string;
  descriptionHtml: string;
  policy: string;
  mediaUrl: string;
  displayUsage: string;
  humanCode: string;
  storeIds: string[];
  redeemStrategy: string;
  redeemSettings: {
    productId?: string;
    shippingTypeTag?: string;
    rewardAmount?: number;
    redeemLimitablePeriodTimes?: number;
    redeemLimitablePerAccount?: number;
    allowMultipleUsagesAtOnce?: boolean;
  };
  categoryId: string;
  /** How often a new member can use the coupon. With 0, members only get it by winning it or as a gift. */
  usesForEveryone: number;
  /** Validity in days, counted from the day on which the member gets the coupon. */
  validFromDay: number;
  validForDays: number | null;
  /** The coupons that a lottery coupon can win. */
  prizes?: string[];
}
export interface CouponClaim {
  id: string;
  couponId: string;
  distributionId: string;
  distributionStoreId: string;
  timesUsed: number;
  usesLeft: number;
  claimedAt: number | null;
  expiresAt: number | null;
  /** No fetch of the member's coupons has returned it yet. */
  fresh: boolean;
}
export interface CouponUse {
  id: string;
  couponId: string;
  claimId: string;
  storeId: string;
  at: number;
}

export interface Balance {
  redeemable: number;
  earned: number;
  expiresAt: number | null;
}

export interface Order {
  id: string;
  at: number;
  status: string;
  items: { productId: string; amount: number; optionInput: string }[];
  fulfillment: 'DELIVERY' | 'PICK_UP';
  pickupStoreId: string;
  address: unknown;
}

/** A member card that the member bought. */
export interface Contract {
  id: string;
  productId: string;
  startedAt: number;
  validFrom: number;
  validTo: number;
  renews: boolean;
  usesPerPeriod: number;
  /** The times at which each product was used, by product id. */
  uses: { [productId: string]: number[] };
}

export interface Account {
  id: string;
  retailerId: string;
  logicalId: string;
  dataRegistered: boolean;
  tierId: string;
  previousTierId: string | null;
  tierEndsAt: number;
  tierGroupId: string;
  balances: { [currencyId: string]: Balance };
  purchaseCount: number;
  purchaseAmount: number;
  lastPurchaseAt: number | null;
  checkedInStoreId: string;
  favouriteStoreIds: string[];
  claims: { [id: string]: CouponClaim };
  couponUses: CouponUse[];
  /** Newest first. */
  history: PointHistoryEntry[];
  orders: Order[];
  cart: { productId: string; amount: number }[];
  /** The order for the cart's content, which waits for its payment, and its coupons. */
  draft?: { order: Order; couponIds: string[] };
  /** Ids of the payment pages on which coins or cards were bought. Sending such a page again buys nothing. */
  paidIds?: string[];
  contracts: { [id: string]: Contract };
  chargedAmount: number;
  /** The day of the member's check-in with a content, by content id. */
  contentVisits: { [contentId: string]: string };
}

export interface Message {
  id: string;
  senderId: string;
  subject: string;
  firstLine: string;
  html: string;
  /** The pictures in the HTML, by content id. */
  pictures: { [contentId: string]: string };
  receivedAt: number;
  changedAt: number;
  read: boolean;
  deleted: boolean;
}

export interface Member {
  id: string;
  name: string;
  email: string;
  /** Empty if the member joined at a till or through a provider, and has not set a password. */
  password: string;
  emailVerified: boolean;
  /** The member's user id at each provider. */
  social: { [provider: string]: string };
  lastProvider: string;
  dataRegistered: boolean;
  answers: { [fieldId: string]: string };
  avatarMediaId: string;
  /** Tokens that were issued before this time are invalid. */
  sessionsFrom: number;
  notifications: boolean;
  accounts: { [id: string]: Account };
  messages: { [id: string]: Message };
  addresses: { [id: string]: { id: string; address: string; addressKeyCode: string; resolvedAddress: string } };
}

export interface Pin {
  personId: string;
  createdAt: number;
  expiresAt: number;
  /** The store whose till has read the PIN. */
  storeId?: string;
}

export interface Product {
  id: string;
  type: 'SERVICE' | 'CHARGE' | 'GOODS';
  code: string;
  title: string;
  subtitle: string;
  description: string;
  price: number;
  priority: number;
  categoryId: string;
  media: { tag: string; displayName: string; mediaURL: string }[];
  data: { id: string; name: string; tag: string; value: string }[];
  options: { required: boolean; items: { id: string; title: string }[] }[];
  shoppingType: string;
  relatedProductIds: string[];
  /** How often a member card can be used in one period. */
  usesPerPeriod: number;
}

export interface Content {
  id: string;
  sectionKey: string;
  title: string;
  summary: string;
  /** Paragraphs of the page. Unused if there is an external address. */
  html: string;
  priority: number;
  mediaUrl: string;
  externalUrl: string;
  category: { id: string; name: string; priority: number; logoUrl: string } | null;
}

export interface Gift {
  id: string;
  name: string;
  mediaUrl: string;
  description: string;
  amount: number;
}

export interface Staff {
  accountId: string;
  logicalId: string;
  name: string;
  furigana: string;
  introduction: string;
  html: string;
  avatarUrl: string;
  storeId: string;
}

export interface PhotoFolder {
  id: string;
  title: string;
  description: string;
  photos: string[];
}

export interface Chart {
  id: string;
  name: string;
  rankType: RankType;
  scheduleTime: string;
  currencyId: string;
  /** The current period comes first. */
  periods: { fromDate: string; toDate: string; current: boolean; others: { name: string; amount: number }[] }[];
}

/** A place that the address search can find. */
export interface Place {
  zipCode: string;
  prefecture: string;
  address: string;
  latitude: number;
  longitude: number;
}

export interface Mail {
  id: string;
  to: string;
  kind: 'verify' | 'password' | 'welcome';
  subject: string;
  text: string;
  /** The page that the mail asks the member to open. */
  link: string;
  token: string;
  at: number;
}

export interface PlatformData {
  platform: {
    /** Lifetimes in seconds. */
    sessionSeconds: number;
    pinSeconds: number;
    qrSeconds: number;
    /** How often a member can earn points at the same store on one day. */
    visitsPerDay: number;
  };
  retailers: { [id: string]: Retailer };
  currencies: { [id: string]: Currency };
  tiers: { [id: string]: Tier };
  tierGroups: { id: string; priority: number; media: { [type: string]: string } }[];
  stores: { [id: string]: Store };
  storeKeys: { [key: string]: StoreKey };
  areas: Area[];
  brands: Brand[];
  genres: Genre[];
  media: { [id: string]: Media };
  registrationFields: RegistrationField[];
  couponCategories: { id: string; title: string }[];
  coupons: { [id: string]: Coupon };
  gifts: Gift[];
  products: { [id: string]: Product };
  productCategories: { id: string; name: string; description: string; mediaURL: string; shoppingType: string }[];
  contents: { [id: string]: Content };
  staff: { [accountId: string]: Staff };
  /** Photos of staff and of members, by account id. */
  galleries: { [accountId: string]: PhotoFolder[] };
  charts: Chart[];
  places: Place[];
  members: { [personId: string]: Member };
  pins: { [pin: string]: Pin };
  /** Sessions of the earlier app: the person id by session id. */
  earlierSessions: { [sessionId: string]: string };
  /** Sessions that were signed out: the time by session id. */
  endedSessions: { [sessionId: string]: number };
  /** Push tokens by session. */
  pushTokens: { [sessionId: string]: string };
  events: { accountId: string; event: unknown; at: number }[];
  mails: Mail[];
}
