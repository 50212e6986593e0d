/*
 * Makes sample members and a Redux store that holds one of them. `entryOf` expands a few numbers
 * into a whole account entry, and `samples` keeps the entries under the names that callers choose
 * from. `cardSampleStore` builds a store from the app's reducers and middleware and fills it by
 * dispatching actions, so the state takes the form that the reducers give it.
 */
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux';

import type { AccountEntry, AccountRetailer } from '#/core/api/types/session';
import type { Tier, TierInfo } from '#/core/api/types/tier';
import { UserRefreshAccountAction } from '#/store/actionTypes';
import { stages } from '#/store/dispatch';
import { coreReducers } from '#/store/slices/slices';

/**
 * The balances and the retailer's currency rules share these two objects, so their ids agree.
 */
const point = { id: 'point', priority: 1, unitShort: 'P', unitLong: 'ポイント', displayName: 'ポイント' };
const visit = { id: 'visit', priority: 2, unitShort: '回', unitLong: '回', displayName: '来店' };

/**
 * The names are bound by position, so the order of the rows matters. The last column completes the
 * file name: `gold` gives `/_media/tier-gold.png`.
 */
const [regular, silver, gold, platinum] = (
  [
    ['レギュラー', '#8C6A4F', 'regular'],
    ['シルバー', '#7A828C', 'silver'],
    ['ゴールド', '#B8860B', 'gold'],
    ['プラチナ', '#3E4A59', 'platinum'],
  ] as const
).map(([name, hexColor, key]): Tier => ({ name, hexColor, iconURL: `/_media/tier-${key}.png` }));

/**
 * `retailerId` has to match the id of `yakiniku`. The store's own id returns below as the last
 * store where the member checked in.
 */
const store = {
  id: 'ginza',
  retailerId: 'yakiniku',
  namePublic: '焼肉ペロリン 銀座本店',
  address: '東京都中央区銀座5-6-7 銀座ペロリンビル8階',
  phone: '0355550101',
  reservationUrl: 'https://book.example/ginza',
  mapX: '35.6716',
  mapY: '139.7648',
};

const yakiniku: AccountRetailer = {
  id: 'yakiniku',
  namePublic: '焼肉ペロリン',
  tierInfoUrl: '/_media/tier-info.png',
  totalStores: 3,
  currencyRules: [
    {
      currency: point,
      rewardRules: [
        { ruleType: 'EARN', ruleTexts: { RULE_SHORT_TEXT: '100円で1ポイント' } },
        { ruleType: 'REDEEM', ruleTexts: { RULE_SHORT_TEXT1: '1ポイント＝1円で使えます' } },
      ],
    },
    { currency: visit },
  ],
};

interface Sample {
  tierInfo: TierInfo;
  points: number;
  visits: number;
  isRegistered?: boolean;
  /** Visits are a currency of their own. */
  hasVisitCurrency?: boolean;
}

/**
 * Zeros stand for a member who has done nothing yet. Without visits there is no last purchase and
 * no store, and without points there is no date on which they expire.
 */
function entryOf({ tierInfo, points, visits, isRegistered = true, hasVisitCurrency = false }: Sample): AccountEntry {
  // The earned amount is higher than the one that can be spent: 1280 points give 1880. `&&` keeps
  // zero at zero, so a new member has not earned 600.
  const balance = { currency: point, redeemableBalance: points, earnedBalance: points && points + 600 };
  const visitBalance = { currency: visit, redeemableBalance: visits, earnedBalance: visits };
  return {
    account: {
      id: 'account',
      purchaseCount: visits,
      rewardsBalance: [
        { ...balance, nextExpirationDate: points ? '2027-09-30 23:59:59' : undefined },
        ...(hasVisitCurrency ? [visitBalance] : []),
      ],
      tierInfo,
      lastPurchaseDate: visits ? '2027-01-10' : undefined,
    },
    customer: { id: 'customer', logicalIdStr: '10001234', dataRegistered: isRegistered },
    retailer: yakiniku,
    checkedInStore: visits ? store : undefined,
  };
}

