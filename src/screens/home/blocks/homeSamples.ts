/*
 * Builds ready-made application states for the home screen. Each sample lists only what differs
 * between members, and entryOf expands it into an account entry as a session would hold it.
 * homeSampleStore then brings the data in through dispatched actions, using the app's own reducers
 * and middleware, so the state takes the shape that the reducers give it.
 */
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux';

import type { AccountEntry } from '#/core/api/types/session';
import type { Tier, TierInfo } from '#/core/api/types/tier';
import { stages } from '#/store/dispatch';
import { coreReducers } from '#/store/slices/slices';
import type { AppStore } from '#/store/store';

/**
 * The priorities of both currencies are repeated in the currency rules of entryOf and must agree
 * with them.
 */
const points = { id: 'points', priority: 1, unitShort: 'P', displayName: 'ポイント' };
const visits = { id: 'visits', priority: 2, unitShort: '回', displayName: '来店' };
const tier = (name: string, picture: string): Tier => ({
  name,
  hexColor: '#7A828C',
  iconURL: `/_media/${picture}.png`,
});
/**
 * Shared by two samples: the next tier of one and the previous tier of the other.
 */
const gold = tier('ゴールド', 'tier-gold');

interface Sample {
  name: string;
  balance: number;
  purchaseCount: number;
  tierInfo: TierInfo;
}

/**
 * Also lends its name to the member without an account. The progress figures belong together: 9500
 * + 500 = 10,000, which makes 95 per cent.
 */
const usual: Sample = {
  name: '山田 花子',
  balance: 1280,
  purchaseCount: 7,
  tierInfo: {
    currentTier: tier('シルバー', 'tier-silver'),
    nextTier: gold,
    nextExpirationDate: '2027-03-31',
    progress: {
      upgradeTargets: ['purchaseAmount'],
      purchaseAmount: { accumulated: 9500, upgradeRemaining: 500, upgradeTarget: 10_000, upgradeProgressRate: 95 },
    },
  },
};

/**
 * Checked with satisfies and not with a type annotation, so that the keys stay known and
 * HomeSample can be derived from them.
 */
const samples = {
  usual,
  /** With the longest texts and numbers. */
  highest: {
    name: '勅使河原 龍之介エリザベート',
    balance: 1_284_500,
    purchaseCount: 1320,
    tierInfo: {
      currentTier: tier('プラチナプレミアム', 'tier-platinum'),
      previousTier: gold,
      nextExpirationDate: '2027-03-31',
      progress: {
        downgradeTargets: ['purchaseCount'],
        purchaseCount: { accumulated: 12, keepTarget: 20, requiredForKeep: true, upgradeRemaining: 8 },
      },
    },
  },
} satisfies Record<string, Sample>;

/**
 * The purchase count goes in twice, as a field of the account and as the balance of the second
 * currency. The customer's name loses its first space, while the person's name in homeSampleStore
 * keeps it.
 */
const entryOf = ({ name, balance, purchaseCount, tierInfo }: Sample): AccountEntry => ({
  account: {
    id: 'account',
    purchaseCount,
    rewardsBalance: [
      { currency: points, redeemableBalance: balance, nextExpirationDate: '2027-09-30 23:59:59' },
      { currency: visits, redeemableBalance: purchaseCount },
    ],
    tierInfo,
  },
  customer: { name: name.replace(' ', ''), logicalIdStr: '2900123456789' },
  retailer: {
    id: 'yakiniku',
    namePublic: '焼肉ペロリン',
    currencyRules: [
      { priority: 1, currency: points },
      { priority: 2, currency: visits },
    ],
  },
});

export type HomeSample = keyof typeof samples | 'without account' | 'visitor';

/**
 * Listed by hand. The compiler doesn't notice if a new sample is missing here.
 */
export const homeSampleNames: readonly HomeSample[] = ['usual', 'highest', 'without account', 'visitor'];

/** The application state of one kind of member, for the gallery and for tests. */
export function homeSampleStore(name: HomeSample): AppStore {
  // A new store for each call, so changes in one test or picture do not reach another.
  const store = legacy_createStore(combineReducers(coreReducers) as never, applyMiddleware(...stages)) as AppStore;
  store.dispatch({ type: 'CONNECTIVITY_CHANGE', data: { isConnected: true } });
  // A visitor is online but has never signed in, so no further action follows.
  if (name === 'visitor') return store;
  // This member is signed in, but accounts stays undefined in the action below.
  const sample = name === 'without account' ? undefined : samples[name];
  const value = sample?.name ?? usual.name;
  store.dispatch({
    type: 'LOGGED_IN',
    data: {
      accounts: sample && [entryOf(sample)],
      person: { id: 'person', data: [{ id: 'name', displayStyle: 'NAME', value }] },
    },
  });
  return store;
}
