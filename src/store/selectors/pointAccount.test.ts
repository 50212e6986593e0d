/*
 * Checks the point card's view of an account against ranks, balances and the edition's settings.
 * `memberWith` builds a member with one account and two currencies, and each test replaces only
 * what it is about. The expected texts are Japanese, so the resources must be loaded in that
 * locale before the first test. Settings are changed directly in the shared `R.Constants`.
 */
import type { Account, AccountEntry, AccountRetailer } from '#/core/api/types/session';
import type { TierInfo } from '#/core/api/types/tier';
import { R } from '#/resource/registry';

import { getAccountDataFrom, getRankInfo, getRewardBalanceInfo, type PointMember } from './pointAccount';

beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));
// The constants outlive a test. If the flags stayed on, later tests would pick the balance by
// priority instead of taking the first one.
afterEach(() => {
  Object.assign(R.Constants, {
    enableSecondRewardBalance: false,
    shouldUseOnlyFirstPriorityCurrency: false,
    enableRetailerBackground: false,
  });
  jest.restoreAllMocks();
});

const point = { id: 'point', priority: 1, unitShort: 'P', unitLong: 'ポイント', displayName: 'ペロポイント' };
const visit = { id: 'visit', priority: 2, unitShort: '回' };

/**
 * The overrides are spread last, so a case can replace whole fields, such as both currency rules
 * at once.
 */
function memberWith(tierInfo: TierInfo, account: Partial<Account> = {}, retailer: Partial<AccountRetailer> = {}) {
  const entry: AccountEntry = {
    account: { id: 'account', tierInfo, ...account },
    retailer: { id: 'retailer', currencyRules: [{ currency: point }, { currency: visit }], ...retailer },
  };
  return { accounts: [entry], stampList: [], isDataRegistered: true } satisfies PointMember;
}

const gold = { name: 'ゴールド' };
const silver = { name: 'シルバー' };

// Each row holds a name, the tier info, the retailer's overrides and the expected part of the
// view. Fields that a row does not list are not compared.
test.each<[string, TierInfo, Partial<AccountRetailer>, object]>([
  [
    'an amount is missing',
    {
      nextTier: gold,
      nextExpirationDate: '2027-03-31',
      progress: {
        upgradeTargets: ['purchaseAmount'],
        purchaseAmount: { upgradeRemaining: 1200, upgradeProgressRate: 40 },
      },
    },
    {},
    {
      percentToNextRank: 'あと1200円でランクUP',
      remainPoint: 1200,
      progressValue: 40,
      expirationDate: '2027/03/31までに',
    },
  ],
  [
    'the next rank waits for the schedule, and nothing is said of keeping this one',
    {
      nextTier: gold,
      nextExpirationDate: '2027-03-31',
      progress: {
        upgradeTargets: ['purchaseCount'],
        downgradeTargets: ['purchaseCount'],
        purchaseCount: { upgradeRemaining: 0, keepTarget: 5 },
      },
    },
    { tierScheduleTime: '03:00' },
    {
      percentToNextRank: 'おめでとうございます！\n次回よりランクアップ！',
      waitingNextRank: true,
      expirationDate: '',
      keepTargets: '',
    },
  ],
  [
    'the platform does not tell what is missing',
    { nextTier: gold, progress: { upgradeTargets: ['purchaseCount'], purchaseCount: { accumulated: 3 } } },
    {},
    { percentToNextRank: '', waitingNextRank: false, remainPoint: null, upgradeAccumulated: 3 },
  ],
  [
    'the rank is counted in something unknown',
    { nextTier: gold, progress: { upgradeTargets: ['stars' as never] } },
    {},
    { percentToNextRank: '', waitingNextRank: false, remainPoint: null },
  ],
  [
    'the highest rank is kept; the platform sends null for no next rank',
    {
      nextTier: null as never,
      previousTier: silver,
      nextExpirationDate: '2027-03-31',
      progress: { downgradeTargets: ['spentAmount'], spentAmount: { keepTargetAchieved: true } },
    },
    {},
    {
      percentToNextRank: '最高ランク！',
      isHighestRank: true,
      keepTargets: '最高ランクKEEP達成！',
      expirationDate: '',
    },
  ],
  [
    'all of the keep target is asked for until the platform calls it achieved',
    {
      previousTier: silver,
      nextExpirationDate: '2027-03-31',
      progress: { downgradeTargets: ['purchaseCount'], purchaseCount: { keepTarget: 5, accumulated: 6 } },
    },
    {},
    { keepTargets: '5回以上でランクKEEP', downgradeAccumulated: 6, expirationDate: '2027/03/31までに' },
  ],
  [
    'points of two currencies, none of them the main one',
    {
      progress: {
        downgradeTargets: ['rewardTargetProgress'],
        rewardTargetProgress: [2, 3].map((priority) => ({
          currency: { priority },
          target: { keepTarget: 9 },
        })),
      },
    },
    {},
    { keepTargetValue: 0, keepTargets: '' },
  ],
])('rank: %s', (_case, tierInfo, retailer, expected) => {
  const member = memberWith(tierInfo, {}, retailer);
  const view = getAccountDataFrom(member);
  expect(view).toMatchObject(expected);
  // Both sides build the hint without the account's unit, because `isOnCard` is off by default.
  // That is why they must agree.
  expect(getRankInfo(member)).toBe(view?.percentToNextRank);
});

