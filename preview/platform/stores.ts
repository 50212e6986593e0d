/*
 * Answers the preview platform's requests about stores, retailers, areas, brands, genres and
 * favourite stores from the PlatformData that comes with the call. The route table at the end ties
 * the handlers to their paths, and describeRetailer and describeStore shape most of what goes out.
 * The searches and lists leave the data as it is. The two favourite handlers change the store ids
 * held on the member's account, and the favourites list reads those same ids back. A request for
 * an unknown setting or store ends in a thrown Refusal.
 */
import type { OperationReply } from '#/core/api/types/operations';

import type { PlatformData, Store } from '../data';
import { number, record, text } from '../json';
import { Refusal } from '../refusal';
import type { Call, MemberCall, Route } from '../router';
import { accountOf } from './members';
import { describeRetailer, describeStore } from './records';

/**
 * The values are strings, so a store without takeout gives 'false', which is truthy for a reader
 * that does not compare the text.
 */
const systemSettings = (store: Store) => [
  { key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: String(store.takeout) },
  { key: 'SHOPPING_STORE_ENABLE_DELIVERY', value: String(store.delivery) },
];

const storesOf = (data: PlatformData, retailerId: string): Store[] =>
  Object.values(data.stores).filter((store) => store.retailerId === retailerId);

function storeList({ data }: Call): OperationReply<'getStoreList'> {
  return {
    status: 0,
    retailers: Object.keys(data.retailers).map((id) => ({
      ...describeRetailer(data, id),
      stores: storesOf(data, id).map((store) => describeStore(data, store)),
    })),
  };
}

/** The straight-line distance is good enough to sort the stores of one city. */
function distance(store: Store, latitude: number, longitude: number): number {
  // Both parts are in degrees of latitude. A degree of longitude shrinks with the cosine of the
  // latitude: at latitude 60 the factor is 0.5, so 2 degrees east count as much as 1 degree north.
  const north = store.latitude - latitude;
  const east = (store.longitude - longitude) * Math.cos((latitude * Math.PI) / 180);
  return Math.hypot(north, east);
}

/**
 * The limit applies to searches with a position. Other searches return every match.
 */
const NEAREST_STORES = 10;

/**
 * Each criterion narrows what the one before it left, so they combine as "and". The cut to the
 * nearest stores comes last; made earlier, it could drop the stores that match the other criteria.
 */
function searchStores({ data, body, now }: Call): OperationReply<'searchStores'> {
  const wanted = record(body.json);
  let stores = Object.values(data.stores);
  if ('qrKey' in wanted) {
    const key = data.storeKeys[text(wanted.qrKey)];
    // A key without expiresAt does not run out, and one that expires exactly now is already
    // invalid. An unknown, used or expired key empties the result instead of being ignored. The
    // search does not mark the key as used.
    const valid = key && !key.used && (!key.expiresAt || key.expiresAt > now);
    stores = stores.filter((store) => valid && store.id === key.storeId);
  }
  if ('areaId' in wanted) {
    const areaId = text(wanted.areaId);
    // The id of a top-level area stands for the ids of its children. Any other id, such as that of
    // a child, is not found here and stands for itself.
    const parts = data.areas.find((area) => area.id === areaId)?.children.map((child) => child.id) ?? [areaId];
    stores = stores.filter((store) => parts.includes(store.areaId));
  }
  if ('genreId' in wanted) stores = stores.filter((store) => store.genreIds.includes(text(wanted.genreId)));
  if ('retailerId' in wanted) stores = stores.filter((store) => store.retailerId === text(wanted.retailerId));
  // Every word must occur, but one may be in the name and another in the station. An empty keyword
  // gives no words, and then every store passes.
  const words = text(wanted.searchKeyword).trim().split(/\s+/).filter(Boolean);
  stores = stores.filter((store) =>
    words.every((word) => `${store.name} ${store.address} ${store.nearestStation}`.includes(word)),
  );
  if ('mapX' in wanted) {
    // mapX carries the latitude and mapY the longitude, so swapping them by habit would sort by
    // the wrong place.
    const latitude = number(wanted.mapX);
    const longitude = number(wanted.mapY);
    // Without a position, the app sends 0 and 0. Then no store is near.
    if (latitude && longitude) {
      stores = [...stores]
        .sort((a, b) => distance(a, latitude, longitude) - distance(b, latitude, longitude))
        .slice(0, NEAREST_STORES);
    }
  }
  const withSettings = wanted.retrieveSystemSettings === true;
  return {
    status: 0,
    data: stores.map((store) => ({
      ...describeStore(data, store),
      ...(withSettings ? { systemSettings: systemSettings(store) } : {}),
    })),
  };
}

/**
 * The keyword is matched as one phrase, spaces included, unlike in searchStores. An empty one
 * matches every retailer.
 */
