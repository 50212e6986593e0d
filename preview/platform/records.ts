/*
 * Shapes the stored data into the records that the app's API replies with, and assigns nothing to
 * that data on the way. describeEntry is the widest view: it joins the account, the customer, the
 * retailer and, when known, the store of the last check-in. describeAccount finds the current tier
 * and its neighbours, then passes them to describeProgress for the targets. A member's answers are
 * stored once, so customer and person records both take them from answeredFields. Missing optional
 * data leaves its key out or gives a default, while an unknown retailer stops the whole reply with
 * a Refusal.
 */
import type { RegistrationField } from '#/core/api/types/registration';
import type {
  Account as AccountRecord,
  AccountEntry,
  AccountRetailer,
  Customer,
  Person,
} from '#/core/api/types/session';
import type { PlatformRetailer, PlatformStore } from '#/core/api/types/store';
import type { Tier as TierRecord, TierInfo, TierProgress } from '#/core/api/types/tier';

import type { Account, Member, PlatformData, Store, Tier } from '../data';
import { Refusal } from '../refusal';
import { japanDate, japanDateTime } from '../time';
import { mainCurrency, sortedCurrencies } from './members';

/**
 * The reply has some fixed values, such as visited and category, that don't depend on the store.
 * mapX carries the latitude and mapY the longitude, both as strings. An unknown brand gives an
 * empty list, but an unknown area leaves the key out.
 */
export function describeStore(data: PlatformData, store: Store): PlatformStore {
  // Areas have two levels and stores are matched with the lower one, so the id of a parent area
  // finds nothing here.
  const area = data.areas.flatMap((parent) => parent.children).find((entry) => entry.id === store.areaId);
  const brand = data.brands.find((entry) => entry.id === store.brandId);
  return {
    id: store.id,
    name: store.name,
    namePublic: store.namePublic,
    fromName: store.fromName,
    address: store.address,
    nearestStation: store.nearestStation,
    phone: store.phone,
    emailAddressPublic: store.emailAddressPublic,
    mapX: String(store.latitude),
    mapY: String(store.longitude),
    businessHours: store.businessHours,
    businessHoliday: store.businessHoliday,
    introduction: store.introduction,
    headline: store.headline,
    logoUrl: store.logoUrl,
    bannerUrl: store.bannerUrl,
    banner1Url: store.bannerUrl,
    banner2Url: '',
    hexColor: store.hexColor,
    websiteUrl: store.websiteUrl,
    reservationUrl: store.reservationUrl,
    takeoutUrl: store.takeoutUrl,
    deliveryUrl: store.deliveryUrl,
    gbpMapLink: '',
    category: 'restaurant',
    categories: [{ name: 'restaurant' }],
    retailerId: store.retailerId,
    retailer: { id: store.retailerId },
    visited: false,
    newsletterSubscription: true,
    receiving: store.receiving,
    ...(area ? { area } : {}),
    brands: brand ? [{ id: brand.id, title: brand.title, description: brand.description, logoURL: brand.logoUrl }] : [],
  };
}

/** The fields of the form, with the member's answers. */
export function answeredFields(data: PlatformData, member: Member): RegistrationField[] {
  // Each field is copied, because the definitions are shared by all members and must not pick up
  // one member's answer.
  return data.registrationFields.map((field) => {
    // The avatar isn't kept among the answers: updateAvatar writes its media id to the member
    // directly.
    const value = field.behavior === 'AVATAR' ? member.avatarMediaId : member.answers[field.id];
    // An answer that was cleared to an empty string adds no value key, just like a question that
    // was never answered.
    return { ...field, ...(value ? { value } : {}) };
  });
}

/**
 * The stores are counted anew on each call. Every currency gets an entry in currencyRules, but its
 * rewardRules stay empty when the earning rate is missing or 0. With a rate of 5, ruleSettings is
 * the JSON string {"rate":5}, not an object, and the texts show 5%.
 */
