import { parseISO } from 'date-fns/parseISO';

import type { Coupon, CouponClaimEntry } from '#/core/api/types/coupon';
import { formatTimezoneOffset } from '#/core/utils/dates';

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

interface SaveResult {
  /** Screens read the rows again when this number is another one. */
  saveDate: number;
}

function copyWithCoupon<Row extends CouponClaimRow | CouponHistoryRow>({ ...row }: StoredRow<Row>): Row {
  return { ...row, coupon: row.coupon && { ...row.coupon } } as unknown as Row;
}

const knownFields = ({ storeIds, redeemSettings, ...coupon }: Coupon) => ({
  ...coupon,
  ...(storeIds && { storeIds: JSON.stringify(storeIds) }),
  ...(redeemSettings && { redeemSettingsString: JSON.stringify(redeemSettings) }),
});

/** The whole coupon: what the record lacks is blank. */
const mapToCouponEntity = (coupon: Coupon): CouponRow => ({
  ...blankRows.Coupon,
  mediaURL: '',
  storeIds: '[]',
  redeemSettingsString: '{}',
  ...knownFields(coupon),
});

/** The history tells less of a coupon than the list of claims, and must not blank the rest. */
const mapToPastCoupon = (coupon: Coupon) =>
  LocalDatabase.find('Coupon', coupon.id) ? knownFields(coupon) : mapToCouponEntity(coupon);

const timeOf = ({ redeemDate, expirationDate }: CouponHistoryRow): number =>
  redeemDate?.getTime() || expirationDate?.getTime() || 0;

export const CouponDao = {
  /**
   * Copies of what the member can redeem now, in the platform's order; of one account or store when it is
   * given.
   */
  getCoupons: (accountId?: string, storeId?: string): CouponClaimRow[] =>
    LocalDatabase.rows(
      'CouponClaims',
      (row) =>
        row.coupon?.displayUsage !== BOUGHT_WITH_POINTS &&
        row.redeemRequirementsSatisfied &&
        (!accountId || row.accountId === accountId) &&
        (!storeId || row.storeId === storeId),
      { by: 'saveDate' },
    ).map(copyWithCoupon<CouponClaimRow>),

  /** Copies, the last used or expired first. */
  getCouponsHistory: (): CouponHistoryRow[] =>
    LocalDatabase.rows('CouponHistory', (row) => row.coupon?.displayUsage !== BOUGHT_WITH_POINTS, {
      by: 'saveDate',
    })
      .map(copyWithCoupon<CouponHistoryRow>)
      .sort((a, b) => timeOf(b) - timeOf(a)),

  /** Copies of the uses of one coupon, the last one first; of one bought with points too. */
  getUses: (couponId: string): CouponHistoryRow[] =>
    LocalDatabase.rows('CouponHistory', (row) => row.couponId === couponId && !row.expired, { by: 'saveDate' })
      .map(copyWithCoupon<CouponHistoryRow>)
      .sort((a, b) => timeOf(b) - timeOf(a)),

  getCouponById: (id: string) => LocalDatabase.find('Coupon', id),

  /** Copies, in the platform's order. */
  getPointExchangeCoupons: (): CouponClaimRow[] =>
    LocalDatabase.rows('CouponClaims', (row) => row.coupon?.displayUsage === BOUGHT_WITH_POINTS, {
      by: 'saveDate',
    }).map(copyWithCoupon<CouponClaimRow>),

  /** Coupons that are unlocked by typing their code. */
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

  /** A coupon as the platform lists it, in the form of a stored row; writes nothing. */
  mapToCouponClaimEntity: ({ accountId, coupon, claimable }: CouponClaimEntry): CouponClaimRow => ({
    ...blankRows.CouponClaims,
    ...claimable,
    redeemed: Boolean(claimable.redeemed),
    accountId,
    coupon: mapToCouponEntity(coupon),
    couponId: coupon.id,
    claimDate: claimable.claimDate ? parseISO(claimable.claimDate) : null,
    expirationDate: claimable.expirationDate ? parseISO(claimable.expirationDate) : null,
  }),

  /**
   * Each group replaces the claims of its account, or of its account at its store. One without a list says
   * nothing about the claims, so they stay.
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
            // Some platforms name the account only once for the whole list.
            accountId: entry.accountId ?? accountId,
            storeId,
            saveDate: saveDate++,
          });
        }
      }
    });
    return { saveDate };
  },

  /** Replaces the history of every account. */
  saveCouponHistory(groups: readonly FetchedCouponHistory[]): SaveResult {
    let saveDate = Date.now();
    LocalDatabase.write(() => {
      LocalDatabase.remove('CouponHistory', () => true);
      for (const { accountId, redeemedCoupons, expiredCoupons } of groups) {
        for (const { coupon, redeem } of redeemedCoupons) {
          LocalDatabase.save('CouponHistory', {
            ...redeem,
            accountId,
            coupon: mapToPastCoupon(coupon),
            couponId: coupon.id,
            redeemDate: formatTimezoneOffset(redeem.redeemDate),
            saveDate: saveDate++,
          });
        }
        for (const { coupon, expirationDate } of expiredCoupons) {
          LocalDatabase.save('CouponHistory', {
            accountId,
            coupon: mapToPastCoupon(coupon),
            couponId: coupon.id,
            expirationDate: formatTimezoneOffset(expirationDate),
            expired: true,
            saveDate: saveDate++,
          });
        }
      }
    });
    return { saveDate };
  },
};
