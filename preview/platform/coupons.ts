/*
 * Serves the coupon calls of the app: lists of usable, used and expired coupons, a flag for new
 * ones, and redemption. A coupon in the platform data is the shared definition, while a claim in
 * the account holds the uses left and the period for one member. The lists join each claim or use
 * with its coupon and drop those whose coupon no longer exists. Redemption first finds a claim,
 * then pays with points if needed and counts the use, and finally draws a prize for lottery
 * coupons. Both steps change the claim in place, so later lists see the result at once.
 */
import { randomUUID } from 'node:crypto';

import type { Coupon as CouponRecord, CouponClaimEntry } from '#/core/api/types/coupon';
import type { OperationReply } from '#/core/api/types/operations';

import type { Account, Coupon, CouponClaim, PlatformData } from '../data';
import { number, record, text } from '../json';
import { Refusal } from '../refusal';
import type { Call, MemberCall, Route } from '../router';
import { DAY, japanDateTime } from '../time';
import { accountOf, giveCoupon, mainCurrency, move } from './members';

/**
 * Builds the coupon as the app expects it, with the title sent as name too. `reedemable` is true
 * here, and the lists of used and expired coupons override it with false.
 */
const describeCoupon = (coupon: Coupon): CouponRecord => ({
  id: coupon.id,
  name: coupon.title,
  title: coupon.title,
  subtitle: coupon.subtitle,
  description: coupon.description,
  descriptionHtml: coupon.descriptionHtml,
  policy: coupon.policy,
  mediaURL: coupon.mediaUrl,
  displayUsage: coupon.displayUsage,
  humanCode: coupon.humanCode,
  reedemable: true,
  storeIds: coupon.storeIds,
  redeemStrategy: coupon.redeemStrategy,
  redeemSettings: coupon.redeemSettings,
  categoryId: coupon.categoryId,
});

/**
 * A claim without an end date stays open until its uses run out. A claim that ends exactly now is
 * already closed.
 */
const isOpen = (claim: CouponClaim, now: number) => claim.usesLeft > 0 && (!claim.expiresAt || claim.expiresAt > now);

/** Claims are handed out before their first day. */
const hasBegun = ({ claimedAt }: CouponClaim, now: number) => !claimedAt || claimedAt <= now;

/**
 * Looks at the price of one use; `move` checks the total for a larger quantity. Coupons that are
 * not exchanged for points pass at once, and a missing balance or price counts as 0.
 */
const canPay = (data: PlatformData, account: Account, coupon: Coupon) =>
  coupon.displayUsage !== 'POINT_EXCHANGE' ||
  (account.balances[mainCurrency(data).id]?.redeemable ?? 0) >= (coupon.redeemSettings.rewardAmount ?? 0);

function eligible({ data, member, body, now }: MemberCall): OperationReply<'fetchAllCoupons'> {
  const wanted = record(body.json);
  const account = accountOf(member, text(wanted.accountId));
  const storeId = text(wanted.storeId);
  const strategy = text(wanted.redeemStrategy);
  // Returning an empty list drops the claim. A coupon without store ids is valid in every store,
  // and a store or strategy left empty in the request does not filter.
  const entries = Object.values(account.claims).flatMap((claim): CouponClaimEntry[] => {
    const coupon = data.coupons[claim.couponId];
    if (!coupon || !isOpen(claim, now)) return [];
    if (storeId && coupon.storeIds.length > 0 && !coupon.storeIds.includes(storeId)) return [];
    if (strategy && coupon.redeemStrategy !== strategy) return [];
    return [
      {
        accountId: account.id,
        coupon: describeCoupon(coupon),
        claimable: {
          claimId: claim.id,
          distributionId: claim.distributionId,
          distributionStoreId: claim.distributionStoreId,
          redeemed: claim.timesUsed > 0,
          redeemsLeft: claim.usesLeft,
          ...(claim.claimedAt ? { claimDate: japanDateTime(claim.claimedAt) } : {}),
          ...(claim.expiresAt ? { expirationDate: japanDateTime(claim.expiresAt) } : {}),
          // An exchange coupon stays visible while the member does not have enough points for it.
          redeemRequirementsSatisfied: hasBegun(claim, now),
        },
      },
    ];
  });
  // Runs after the list is built and marks the account's claims as seen, including those that the
  // filters dropped. A claim that has not begun keeps its mark, so the summary can still announce
  // it on its first day.
  if (wanted.registerLastFetch !== false) {
    for (const claim of Object.values(account.claims)) claim.fresh &&= !hasBegun(claim, now);
  }
  return { status: 0, data: entries };
}

