import type { Coupon, CouponClaimEntry } from '#/core/api/types/coupon';
import { CLOCK_ERROR, serverNow } from '#/core/serverClock';
import { readJapanTime, readTime } from '#/core/utils/dates';

import { LocalDatabase } from '../LocalDatabase';
import type {
  CouponClaimRow,
  CouponHistoryRow,
  CouponRow,
  FetchedCouponHistory,
  FetchedCoupons,
} from '../records/coupon';
import type { StoredRow } from '../rows';
import { blankRows } from '../tables';

const BOUGHT_WITH_POINTS = 'POINT_EXCHANGE';
/** The platform has listed every use by then. */
const LONGEST_LAG = 24 * 60 * 60 * 1000;

interface SaveResult {
  /** Start time of the save in milliseconds, plus one for each row. */
  saveDate: number;
}

interface SpentUses {
  couponId: string;
  accountId?: string;
  claimId?: string;
  quantity?: number;
}

interface BookedUse extends SpentUses {
  accountId: string;
  storeId?: string;
  /** The platform's time when the app sent the request. */
  sentAt: number;
}

function copyWithCoupon<Row extends CouponClaimRow | CouponHistoryRow>({ ...row }: StoredRow<Row>): Row {
  return { ...row, coupon: row.coupon && { ...row.coupon } } as unknown as Row;
}

const knownFields = ({ storeIds, redeemSettings, ...coupon }: Coupon) => ({
  ...coupon,
  ...(storeIds && { storeIds: JSON.stringify(storeIds) }),
  ...(redeemSettings && { redeemSettingsString: JSON.stringify(redeemSettings) }),
});

/** The whole coupon. Fields that the record lacks are blank. */
const mapToCouponEntity = (coupon: Coupon): CouponRow => ({
  ...blankRows.Coupon,
  mediaURL: '',
  storeIds: '[]',
  redeemSettingsString: '{}',
  ...knownFields(coupon),
});

/** The history has fewer fields of a coupon than the list of claims. It must not blank the others. */
const mapToPastCoupon = (coupon: Coupon) =>
  LocalDatabase.find('Coupon', coupon.id) ? knownFields(coupon) : mapToCouponEntity(coupon);

const timeOf = ({ redeemDate, expirationDate }: CouponHistoryRow): number =>
  redeemDate?.getTime() || expirationDate?.getTime() || 0;

const asListed = { by: 'saveDate' } as const;
/** Rows with the same time stay in the platform's order, in which they were written. */
const lastFirst = { by: timeOf, descending: true } as const;

const isBought = ({ coupon }: CouponClaimRow | CouponHistoryRow): boolean =>
  coupon?.displayUsage === BOUGHT_WITH_POINTS;
const redeemable = LocalDatabase.rows(
  'CouponClaims',
  (row) => !isBought(row) && row.redeemRequirementsSatisfied,
  asListed,
);
const past = LocalDatabase.rows('CouponHistory', (row) => !isBought(row), lastFirst);
const exchanges = LocalDatabase.rows('CouponClaims', isBought, asListed);

/** Whether the platform's record can be that of the use that the app has recorded itself. */
const canBeSameUse = (listed: CouponHistoryRow, own: CouponHistoryRow): boolean =>
  listed.couponId === own.couponId &&
  listed.accountId === own.accountId &&
  (!listed.claimId || !own.claimId || listed.claimId === own.claimId) &&
  timeOf(listed) >= timeOf(own) - CLOCK_ERROR;

/**
 * Deletes the app's own records of uses that the platform lists by now. Each listed use replaces one record at most. It
 * begins with the newest record, because an older one would also match the listed uses after it.
 */
function removeListedUses(): void {
  const uses = LocalDatabase.rows('CouponHistory', ({ expired }) => !expired, lastFirst).read();
  const listed = uses.filter(({ isUnlisted }) => !isUnlisted);
  const oldest = serverNow() - LONGEST_LAG;
  const gone = uses.filter((own) => {
    if (!own.isUnlisted) return false;
    const place = listed.findIndex((row) => canBeSameUse(row, own));
    if (place >= 0) listed.splice(place, 1);
    return place >= 0 || timeOf(own) < oldest;
  });
  LocalDatabase.remove('CouponHistory', (row) => gone.includes(row));
}

