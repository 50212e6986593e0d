/*
 * Holds the operations on members and accounts that the route files share: creating them, finding
 * them, giving coupons, moving points, raising tiers and writing mails. Everything changes the
 * platform data in memory directly. Balances change through `move`, which also writes the history
 * entry, so the two stay in step. A booked visit passes through `move` for the points, then
 * updates the counters, and then checks the tier, which depends on those counters.
 */
import { randomInt, randomUUID } from 'node:crypto';

import type { PointHistoryEntry, PointTransactionType } from '#/core/api/types/point';

import type { Account, Coupon, CouponClaim, Currency, Mail, Member, PlatformData } from '../data';
import { Refusal } from '../refusal';
import { DAY, endOfJapanDay, japanMinute } from '../time';

/**
 * Ignores upper and lower case in mail addresses.
 */
export const sameAddress = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase();

/**
 * An empty address finds nobody. Without this check it would match members created without an
 * address, whose `email` is an empty string.
 */
export const findByEmail = (data: PlatformData, email: string): Member | undefined =>
  Object.values(data.members).find((member) => email !== '' && sameAddress(member.email, email));

/**
 * The given values come last and replace the defaults, even the id. The member is therefore stored
 * under the id of the finished object.
 */
export function createMember(data: PlatformData, given: Partial<Member>): Member {
  const member: Member = {
    id: randomUUID(),
    name: '',
    email: '',
    password: '',
    emailVerified: false,
    social: {},
    lastProvider: '',
    dataRegistered: false,
    answers: {},
    avatarMediaId: '',
    sessionsFrom: 0,
    notifications: true,
    accounts: {},
    messages: {},
    addresses: {},
    ...given,
  };
  data.members[member.id] = member;
  return member;
}

/** Currencies by priority. The first one is the currency that members collect. */
export const sortedCurrencies = (data: PlatformData): Currency[] =>
  Object.values(data.currencies).sort((a, b) => a.priority - b.priority);

/**
 * Throws if there are no currencies at all, so callers can use the result without a check.
 */
export function mainCurrency(data: PlatformData): Currency {
  const currency = sortedCurrencies(data)[0];
  if (!currency) throw new Refusal('UNSPECIFIED_ERROR', { http: 500 });
  return currency;
}

export function giveCoupon(account: Account, coupon: Coupon, uses: number, now: number): CouponClaim {
  // The last part is the number of claims so far plus one. It keeps ids distinct when the same
  // coupon is given twice, as long as no claim is removed from the account.
  const id = `claim-${account.logicalId}-${coupon.id}-${Object.keys(account.claims).length + 1}`;
  // A coupon with `validForDays` null gets neither a start nor an end. With `validFromDay` 1 and
  // `validForDays` 7, the claim starts one second after `endOfJapanDay(now, 0)` and ends at
  // `endOfJapanDay(now, 8)`.
  const claim: CouponClaim = {
    id,
    couponId: coupon.id,
    distributionId: `dist-${coupon.id}`,
    distributionStoreId: '',
    timesUsed: 0,
    usesLeft: uses,
    claimedAt: coupon.validForDays === null ? null : endOfJapanDay(now, coupon.validFromDay - 1) + 1000,
    expiresAt: coupon.validForDays === null ? null : endOfJapanDay(now, coupon.validFromDay + coupon.validForDays),
    fresh: true,
  };
  account.claims[id] = claim;
  return claim;
}

/**
 * Creates an account with a zero balance for each currency, stores it with the member and hands
 * out the coupons meant for everyone.
 */
