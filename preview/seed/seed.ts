/*
 * Assembles the tables of the neighbouring modules into one fresh set of platform data. Store
 * keys, charts and members are built from `now`; the other tables go in as they stand.
 * PreviewState calls this for its first data and again at each reset.
 */
import type { PlatformData } from '../data';
import { HOUR, SECOND } from '../time';
import { currencies, media, places, registrationFields, retailer, tierGroups, tiers } from './chain';
import { contents, createCharts, galleries, staff } from './contents';
import { couponCategories, coupons, gifts } from './coupons';
import { addMembers } from './members';
import { productCategories, products } from './shopping';
import { areas, brands, createStoreKeys, genres, stores } from './stores';

/** The data at each start. All dates are relative to `now`, so the data never gets outdated. */
export function createSeed(now: number): PlatformData {
  // The tables are module constants that outlive a reset. Without the deep copy, a change to the
  // data would also change them and show up in the next seed. structuredClone throws on functions,
  // so the tables must stay plain data.
  const data: PlatformData = structuredClone({
    platform: {
      sessionSeconds: (30 * 24 * HOUR) / SECOND,
      pinSeconds: 180,
      qrSeconds: 300,
      visitsPerDay: 3,
    },
    retailers: { [retailer.id]: retailer },
    currencies,
    tiers,
    tierGroups,
    stores: Object.fromEntries(stores.map((store) => [store.id, store])),
    storeKeys: createStoreKeys(now),
    areas,
    brands,
    genres,
    media,
    registrationFields,
    couponCategories,
    coupons,
    gifts,
    products,
    productCategories,
    contents,
    staff,
    galleries,
    charts: createCharts(now),
    places,
    members: {},
    pins: {},
    earlierSessions: {},
    endedSessions: {},
    pushTokens: {},
    events: [],
    mails: [],
  });
  // Runs on the finished copy, so what it writes there cannot reach the shared tables.
  addMembers(data, now);
  return data;
}