export function describeRetailer(data: PlatformData, retailerId: string): PlatformRetailer & AccountRetailer {
  const retailer = data.retailers[retailerId];
  // describeEntry doesn't catch this, so one account with an unknown retailer makes the whole
  // reply fail.
  if (!retailer) throw new Refusal('RETAILER_NOT_FOUND', { http: 404 });
  return {
    id: retailer.id,
    namePublic: retailer.name,
    fromName: retailer.name,
    introduction: retailer.introduction,
    websiteUrl: retailer.websiteUrl,
    logoUrl: retailer.logoUrl,
    hexColor: retailer.hexColor,
    tierInfoUrl: retailer.tierInfoUrl,
    welcomeGiftUrl: retailer.welcomeGiftUrl,
    categories: retailer.categories,
    totalStores: Object.values(data.stores).filter((store) => store.retailerId === retailerId).length,
    currencyRules: sortedCurrencies(data).map((currency) => ({
      priority: currency.priority,
      currency: {
        id: currency.id,
        priority: currency.priority,
        unitShort: currency.unitShort,
        unitLong: currency.unitLong,
        displayName: currency.displayName,
        mediaURL: currency.mediaUrl,
      },
      rewardRules: currency.earningRate
        ? [
            {
              ruleType: 'EARN',
              ruleStrategy: 'RATE_EARNING',
              ruleSettings: JSON.stringify({ rate: currency.earningRate }),
              ruleTexts: {
                RULE_SHORT_TEXT1: `お会計の${currency.earningRate}%`,
                RULE_SHORT_TEXT: `${currency.name}が貯まります`,
                RULE_DETAILED_TEXT: `お支払い金額（税込）の${currency.earningRate}%分の${currency.name}を進呈します。`,
              },
              note: '他の割引との併用時は対象外となる場合がございます。',
              rulesText: ['1ポイントは1円分の特典に交換できます。'],
            },
          ]
        : [],
    })),
  };
}

/**
 * The current, previous and next tier all pass through here, so they have the same shape in
 * tierInfo.
 */
export const describeTier = (tier: Tier): TierRecord => ({
  id: tier.id,
  name: tier.name,
  hexColor: tier.hexColor,
  iconURL: tier.iconUrl,
  relativeOrder: tier.relativeOrder,
});

/**
 * Measures the account against the next tier's target and the current tier's keepTarget in three
 * units: money, visits and earned rewards. All three are filled in whatever the retailer's rule
 * is; the rule only decides which name the target lists carry.
 */
function describeProgress(
  data: PlatformData,
  account: Account,
  tier: Tier,
  next: Tier | undefined,
): TierInfo['progress'] {
  const spent = account.purchaseAmount;
  // For targets in visits, one visit counts as 3,000 yen.
  const visits = (amount: number) => Math.ceil(amount / 3000);
  // With 12,000 reached of 50,000, upgradeRemaining is 38,000 and the rate is 24. Past the target,
  // the remainder stops at 0 and the rate at 100. An upgrade target of 0 also gives a rate of 100,
  // which avoids a division by zero.
  const target = (reached: number, upgrade: number, keep: number): TierProgress => ({
    accumulated: reached,
    upgradeTarget: upgrade,
    upgradeRemaining: Math.max(upgrade - reached, 0),
    upgradeProgressRate: upgrade > 0 ? Math.min(Math.round((reached / upgrade) * 100), 100) : 100,
    keepTarget: keep,
    keepTargetAchieved: reached >= keep,
  });
  // At the top tier there is no next target, so 0 stands in for it and the upgrade counts as
  // complete.
  const byAmount = target(spent, next?.target ?? 0, tier.keepTarget);
  // The yen targets are converted to visits and rounded up: 50,000 becomes 17 visits, since 16
  // would cover only 48,000.
  const byCount = target(account.purchaseCount, visits(next?.target ?? 0), visits(tier.keepTarget));
  // The reward target below is a hundredth of the yen target, so 50,000 becomes 500. It is
  // compared with the earned balance, not with the redeemable one.
  const currency = mainCurrency(data);
  const rule = data.retailers[account.retailerId]?.tierRule ?? 'purchaseAmount';
  // An empty upgradeTargets marks the top tier, and an empty downgradeTargets marks a tier that
  // needs nothing to be kept.
  return {
    upgradeTargets: next ? [rule] : [],
    downgradeTargets: tier.keepTarget > 0 ? [rule] : [],
    purchaseAmount: byAmount,
    purchaseCount: byCount,
    spentAmount: byAmount,
    rewardTargetProgress: [
      {
        currency: { priority: currency.priority, unitShort: currency.unitShort },
        target: target(
          account.balances[currency.id]?.earned ?? 0,
          Math.round((next?.target ?? 0) / 100),
          Math.round(tier.keepTarget / 100),
        ),
      },
    ],
  };
}