/**
 * Three cases of the progress towards a tier. `new` has all 5 purchases still to go, and no
 * registered data. `silver` has 7 of 10, so 3 remain and the rate is 70. `highest` has no next
 * tier; its progress counts towards keeping the present one, with 12 of 20.
 */
const samples = {
  new: entryOf({
    points: 0,
    visits: 0,
    isRegistered: false,
    tierInfo: {
      currentTier: regular,
      nextTier: silver,
      progress: { upgradeTargets: ['purchaseCount'], purchaseCount: { upgradeRemaining: 5, upgradeTarget: 5 } },
    },
  }),
  silver: entryOf({
    points: 1280,
    visits: 7,
    hasVisitCurrency: true,
    tierInfo: {
      currentTier: silver,
      previousTier: regular,
      nextTier: gold,
      nextExpirationDate: '2027-03-31',
      progress: {
        upgradeTargets: ['purchaseCount'],
        purchaseCount: { accumulated: 7, upgradeRemaining: 3, upgradeTarget: 10, upgradeProgressRate: 70 },
      },
    },
  }),
  highest: entryOf({
    points: 128_450,
    visits: 132,
    tierInfo: {
      currentTier: platinum,
      previousTier: gold,
      nextExpirationDate: '2027-03-31',
      progress: {
        upgradeTargets: ['purchaseCount'],
        downgradeTargets: ['purchaseCount'],
        purchaseCount: { accumulated: 12, keepTarget: 20 },
      },
    },
  }),
};

/**
 * Derived from the keys, so a sample added above appears in the type and in the list of names
 * without further changes.
 */
export type CardSample = keyof typeof samples;
/**
 * The cast is needed because `Object.keys` returns plain strings.
 */
export const cardSampleNames = Object.keys(samples) as CardSample[];

function stampsOf({ account }: AccountEntry) {
  // One stamp for each purchase, at most 12. 7 purchases give the days 2026-12-10 to 2026-12-16,
  // and 132 give 12 stamps up to 2026-12-21. The limit also keeps the computed day within the
  // month.
  const count = Math.min(12, account.purchaseCount ?? 0);
  const stampList = Array.from({ length: count }, (_, day) => ({ amount: 1, date: `2026-12-${10 + day}` }));
  return [{ accountId: account.id, rankActiveDay: '2026-04-01', stampList }];
}

/** The application state of a member who is signed in. */
export function cardSampleStore(name: CardSample) {
  // `name` has to be a key of `samples`, since the entry is used at once.
  const entry = samples[name];
  const dataRegistered = entry.customer?.dataRegistered ?? false;
  // A member without registered data has no name entry either, so `data` is empty.
  const person = {
    id: 'person',
    dataRegistered,
    data: dataRegistered ? [{ id: 'name', displayStyle: 'NAME', value: '山田 花子' }] : [],
  };
  const created = legacy_createStore(combineReducers(coreReducers) as never, applyMiddleware(...stages));
  // Shared by the next two actions, so that the sign-in and the refresh carry the same member.
  const membership = { accounts: [entry], person, isDataRegistered: dataRegistered, lastCheckedInStore: store.id };
  created.dispatch({ type: 'LOGGED_IN', data: { ...membership, currentAccountId: entry.account.id } });
  // Brings the stamps, which the sign-in action does not carry.
  created.dispatch(UserRefreshAccountAction.of({ ...membership, stampList: stampsOf(entry) }) as never);
  // The list contains the one store to which `lastCheckedInStore` refers.
  created.dispatch({ type: 'FETCH_STORE_LIST', data: { stores: [store] } });
  created.dispatch({ type: 'CONNECTIVITY_CHANGE', data: { isConnected: true } });
  return created;
}