export const CouponDao = {
  /** The coupons that the member can redeem now, in the platform's order. */
  watchCoupons: () => redeemable,

  /** The last used or expired first. */
  watchCouponsHistory: () => past,

  /** Copies of the coupons that the member can redeem now, optionally of one account or store. */
  getCoupons: (accountId?: string, storeId?: string): CouponClaimRow[] =>
    redeemable
      .read()
      .filter((row) => (!accountId || row.accountId === accountId) && (!storeId || row.storeId === storeId))
      .map(copyWithCoupon<CouponClaimRow>),

  /** Copies, the last used or expired first. */
  getCouponsHistory: (): CouponHistoryRow[] => past.map(copyWithCoupon<CouponHistoryRow>),

  /** Copies of the uses of one coupon, the last one first. Includes coupons that are bought with points. */
  getUses: (couponId: string): CouponHistoryRow[] =>
    LocalDatabase.rows('CouponHistory', (row) => row.couponId === couponId && !row.expired, lastFirst).map(
      copyWithCoupon<CouponHistoryRow>,
    ),

  getCouponById: (id: string) => LocalDatabase.find('Coupon', id),

  /** In the platform's order. */
  getPointExchangeCoupons: () => exchanges,

  /** The coupons that this typed code unlocks. */
  getCouponsByHumanCode: (code: string, storeId?: string) =>
    LocalDatabase.rows(
      'CouponClaims',
      (row) =>
        row.coupon?.displayUsage === 'CODE_ONLY' &&
        row.coupon.humanCode === code &&
        (!storeId || row.storeId === storeId),
    ),

  checkUnavailableCouponClaim: (couponId: string, storeId?: string): boolean =>
    LocalDatabase.rows('CouponClaims', (row) => row.couponId === couponId && (!storeId || row.storeId === storeId))
      .length === 0,

  /** Converts a coupon from the platform's list to a row. Writes nothing. */
  mapToCouponClaimEntity: ({ accountId = '', coupon, claimable }: CouponClaimEntry): CouponClaimRow => ({
    ...blankRows.CouponClaims,
    ...claimable,
    redeemed: Boolean(claimable.redeemed),
    accountId,
    coupon: mapToCouponEntity(coupon),
    couponId: coupon.id,
    claimDate: claimable.claimDate ? readTime(claimable.claimDate) : null,
    expirationDate: claimable.expirationDate ? readTime(claimable.expirationDate) : null,
  }),

  /**
   * Each group replaces the claims of its account, or of its account at its store. A group without `coupons` changes
   * nothing.
   */
  saveCoupons(groups: readonly FetchedCoupons[]): SaveResult {
    let saveDate = Date.now();
    LocalDatabase.write(() => {
      for (const { accountId, storeId = '', coupons } of groups) {
        if (!coupons) continue;
        LocalDatabase.remove(
          'CouponClaims',
          (row) => row.accountId === accountId && (storeId === '' || row.storeId === storeId),
        );
        for (const entry of coupons) {
          LocalDatabase.save('CouponClaims', {
            ...CouponDao.mapToCouponClaimEntity(entry),
            // Some platforms send the account id only once, for the whole list.
            accountId: entry.accountId || accountId,
            storeId,
            saveDate: saveDate++,
          });
        }
      }
    });
    return { saveDate };
  },

  /**
   * Call this after a use, before the platform sends the coupons again. It lowers the number of uses left, and deletes
   * claims that have none.
   */
  spendCoupon({ couponId, accountId, claimId, quantity = 1 }: SpentUses): void {
    const isSpent = (row: CouponClaimRow): boolean =>
      row.couponId === couponId && (!accountId || row.accountId === accountId) && (!claimId || row.claimId === claimId);
    const left = LocalDatabase.rows('CouponClaims', isSpent, asListed)
      .map((row) => ({ ...row, redeemsLeft: row.redeemsLeft - quantity }))
      .filter(({ redeemsLeft }) => redeemsLeft > 0);
    LocalDatabase.replace('CouponClaims', isSpent, left);
  },

  /** Adds the app's own record of a use. It stays in the history until the platform lists the use. */
  addUse({ couponId, storeId, sentAt, quantity = 1, ...use }: BookedUse): void {
    LocalDatabase.write(() => {
      LocalDatabase.save('CouponHistory', {
        ...use,
        couponId,
        coupon: LocalDatabase.find('Coupon', couponId),
        redeemStoreId: storeId,
        redeemDate: new Date(sentAt),
        isUnlisted: true,
        quantity,
        saveDate: Date.now(),
      });
      // After a lost answer, the platform may already list it.
      removeListedUses();
    });
  },

  /** Replaces the history of every account, but keeps the app's own records of uses that it does not show yet. */
  saveCouponHistory(groups: readonly FetchedCouponHistory[]): SaveResult {
    let saveDate = Date.now();
    LocalDatabase.write(() => {
      LocalDatabase.remove('CouponHistory', ({ isUnlisted }) => !isUnlisted);
      for (const { accountId, redeemedCoupons, expiredCoupons } of groups) {
        for (const { coupon, redeem } of redeemedCoupons) {
          LocalDatabase.save('CouponHistory', {
            ...redeem,
            accountId,
            coupon: mapToPastCoupon(coupon),
            couponId: coupon.id,
            redeemDate: readJapanTime(redeem.redeemDate),
            saveDate: saveDate++,
          });
        }
        for (const { coupon, expirationDate } of expiredCoupons) {
          LocalDatabase.save('CouponHistory', {
            accountId,
            coupon: mapToPastCoupon(coupon),
            couponId: coupon.id,
            expirationDate: readJapanTime(expirationDate),
            expired: true,
            saveDate: saveDate++,
          });
        }
      }
      removeListedUses();
    });
    return { saveDate };
  },
};