/**
 * Only reads the marks that `eligible` clears, so asking twice gives the same answer until the
 * list is fetched.
 */
function summary({ data, member, body, now }: MemberCall): OperationReply<'fetchCouponSummary'> {
  const account = accountOf(member, text(record(body.json).accountId));
  return {
    status: 0,
    newEligibleCouponsFound: Object.values(account.claims).some(
      (claim) =>
        claim.fresh && isOpen(claim, now) && hasBegun(claim, now) && data.coupons[claim.couponId] !== undefined,
    ),
  };
}

/**
 * Start of the history period. With `maxHistoryDays` 7 this is 7 days before now; a missing value
 * or 0 gives 30 days.
 */
const since = (body: unknown, now: number) => now - (number(record(body).maxHistoryDays) || 30) * DAY;

function used({ data, member, body, now }: MemberCall): OperationReply<'fetchCouponsHistory'> {
  const account = accountOf(member, text(record(body.json).accountId));
  return {
    status: 0,
    data: account.couponUses.flatMap((use) => {
      const coupon = data.coupons[use.couponId];
      // The list keeps the order of `couponUses`, where `spendClaim` puts the newest use first.
      if (!coupon || use.at < since(body.json, now)) return [];
      return [
        {
          coupon: { ...describeCoupon(coupon), reedemable: false },
          redeem: {
            redeemId: use.id,
            usageId: use.id,
            redeemDate: japanDateTime(use.at),
            redeemStoreId: use.storeId,
            awardId: `award-${use.id}`,
            claimId: use.claimId,
          },
        },
      ];
    }),
  };
}

function expired({ data, member, body, now }: MemberCall): OperationReply<'fetchExpiredCoupons'> {
  const account = accountOf(member, text(record(body.json).accountId));
  return {
    status: 0,
    data: Object.values(account.claims).flatMap((claim) => {
      const coupon = data.coupons[claim.couponId];
      const end = claim.expiresAt;
      // Keeps claims that ended within the period with uses left over. A fully used claim belongs
      // to the used list instead. An end equal to now counts as expired, which matches `isOpen`,
      // so a claim is not in both lists.
      if (!coupon || !end || claim.usesLeft === 0 || end > now || end < since(body.json, now)) return [];
      return [{ coupon: { ...describeCoupon(coupon), reedemable: false }, expirationDate: japanDateTime(end) }];
    }),
  };
}

/** With this status, the app says that the coupon cannot be used. */
const NOT_USABLE = 13;
/**
 * Status for an exchange coupon when the balance does not cover one use.
 */
const TOO_FEW_POINTS = 20;

const notUsable = () => new Refusal('coupon_cannot_be_used', { status: NOT_USABLE });

/**
 * Without a claim id, takes the first open claim for the coupon. With an id, it must be a claim of
 * this account.
 */
export function findClaim(account: Account, couponId: string, claimId: string, now: number): CouponClaim {
  const claim = claimId
    ? account.claims[claimId]
    : Object.values(account.claims).find((entry) => entry.couponId === couponId && isOpen(entry, now));
  // Repeated for both ways of finding a claim. The comparison of coupon ids stops a request from
  // naming one coupon and spending the claim of another.
  if (!claim || claim.couponId !== couponId || !isOpen(claim, now) || !hasBegun(claim, now)) throw notUsable();
  return claim;
}

/**
 * Pays for the uses and counts them. All refusals come before the claim is changed, so a failed
 * payment leaves the uses as they were.
 */