function searchRetailers({ data, body }: Call): OperationReply<'searchRetailer'> {
  const keyword = text(record(body.json).searchKeyword).trim();
  return {
    status: 0,
    data: Object.values(data.retailers)
      .filter((retailer) => `${retailer.name} ${retailer.introduction}`.includes(keyword))
      .map((retailer) => describeRetailer(data, retailer.id)),
  };
}

const retailerStores = ({ data, params }: Call): OperationReply<'fetchStoresByRetailerId'> => ({
  status: 0,
  ...describeRetailer(data, params.retailerId ?? ''),
  stores: storesOf(data, params.retailerId ?? '').map((store) => describeStore(data, store)),
});

/**
 * An unknown retailer and an unknown key give the same 404. The comparison with undefined lets an
 * empty string through as a real value.
 */
function retailerSetting({ data, params }: Call): OperationReply<'getOnlineShoppingStatus'> {
  const value = data.retailers[params.retailerId ?? '']?.settings[params.key ?? ''];
  if (value === undefined) throw new Refusal('SETTING_NOT_FOUND', { http: 404 });
  return { status: 0, value };
}

const ofRetailer = <T extends { retailerId: string }>(list: T[], call: Call): T[] =>
  list.filter((entry) => entry.retailerId === text(record(call.body.json).retailerId));

/**
 * The reply spells the field logoURL while the data has logoUrl. The rest is copied into a new
 * object, so the stored brand keeps its own spelling.
 */
const brands = (call: Call): OperationReply<'getBrands'> => ({
  status: 0,
  data: ofRetailer(call.data.brands, call).map(({ logoUrl, ...brand }) => ({
    ...brand,
    logoURL: logoUrl,
  })),
});

const genres = (call: Call): OperationReply<'getGenres'> => ({
  status: 0,
  data: ofRetailer(call.data.genres, call).map(({ logoUrl, ...genre }) => ({
    ...genre,
    logoURL: logoUrl,
  })),
});

function addFavourite({ data, member, params, body }: MemberCall): OperationReply<'addFavoriteStore'> {
  const account = accountOf(member, text(record(body.json).accountId));
  const storeId = params.storeId ?? '';
  // This check comes before the push, so an unknown id does not enter the list. Adding a store
  // twice keeps one entry and still answers 0.
  if (!data.stores[storeId]) throw new Refusal('STORE_NOT_FOUND', { http: 404 });
  if (!account.favouriteStoreIds.includes(storeId)) account.favouriteStoreIds.push(storeId);
  return { status: 0 };
}

function removeFavourite({ member, params, body, query }: MemberCall): OperationReply<'removeFavoriteStore'> {
  // The id may come in the body or in the query. The || also passes over an empty string, which ??
  // would keep.
  const account = accountOf(member, text(record(body.json).accountId) || (query.get('accountId') ?? ''));
  account.favouriteStoreIds = account.favouriteStoreIds.filter((id) => id !== params.storeId);
  return { status: 0 };
}

function favourites({ data, member, params }: MemberCall): OperationReply<'getFavoriteStore'> {
  const account = accountOf(member, params.accountId ?? '');
  return {
    status: 0,
    data: account.favouriteStoreIds.flatMap((id) => {
      // A favourite whose store is not in the data is left out of the reply, but its id stays on
      // the account.
      const store = data.stores[id];
      if (!store) return [];
      // A coupon shows up at a store when the account's claim has uses left and the coupon lists
      // that store.
      const couponIds = Object.values(account.claims)
        .filter((claim) => claim.usesLeft > 0 && data.coupons[claim.couponId]?.storeIds.includes(id))
        .map((claim) => claim.couponId);
      return [{ ...describeStore(data, store), couponIds }];
    }),
  };
}

export const storeRoutes: Route[] = [
  { method: 'GET', path: '/api/platforms/:platformCode/storeList', open: storeList },
  { method: 'POST', path: '/api/stores/search', open: searchStores },
  { method: 'POST', path: '/api/retailers/search', open: searchRetailers },
  { method: 'GET', path: '/api/retailers/:retailerId/storeList', open: retailerStores },
  { method: 'GET', path: '/api/retailers/:retailerId/settings/:key', open: retailerSetting },
  { method: 'POST', path: '/api/areas/search', open: ({ data }) => ({ status: 0, data: data.areas }) },
  { method: 'POST', path: '/api/brands/search', open: brands },
  { method: 'POST', path: '/api/genres/search', open: genres },
  { method: 'POST', path: '/api/stores/:storeId/favourite/add', member: addFavourite },
  { method: 'DELETE', path: '/api/stores/:storeId/favourite/remove', member: removeFavourite },
  { method: 'POST', path: '/api/accounts/:accountId/favouriteStores', member: favourites },
];
