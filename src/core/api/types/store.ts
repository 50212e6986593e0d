import { anything, flag, jsonText, listOf, needed, number, record, text, type Typed, word } from './readers';
import { answer, reply } from './response';

const storeCategory = record({
  id: text,
  code: text,
  /** "beauty", "cafe" and "restaurant" have marker pictures of their own. */
  name: text,
  description: text,
  priority: number,
});
export type StoreCategory = Typed<typeof storeCategory>;

export const brand = record({ id: needed(text), title: text, description: text, logoURL: text });
export type Brand = Typed<typeof brand>;

export const genre = record({ id: needed(text), title: text, logoURL: text });
export type Genre = Typed<typeof genre>;

export const area = record({
  id: needed(text),
  name: text,
  description: text,
  children: listOf(record({ id: needed(text), name: text, description: text })),
});
export type Area = Typed<typeof area>;

/** A setting of a store; it is on only when its value is exactly "true". */
const storeSystemSetting = record({
  key: needed(word<'SHOPPING_STORE_ENABLE_TAKEOUT' | 'SHOPPING_STORE_ENABLE_DELIVERY'>()),
  value: needed(jsonText),
});
export type StoreSystemSetting = Typed<typeof storeSystemSetting>;

const store = {
  id: needed(text),
  /** The internal name; `namePublic` is the one for members. */
  name: text,
  namePublic: text,
  fromName: text,
  address: text,
  phone: text,
  emailAddressPublic: text,
  /** LATITUDE as decimal text; empty when the store has no place on the map. */
  mapX: text,
  /** LONGITUDE as decimal text. */
  mapY: text,
  logoUrl: text,
  bannerUrl: text,
  banner1Url: text,
  banner2Url: text,
  headline: text,
  hexColor: text,
  websiteUrl: text,
  introduction: text,
  businessHours: text,
  businessHoliday: text,
  nearestStation: text,
  reservationUrl: text,
  takeoutUrl: text,
  deliveryUrl: text,
  gbpMapLink: text,
  visited: flag,
  newsletterSubscription: flag,
  retailerId: text,
  retailer: record({ id: needed(text) }),
  category: text,
  categories: listOf(storeCategory),
  area: record({ id: needed(text), name: text }),
  brands: listOf(brand),
  systemSettings: listOf(storeSystemSetting),
  /** Takes orders now. */
  receiving: flag,
  couponIds: listOf(text),
};

/** A store as the platform sends it. */
export const platformStore = record(store);
export type PlatformStore = Typed<typeof platformStore>;

/** The store of a check-in. `lastPurchase` is set if the check-in led to a purchase. */
export const checkedInStore = record({ ...store, lastPurchase: anything });
export type CheckedInStore = Typed<typeof checkedInStore>;

/** The fields that a retailer has in every reply. */
export const retailer = {
  id: needed(text),
  logoUrl: text,
  fromName: text,
  namePublic: text,
  introduction: text,
  websiteUrl: text,
  hexColor: text,
  tierInfoUrl: text,
  welcomeGiftUrl: text,
  categories: listOf(storeCategory),
};

const stores = listOf(platformStore);

/** A retailer as the platform's store list and the retailer search send it. */
export const platformRetailer = record({ ...retailer, stores });
export type PlatformRetailer = Typed<typeof platformRetailer>;

export const storeList = answer({ retailers: listOf(platformRetailer) });

/** The retailer's own fields are on the same level as its stores. */
export const retailerStores = answer({ stores }, { ...retailer, id: text });

/** The older generation answers with `stores`, the newer with `data`. */
export const nearestStores = answer({ stores, data: stores });

/** `value` is text. For the online shop's setting, that text is JSON. */
export const retailerSetting = reply({ value: jsonText });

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
  /** Left out when `retailerId` is set. */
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
  /** The contents of a thank-you message, formatted for display. */
  eventDetails?: { date: string; spent: string; numberOfPeople: string; comments: string };
}