export function spendClaim(
  data: PlatformData,
  account: Account,
  claim: CouponClaim,
  use: { quantity: number; storeId: string; now: number },
): void {
  const coupon = data.coupons[claim.couponId];
  if (!coupon || use.quantity > claim.usesLeft) throw notUsable();
  // With a price of 100 and a quantity of 2, this is 200, and `move` gets -200. Other coupons cost
  // 0 and leave no entry in the point history.
  const price = coupon.displayUsage === 'POINT_EXCHANGE' ? (coupon.redeemSettings.rewardAmount ?? 0) * use.quantity : 0;
  if (price > 0) {
    if (!canPay(data, account, coupon)) {
      throw new Refusal('REWARD_REDEEMABLE_BALANCE_NOT_AVAILABLE', { status: TOO_FEW_POINTS });
    }
    move(account, mainCurrency(data), {
      amount: -price,
      transactionType: 'REDEEM',
      comments: coupon.title,
      now: use.now,
      details: { couponRedeem: { id: coupon.id, title: coupon.title } },
    });
  }
  claim.usesLeft -= use.quantity;
  claim.timesUsed += use.quantity;
  account.couponUses.unshift({
    id: `use-${randomUUID()}`,
    couponId: coupon.id,
    claimId: claim.id,
    storeId: use.storeId,
    at: use.now,
  });
}

function redeem({ data, member, body, now }: MemberCall): OperationReply<'useCouponV4'> {
  const wanted = record(body.json);
  const account = accountOf(member, text(wanted.accountId));
  const coupon = data.coupons[text(wanted.couponId)];
  // A request without a quantity means one use. A quantity that is sent but is not a whole number
  // from 1 up is refused below.
  const quantity = 'quantity' in wanted ? number(wanted.quantity) : 1;
  const storeId = text(wanted.storeId);
  if (!coupon || !Number.isInteger(quantity) || quantity < 1) throw notUsable();
  if (quantity > 1 && !coupon.redeemSettings.allowMultipleUsagesAtOnce) throw notUsable();
  if (storeId && coupon.storeIds.length > 0 && !coupon.storeIds.includes(storeId)) throw notUsable();
  const claim = findClaim(account, coupon.id, text(wanted.claimId), now);
  // Must run before the draw, which relies on the raised `timesUsed`.
  spendClaim(data, account, claim, { quantity, storeId, now });
  if (coupon.redeemStrategy !== 'LOTTERY') return { status: 0, usageDetails: {} };

  // Every second draw wins, starting with the first. So developers see both results quickly.
  const draw = claim.timesUsed - 1;
  // The first use gives draw 0 and the prize at index 0, draw 1 loses, and draw 2 takes index 1.
  // With two prizes, draw 4 starts again at index 0. An empty prize list gives no valid index, so
  // the draw loses.
  const prizes = coupon.prizes ?? [];
  const prize = draw % 2 === 0 ? data.coupons[prizes[(draw / 2) % prizes.length] ?? ''] : undefined;
  if (!prize) return { status: 0, usageDetails: { win: 'false' } };
  // The prize is a new claim with one use in the same account, so it shows up in the next list of
  // usable coupons.
  giveCoupon(account, prize, 1, now);
  return { status: 0, usageDetails: { win: true, wonCouponId: prize.id } };
}

const categories = ({ data }: Call): OperationReply<'getCouponCategories'> => ({
  status: 0,
  data: data.couponCategories.map(({ id, title }) => ({ id, title, name: title, namePublic: title })),
});

/**
 * Handlers under `member` run only with a valid session; the one under `open` needs none.
 */
export const couponRoutes: Route[] = [
  { method: 'POST', path: '/api/coupons/eligible/mine', member: eligible },
  { method: 'POST', path: '/api/coupons/eligible/summary', member: summary },
  { method: 'POST', path: '/api/coupons/redeemed/mine', member: used },
  { method: 'POST', path: '/api/coupons/expired/mine', member: expired },
  { method: 'POST', path: '/api/coupons/redeem', member: redeem },
  { method: 'POST', path: '/api/coupons/categories/search', open: categories },
];