export function createAccount(
  data: PlatformData,
  member: Member,
  retailerId: string,
  now: number,
  given: Partial<Account> = {},
): Account {
  // New accounts start in the tier with the lowest order.
  const tiers = Object.values(data.tiers).sort((a, b) => a.relativeOrder - b.relativeOrder);
  const account: Account = {
    id: randomUUID(),
    retailerId,
    logicalId: String(randomInt(10_000_000, 99_999_999)),
    dataRegistered: false,
    tierId: tiers[0]?.id ?? '',
    previousTierId: null,
    tierEndsAt: endOfJapanDay(now, 365),
    tierGroupId: '',
    balances: Object.fromEntries(
      Object.keys(data.currencies).map((currencyId) => [currencyId, { redeemable: 0, earned: 0, expiresAt: null }]),
    ),
    purchaseCount: 0,
    purchaseAmount: 0,
    lastPurchaseAt: null,
    checkedInStoreId: '',
    favouriteStoreIds: [],
    claims: {},
    couponUses: [],
    history: [],
    orders: [],
    cart: [],
    contracts: {},
    chargedAmount: 0,
    contentVisits: {},
    ...given,
  };
  member.accounts[account.id] = account;
  for (const coupon of Object.values(data.coupons)) {
    // Needs the finished account, because the claim id uses its `logicalId` and its number of
    // claims.
    if (coupon.usesForEveryone > 0) giveCoupon(account, coupon, coupon.usesForEveryone, now);
  }
  return account;
}

/**
 * Searches only the given member's accounts. The id of another member's account is refused just
 * like an unknown one.
 */
export function accountOf(member: Member, accountId: string): Account {
  const account = member.accounts[accountId];
  if (!account) throw new Refusal('ACCOUNT_NOT_FOUND', { http: 404 });
  return account;
}

/** Finds the account of any member, for gifts and searches. */
export function findAccount(data: PlatformData, accountId: string): { member: Member; account: Account } | undefined {
  for (const member of Object.values(data.members)) {
    const account = member.accounts[accountId];
    if (account) return { member, account };
  }
  return undefined;
}

export interface Movement {
  /** Positive for a gain, negative for a loss. */
  amount: number;
  transactionType: PointTransactionType;
  comments: string;
  now: number;
  /**
   * Extra fields for the history entry. They are applied last and can replace the computed ones.
   */
  details?: Partial<PointHistoryEntry>;
}

/** Changes a balance and adds the entry to the history. */
export function move(account: Account, currency: Currency, movement: Movement): PointHistoryEntry {
  const { amount, now } = movement;
  // Creates the balance if the account has none for this currency yet, for example when the
  // currency was added later.
  const balance = (account.balances[currency.id] ??= { redeemable: 0, earned: 0, expiresAt: null });
  // Comes before the balance and history change. With 30 points, a movement of -50 would give -20
  // and is refused; -30 is allowed and leaves 0.
  if (balance.redeemable + amount < 0) throw new Refusal('REWARD_REDEEMABLE_BALANCE_NOT_AVAILABLE');
  balance.redeemable += amount;
  // Only a gain raises the earned total and renews the expiry of the whole balance. Spending
  // leaves both alone.
  if (amount > 0) {
    balance.earned += amount;
    balance.expiresAt = endOfJapanDay(now, 365);
  }
  // For a movement of -30, `amount` is 30, `gainAmount` 0 and `lossAmount` -30.
  // `redeemableBalance` is the balance after the movement.
  const entry: PointHistoryEntry = {
    date: japanMinute(now),
    type: 'REWARD_MOVEMENT',
    transactionType: movement.transactionType,
    changeType: amount >= 0 ? 'GAIN' : 'LOSS',
    comments: movement.comments,
    amount: Math.abs(amount),
    gainAmount: Math.max(amount, 0),
    lossAmount: Math.min(amount, 0),
    redeemableBalance: balance.redeemable,
    currency: {
      id: currency.id,
      name: currency.name,
      unitShort: currency.unitShort,
      unitLong: currency.unitLong,
      priority: currency.priority,
    },
    ...movement.details,
  };
  // The newest entry comes first, and the history lists rely on this order.
  account.history.unshift(entry);
  return entry;
}