test('balances, units, rate and background follow the edition', () => {
  const rule = (ruleSettings: string) => ({ ruleType: 'EARN', ruleStrategy: 'RATE_EARNING', ruleSettings });
  // The visits come first among the balances, but the points come first in the rules. So the
  // results show whether a value was chosen by place or by priority. The last rule's settings, a
  // lone brace, are not valid JSON.
  const member = memberWith(
    {},
    {
      purchaseCount: 7,
      rewardsBalance: [
        { currency: visit, redeemableBalance: 4 },
        { currency: point, redeemableBalance: 250, nextExpirationDate: '2027-3-5 00:00:00' },
      ],
    },
    {
      currencyRules: [
        { currency: point, rewardRules: [rule('{"rate":1}')] },
        { currency: visit, rewardRules: [rule('{"rate":2}'), rule('{')] },
      ],
    },
  );
  const media = ['old', 'new'].map((id) => ({ id, url: '', fileName: '', retailerId: 'retailer' }));
  // With all flags off, the first balance counts: 4 visits, which have no expiry and so no valid
  // date. The purchase count is the account's own 7. The unreadable last rule is passed over,
  // which leaves the rate 2 of the rule before it.
  expect(getAccountDataFrom(member, media)).toMatchObject({
    redeemableBalance: 4,
    purchaseCount: 7,
    unitPurchaseCount: '回',
    rate: 2,
    rateUnit: '回',
    validDate: '',
    retailerBackground: undefined,
  });
  Object.assign(R.Constants, {
    enableSecondRewardBalance: true,
    shouldUseOnlyFirstPriorityCurrency: true,
    enableRetailerBackground: true,
  });
  // Now the balance is found by priority 1, which gives 250, and the purchase count becomes the
  // visit balance of 4. The month and day of "2027-3-5" are padded to two digits. Both pictures
  // belong to the retailer, and the last one is taken.
  expect(getAccountDataFrom(member, media)).toMatchObject({
    redeemableBalance: 250,
    purchaseCount: 4,
    unitPurchaseCount: undefined,
    validDate: '有効期限 2027年03月05日',
    retailerBackground: { id: 'new' },
  });
  // Here the balance is matched by the id of the currency in the retailer's first rule, so the
  // order of the balances has no effect. `unit` is the long form.
  expect(getRewardBalanceInfo(member)).toMatchObject({ unit: 'ポイント', redeemableBalance: 250 });
});

test('a member without accounts has no card', () => {
  const member: PointMember = { accounts: undefined, stampList: [], isDataRegistered: false };
  expect(getAccountDataFrom(member)).toBeNull();
  // Without an account the card is null, but the balance info still has fixed units and a zero
  // balance, so callers need no null check. The rank text is then that of the highest rank.
  expect(getRewardBalanceInfo(member)).toMatchObject({ unit: 'P', unitLong: 'Point', redeemableBalance: 0 });
  expect(getRankInfo(member)).toBe('最高ランク！');
});

test('a card uses the unit of the account for a target without one, and has no date for a rank without one', () => {
  const target = { upgradeRemaining: 30 };
  const progress = { upgradeTargets: ['rewardTargetProgress' as const], rewardTargetProgress: [{ target }] };
  const balance = { currency: point, redeemableBalance: 5, nextExpirationDate: '2027-03-05' };
  // The empty last day of the rank is the point of this case: it hides the valid date on a card,
  // although the balance has an expiry. Elsewhere the date stays.
  const member = memberWith({ nextTier: gold, nextExpirationDate: '', progress }, { rewardsBalance: [balance] });
  const texts = (isOnCard: boolean) => {
    const { percentToNextRank, validDate } = getAccountDataFrom(member, [], 0, { isOnCard })!;
    return [percentToNextRank, validDate];
  };
  // The target names no currency. Only on a card does the account's "P" fill in, giving 30P
  // instead of a bare 30.
  expect(texts(true)).toEqual(['あと30PでランクUP', '']);
  expect(texts(false)).toEqual(['あと30でランクUP', '有効期限 2027年03月05日']);
});

test('each account has its own stamps', () => {
  const accounts = ['a', 'b'].map((id) => ({ account: { id }, retailer: { id } }));
  const stampList = ['a', 'b'].map((accountId) => ({ accountId, stampList: [{ id: accountId }], rankActiveDay: '' }));
  const member = { accounts, stampList, isDataRegistered: true } as never;
  // Position 1 selects account b, whose stamps are then found by account id and not by position.
  expect(getAccountDataFrom(member, [], 1)?.stampList).toEqual([{ id: 'b' }]);
});
