import type { PickUpSchedule } from '#/core/api/types/shopping';
import type { Area, Brand, PlatformStore, StoreCategory } from '#/core/api/types/store';

/** A store as the app keeps it: what the platform sent, with its retailer's id and categories. */
export interface StoreRecord extends PlatformStore {
  type: 'STORE';
  retailerId: string;
  logoUrl: string;
  hexColor: string;
  tierInfoUrl?: string;
  categories: StoreCategory[];
}

/** Shares its table with the stores, so it has their fields, most of them empty. */
export interface RetailerRecord {
  type: 'RETAILER';
  id: string;
  retailerId: string;
  logoUrl: string;
  fromName: string;
  namePublic: string;
  introduction: string;
  websiteUrl: string;
  hexColor: string;
  tierInfoUrl: string;
  welcomeGiftUrl: string;
  categories: StoreCategory[];
  address: string;
  nearestStation: string;
  phone: string;
  reservationUrl: string;
  businessHours: string;
  businessHoliday: string;
  mapX: string;
  mapY: string;
  bannerUrl: string;
}

export interface FavoriteStore extends PlatformStore {
  /** The account for which the member added it. */
  accountId: string;
}

/** A brand with the stores that carry it. */
export interface BrandRecord extends Brand {
  stores?: StoreRecord[];
}

export interface AreaRecord {
  id: string;
  name?: string;
  description: string;
  /** The areas within it. */
  data: NonNullable<Area['children']>;
}

/** Pickup times of the stores for one shopping type. */
export interface TakeoutSchedule {
  type: string;
  /** At most one entry per store. */
  data: PickUpSchedule[];
}

/** One row of the table of stores and retailers. */
export interface StoreTableRow {
  id: string;
  /** Empty for a store that is known only from a point-history entry. */
  type: '' | 'STORE' | 'RETAILER';
  visited: boolean;
  newsletterSubscription: boolean;
  hexColor: string;
  fromName: string;
  namePublic: string;
  websiteUrl: string;
  tierInfoUrl: string;
  introduction: string;
  /** LATITUDE as decimal text. */
  mapX: string;
  /** LONGITUDE as decimal text. */
  mapY: string;
  phone: string;
  address: string;
  logoUrl: string;
  bannerUrl: string;
  retailerId: string;
  businessHours: string;
  nearestStation: string;
  reservationUrl: string;
  takeoutUrl: string;
  deliveryUrl: string;
  businessHoliday: string;
  area: StoreAreaRow | null;
  brands: StoreBrandRow[];
  categories: CategoryRow[];
}

export interface StoreAreaRow {
  id: string;
  name: string;
}

export interface StoreBrandRow {
  id: string;
  title: string;
  description: string;
  logoURL: string;
}

export interface CategoryRow {
  id: string;
  code: string;
  name: string;
  description: string;
  priority: number;
}