/** Books a purchase or visit at a store: updates the counters and points, and the tier if its target is reached. */
export function bookVisit(
  data: PlatformData,
  account: Account,
  visit: { storeId: string; paid: number; points: number; now: number },
): void {
  const { storeId, paid, points, now } = visit;
  const store = data.stores[storeId];
  // Shared by both movements below, so their history entries refer to the same transaction.
  const id = `tx-${randomUUID()}`;
  move(account, mainCurrency(data), {
    amount: points,
    transactionType: 'EARN',
    comments: store?.namePublic ?? '',
    now,
    details: {
      transaction: {
        id,
        deleted: false,
        amount: paid,
        paymentAmount: paid,
        discountAmount: 0,
        transactionDate: japanMinute(now),
        ...(store ? { store: { id: store.id, namePublic: store.namePublic } } : {}),
        rewards: [{ id: `${id}-reward`, amount: points, transactionType: 'EARN' }],
      },
      ...(store ? { store: { namePublic: store.namePublic } } : {}),
    },
  });
  // The currency second in priority counts visits, one for each booking. If there is only one
  // currency, this step is skipped.
  const visits = sortedCurrencies(data)[1];
  if (visits) {
    move(account, visits, {
      amount: 1,
      transactionType: 'EARN',
      comments: store?.namePublic ?? '',
      now,
      details: { transaction: { id, ...(store && { store: { id: store.id, namePublic: store.namePublic } }) } },
    });
  }
  account.purchaseCount += 1;
  account.purchaseAmount += paid;
  account.lastPurchaseAt = now;
  account.checkedInStoreId = storeId;
  // Must follow the update of `purchaseAmount`, which decides the tier.
  raiseTier(data, account, now);
}

/**
 * Moves the account to the highest tier whose target it has reached. With targets 0, 10000 and
 * 30000 and a purchase amount of 12000, that is the second tier. Tiers in between are skipped.
 */
export function raiseTier(data: PlatformData, account: Account, now: number): void {
  const current = data.tiers[account.tierId];
  const reached = Object.values(data.tiers)
    .filter((tier) => tier.target <= account.purchaseAmount)
    .sort((a, b) => b.relativeOrder - a.relativeOrder)[0];
  // Tiers only go up here. An equal or lower result, or an unknown current tier, changes nothing,
  // so repeated calls add no further history entries.
  if (!reached || !current || reached.relativeOrder <= current.relativeOrder) return;
  account.previousTierId = current.id;
  account.tierId = reached.id;
  account.tierEndsAt = endOfJapanDay(now, 365);
  account.history.unshift({
    date: japanMinute(now),
    type: 'TIER_MOVEMENT',
    transactionType: '',
    changeType: 'UPGRADE',
    comments: `${reached.name}にランクアップしました`,
    amount: 0,
    gainAmount: 0,
    lossAmount: 0,
    redeemableBalance: account.balances[mainCurrency(data).id]?.redeemable ?? 0,
    toTier: {
      id: reached.id,
      name: reached.name,
      relativeOrder: reached.relativeOrder,
      status: 'ACTIVE',
      iconURL: reached.iconUrl,
      internalName: reached.id,
    },
    fromTier: { id: current.id, name: current.name },
  });
}

/**
 * The mapped type requires a text for each kind of mail, so a new kind does not compile without
 * one.
 */
const MAIL_TEXTS: { [kind in Mail['kind']]: { subject: string; text: string; page: string } } = {
  verify: {
    subject: '【焼肉 ペロリン】メールアドレスのご確認',
    text: 'ご登録ありがとうございます。下のリンクからメールアドレスの確認をお願いいたします。',
    page: '/customer/p/PELORIN/verify',
  },
  password: {
    subject: '【焼肉 ペロリン】パスワードの再設定',
    text: '下のリンクから新しいパスワードを設定してください。リンクの有効期限は24時間です。',
    page: '/customer/p/PELORIN/password',
  },
  welcome: {
    subject: '【焼肉 ペロリン】会員登録が完了しました',
    text: '会員登録ありがとうございます。アプリで入会特典のクーポンをご確認ください。',
    page: '/customer',
  },
};

/**
 * Matches the 24 hours promised in the text of the password mail.
 */
export const MAIL_LINK_LIFETIME = DAY;

/**
 * Puts the mail in the platform data, newest first, instead of sending it. A member without an
 * address gets none.
 */
export function sendMail(data: PlatformData, member: Member, kind: Mail['kind'], now: number): void {
  if (!member.email) return;
  const { subject, text, page } = MAIL_TEXTS[kind];
  // Created for every kind and stored with the mail, but the link of a welcome mail leaves it out.
  const token = randomUUID();
  data.mails.unshift({
    id: randomUUID(),
    to: member.email,
    kind,
    subject,
    text,
    link: kind === 'welcome' ? page : `${page}?token=${token}`,
    token,
    at: now,
  });
}