export function describeAccount(data: PlatformData, account: Account): AccountRecord {
  // The ascending order matters twice: tiers[0] must be the lowest tier, and the search for the
  // next tier must meet the nearest one first.
  const tiers = Object.values(data.tiers).sort((a, b) => a.relativeOrder - b.relativeOrder);
  // An account whose tier id is unknown is shown in the lowest tier. Only when there are no tiers
  // at all is tierInfo left out.
  const tier = data.tiers[account.tierId] ?? tiers[0];
  const previous = data.tiers[account.previousTierId ?? ''];
  // With orders 1, 2 and 4, an account at 2 gets the tier at 4. The highest tier finds none, and
  // nextTier is left out.
  const next = tier && tiers.find((other) => other.relativeOrder > tier.relativeOrder);
  return {
    id: account.id,
    purchaseCount: account.purchaseCount,
    rewardsBalance: sortedCurrencies(data).map((currency) => {
      // An account may have no entry for a currency yet. It is still listed, with both balances at
      // 0 and no expiration date.
      const balance = account.balances[currency.id];
      return {
        currency: { id: currency.id, priority: currency.priority, unitShort: currency.unitShort },
        redeemableBalance: balance?.redeemable ?? 0,
        earnedBalance: balance?.earned ?? 0,
        ...(balance?.expiresAt ? { nextExpirationDate: `${japanDate(balance.expiresAt)} 00:00:00` } : {}),
      };
    }),
    ...(tier
      ? {
          tierInfo: {
            currentTier: describeTier(tier),
            ...(previous ? { previousTier: describeTier(previous) } : {}),
            ...(next ? { nextTier: describeTier(next) } : {}),
            nextExpirationDate: japanDate(account.tierEndsAt),
            progress: describeProgress(data, account, tier, next),
            tierGroupId: account.tierGroupId,
          },
        }
      : {}),
    ...(account.lastPurchaseAt ? { lastPurchaseDate: japanDate(account.lastPurchaseAt) } : {}),
  };
}

/**
 * The logical id goes out twice because the number loses leading zeros: '0042' becomes 42, while
 * logicalIdStr keeps the text. The answers come from the member, but dataRegistered comes from
 * this account.
 */
export const describeCustomer = (data: PlatformData, member: Member, account: Account): Customer => ({
  id: `customer-${account.id}`,
  name: member.name,
  logicalId: Number(account.logicalId),
  logicalIdStr: account.logicalId,
  dataRegistered: account.dataRegistered,
  data: answeredFields(data, member),
});

export function describeEntry(data: PlatformData, member: Member, account: Account): AccountEntry {
  // The store may be unknown. Then checkedInStore is left out, together with the lastPurchase time
  // inside it, and the rest of the entry is still sent.
  const store = data.stores[account.checkedInStoreId];
  return {
    account: describeAccount(data, account),
    customer: describeCustomer(data, member, account),
    retailer: describeRetailer(data, account.retailerId),
    ...(store
      ? {
          checkedInStore: {
            ...describeStore(data, store),
            ...(account.lastPurchaseAt ? { lastPurchase: japanDateTime(account.lastPurchaseAt) } : {}),
          },
        }
      : {}),
  };
}

/**
 * Here dataRegistered is the member's own flag, which can be true while an account's flag is still
 * false.
 */
export const describePerson = (data: PlatformData, member: Member): Person => ({
  id: member.id,
  inboxId: `inbox-${member.id}`,
  name: member.name,
  dataRegistered: member.dataRegistered,
  data: answeredFields(data, member),
});
