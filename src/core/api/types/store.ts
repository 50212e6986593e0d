import type { ApiResponse } from './response';

export interface StoreCategory {
  id?: string;
  code?: string;
  /** "beauty", "cafe" and "restaurant" have marker pictures of their own. */
  name?: string;
  description?: string;
  priority?: number;
}

export interface Brand {
  id: string;
  title?: string;
  description?: string;
  logoURL?: string;
}

export interface Genre {
  id: string;
  title?: string;
  logoURL?: string;
}

export interface Area {
  id: string;
  name?: string;
  description?: string;
  children?: { id: string; name?: string }[];
}

/** A setting of a store; it is on only when its value is exactly "true". */
export interface StoreSystemSetting {
  key: 'SHOPPING_STORE_ENABLE_TAKEOUT' | 'SHOPPING_STORE_ENABLE_DELIVERY' | (string & {});
  value: string;
}

/** A store as the platform sends it. */
export interface PlatformStore {
  id: string;
  /** The internal name; `namePublic` is the one for members. */
  name?: string;
  namePublic?: string;
  fromName?: string;
  address?: string;
  phone?: string;
  emailAddressPublic?: string;
  /** LATITUDE as decimal text; empty when the store has no place on the map. */
  mapX?: string;
  /** LONGITUDE as decimal text. */
  mapY?: string;
  logoUrl?: string;
  bannerUrl?: string;
  banner1Url?: string;
  banner2Url?: string;
  headline?: string;
  hexColor?: string;
  websiteUrl?: string;
  introduction?: string;
  businessHours?: string;
  businessHoliday?: string;
  nearestStation?: string;
  reservationUrl?: string;
  takeoutUrl?: string;
  deliveryUrl?: string;
  gbpMapLink?: string;
  visited?: boolean;
  newsletterSubscription?: boolean;
  retailerId?: string;
  retailer?: { id: string };
  category?: string;
  categories?: StoreCategory[];
  area?: { id: string; name?: string };
  brands?: Brand[];
  systemSettings?: StoreSystemSetting[];
  /** Takes orders now. */
  receiving?: boolean;
  couponIds?: string[];
}

/** The store of a check-in; `lastPurchase` is there when the check-in led to a purchase. */
export interface CheckedInStore extends PlatformStore {
  lastPurchase?: unknown;
}

/** A retailer as the platform's store list and the retailer search send it. */
export interface PlatformRetailer {
  id: string;
  logoUrl?: string;
  fromName?: string;
  namePublic?: string;
  introduction?: string;
  websiteUrl?: string;
  hexColor?: string;
  tierInfoUrl?: string;
  welcomeGiftUrl?: string;
  categories?: StoreCategory[];
  stores?: PlatformStore[];
}

export interface StoreListResponse extends ApiResponse {
  retailers?: PlatformRetailer[];
}

/** One retailer's own fields stand beside its stores. */
export interface RetailerStoresResponse extends ApiResponse, Partial<PlatformRetailer> {}

/** The older generation answers with `stores`, the newer with `data`. */
export interface NearestStoresResponse extends ApiResponse {
  stores?: PlatformStore[];
  data?: PlatformStore[];
}

/** `value` is text; the setting of the online shop is JSON text. */
export interface RetailerSettingResponse extends ApiResponse {
  value?: string;
}

export interface StorePosition {
  /** Latitude. */
  mapX?: number | string;
  /** Longitude. */
  mapY?: number | string;
}

export interface NearestStoresBody {
  platformCode: string;
  mapX?: number | string;
  mapY?: number | string;
  retrieveMedia: false;
}

export interface SearchStoresBody {
  /** Left out when one retailer is asked for. */
  platformCode?: string;
  searchKeyword: string;
  retailerId?: string;
  retrieveSystemSettings: boolean;
}

export interface FavouriteStoreBody {
  accountId: string;
  changeNewsletterSubscription: true;
  changeCouponSubscription: true;
}

export interface StoreEvent {
  storeId: string;
  eventKey: 'PHONE' | 'HOMEPAGE' | 'THANK_YOU';
  /** What a thank-you message says, each as it is shown. */
  eventDetails?: { date: string; spent: string; numberOfPeople: string; comments: string };
}
