/*
 * Turns stored coupon rows into the records that screens render, and checks a typed code against
 * the coupons it may unlock. The mapping takes account names, favourites and stores from the app
 * state unless the caller passes them, and copies rows instead of changing them. The code check
 * bypasses that mapping: it returns nothing and answers through one of two optional callbacks.
 */
import type { CouponClaimEntry, CouponRedeemSettings } from '#/core/api/types/coupon';
import { formatDate } from '#/core/utils/dates';
import { Database } from '#/database/Database';
import type { CouponClaimRow, CouponHistoryRow, CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { getAppState } from '#/store/store';

export type CouponRecord = CouponClaimRow | CouponHistoryRow;

const dayOf = (date: Date | null): string => formatDate(date, true) ?? '';

const timeOf = (date: Date | null): string =>
  [formatDate(date, true), formatDate(date, false, '{h}:{mm}')].filter(Boolean).join(' ');

function timeTextOf(row: CouponRecord): string {
  // The presence of the key tells history rows from claims, not its value: a redeemed row has it
  // too, set to false.
  if ('expired' in row) return row.expired ? dayOf(row.expirationDate) : timeOf(row.redeemDate);
  const [from, to] = [dayOf(row.claimDate), dayOf(row.expirationDate)];
  // One known end is enough for a period: no claim date and an expiry on 31 December 2024 give
  // "〜2024年12月31日".
  return from || to ? `${from}〜${to}` : R.I18n.t('indefinite_period');
}

/** The accounts and stores that add names and places to a coupon's own row. */
export interface CouponPlaces extends Pick<RootState['user'], 'accounts' | 'favoriteStores'> {
  stores: RootState['store']['stores'];
}

function knownPlaces(): CouponPlaces {
  const { user, store } = getAppState();
  return { accounts: user.accounts, favoriteStores: user.favoriteStores, stores: store.stores };
}

/** Stored coupons as the screens show them: with date texts, the retailer's name and the stores that accept them. */
export function mapToCouponInfos(
  rows: readonly CouponRecord[] | null | undefined,
  excludedStrategies: readonly string[] = [],
  places: CouponPlaces = knownPlaces(),
): CouponInfo[] {
  // Stores are looked up by id below, so they keep the order of the coupon's own ids, and unknown
  // ids drop out.
  const stores = new Map(places.stores.map((record) => [record.id, record]));
  const retailerNames = new Map(places.accounts?.map(({ account, retailer }) => [account.id, retailer.namePublic]));
  const favorites = new Set(places.favoriteStores.map(({ id }) => id));
  return (rows ?? []).flatMap((row): CouponInfo[] => {
    const { coupon } = row;
    if (!coupon || excludedStrategies.includes(coupon.redeemStrategy)) return [];
    // A claim handed out by one store shows that store alone, whatever list the coupon carries.
    const handedOutAt = 'distributionStoreId' in row && row.distributionStoreId;
    const storeIds = handedOutAt ? [handedOutAt] : (JSON.parse(coupon.storeIds || '[]') as string[]);
    const redeemSettings = JSON.parse(coupon.redeemSettingsString || '{}') as CouponRedeemSettings;
    return [
      {
        ...row,
        // Each fetch changes it, and all rows on the screen would render again.
        saveDate: 0,
        timeStrings: timeTextOf(row),
        retailerName: retailerNames.get(row.accountId) ?? '',
        coupon: {
          ...coupon,
          storeInfos: storeIds
            .filter((id) => !R.Constants.fetchCouponByStore || favorites.has(id))
            .flatMap((id) => stores.get(id) ?? []),
          redeemSettings,
          redeemLimitPerAccount:
            redeemSettings.redeemLimitablePeriodTimes || redeemSettings.redeemLimitablePerAccount || 0,
        },
      },
    ];
  });
}

interface TypedCode {
  code: string;
  storeId?: string;
  /** Searched instead of the stored coupons. */
  data?: readonly CouponClaimEntry[];
  success?: (couponIds: string[]) => void;
  /** Called with the locale key of the error text. */
  failed?: (messageKey: 'error_no_internet_connection' | 'code_invalid') => void;
}

/** Finds the coupons that a typed code unlocks. */
export function validateHumanCode({ code, storeId, data, success, failed }: TypedCode): void {
  // Checked before the code itself, so an empty code typed offline reports the connection.
  if (!getAppState().connection.isConnected) return failed?.('error_no_internet_connection');
  if (!code) return failed?.('code_invalid');
  const isUnlocked = ({ coupon }: CouponClaimEntry) => coupon.displayUsage === 'CODE_ONLY' && coupon.humanCode === code;
  // An empty `data` array still counts as given: it ends in `code_invalid` and does not fall back
  // to the stored coupons. `storeId` narrows only the database search.
  const couponIds = data
    ? data.filter(isUnlocked).map(({ coupon }) => coupon.id)
    : Database.getCouponsByHumanCode(code, storeId).map(({ couponId }) => couponId);
  // `success` never receives an empty list, but an id can occur twice when two entries hold the
  // same coupon.
  if (couponIds.length === 0) failed?.('code_invalid');
  else success?.(couponIds);
}
