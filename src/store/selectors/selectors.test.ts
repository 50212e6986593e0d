/*
 * Checks the selectors that turn accounts and stores from the state into what the app shows:
 * member cards, map markers, favourites, groups of stores and on/off settings. Small builders fill
 * in just the fields that a case needs, so the inputs are partial records. The card cases call the
 * parser with accounts, the previous cards and a flag that the card returns as `registered`. One
 * case goes through `memberSelector` instead, because it is about keeping the same result between
 * calls.
 */
import type { Account, AccountEntry, AccountRetailer } from '#/core/api/types/session';
import type { StoreRecord } from '#/database/records/store';

import { memberSelector } from './memberSelector';
import { parseAccountToMemberData } from './parseAccountToMemberData';
import { listFavoriteStoreSelector, listStoreEnableSelector, markerSelector } from './storeSelectors';
import { groupStoresByArea, groupStoresByBrand, putSystemSetting, shoppingStoreEnableTakeout } from './StoreUtils';

/**
 * The cast lets a case leave out required fields. The compiler will not complain if a selector
 * starts to read one of them; it simply gets undefined here.
 */
const store = (id: string, more: Partial<StoreRecord> = {}) => ({ id, ...more }) as StoreRecord;
/**
 * The two ids differ on purpose: the text '007' keeps its zeros, the number 7 cannot. The card is
 * expected to carry the text.
 */
const member = (account: Partial<Account> = {}, retailer: Partial<AccountRetailer> = {}): AccountEntry => ({
  account: { id: 'a', ...account },
  retailer: { id: 'r', ...retailer },
  customer: { dataRegistered: true, logicalIdStr: '007', logicalId: 7 },
});

describe('member cards', () => {
  // Only an omitted `nextTier` becomes Gold. Null is not replaced by the default and stands for a
  // member who has the highest rank.
  const tier = (target: string | undefined, upgradeRemaining: number, nextTier: object | null = { name: 'Gold' }) => {
    const progress = { upgradeRemaining, upgradeProgressRate: 40 };
    // The progress is stored under the same name that `upgradeTargets` lists. Points come as a
    // list with one target per currency, the other kinds as a single object.
    const amounts = { [target ?? '']: target === 'rewardTargetProgress' ? [{ target: progress }] : progress };
    return {
      currentTier: { name: 'Silver' },
      nextTier,
      progress: { upgradeTargets: [target], ...amounts },
    } as object;
  };

  // Columns: expected text key, tier, extra retailer fields, expected values. With 0 remaining,
  // the schedule decides between the two texts: '20:00' announces the time, no schedule only says
  // to wait. An unknown kind gives no key and empty values.
  test.each<[string, object, object, unknown]>([
    ['main_remain_rank_up_point', tier('rewardTargetProgress', 5), {}, { 0: 5, 1: 'P' }],
    ['main_remain_rank_up_purchase_amount', tier('spentAmount', 5), {}, { 0: 5 }],
    ['main_remain_rank_up_purchase_count', tier('purchaseCount', 5), {}, { 0: 5 }],
    ['main_wait_to_rank_up', tier('purchaseCount', 0), {}, undefined],
    ['main_remain_rank_up_rank_achieved', tier('spentAmount', 0), { tierScheduleTime: ['20:00'] }, { 0: '20:00' }],
    ['main_reach_highest_rank', tier('spentAmount', 5, null), {}, undefined],
    ['nothing', tier('unheardOf', 5), {}, {}],
  ])('say %s', (key, tierInfo, retailer, values) => {
    // The point target in `tier` names no currency, so the expected unit 'P' can only come from
    // this rule of the retailer.
    const currencyRules = [{ currency: { id: 'c', unitShort: 'P' } }];
    const [card] = parseAccountToMemberData([member({ tierInfo }, { currencyRules, ...retailer })], [], true);
    expect([card!.tierInfoRankUpKey ?? 'nothing', card!.tierInfoRankUpKeyValues]).toEqual([key, values]);
    // 40 is the rate that `tier` puts into the progress. A card without a next rank shows a full
    // bar.
    expect(card!.endProgress).toBe(card!.hasNextRank ? 40 : 100);
  });

  test('start where the previous cards ended, but at 0 after a new rank', () => {
    const balance = (redeemableBalance: number, nextExpirationDate?: string) => [
      { currency: { id: 'c' }, redeemableBalance, nextExpirationDate },
    ];
    const accounts = [
      member({ rewardsBalance: balance(120, '2024-03-31 23:59:00'), tierInfo: tier('spentAmount', 1) }),
    ];
    // There are no previous cards yet. This result then serves as the previous cards for the calls
    // of `next`.
    const first = parseAccountToMemberData(accounts, undefined, false);
    expect(first[0]).toMatchObject({
      customerLogicalId: '007',
      registered: false,
      endPoint: 120,
      expiredDate: { year: '2024', month: '03', day: '31', hour: '23', minutes: '59' },
    });
    // Only the name of the current rank differs, Silver before and Gold now; the progress itself
    // is the same.
    const risen = { ...tier('spentAmount', 1), currentTier: { name: 'Gold' } };
    const next = (tierInfo: object, date: string) =>
      parseAccountToMemberData([member({ rewardsBalance: balance(150, date), tierInfo })], first, true)[0];
    expect(next(tier('spentAmount', 1), '2024-03-31')).toMatchObject({
      startPoint: 120,
      startProgress: 40,
      registered: true,
    });
    // The points still start at 120, where the first card ended, although the balance is now 150.
    // Only the progress bar starts again at 0.
    expect(next(risen, '2024-03-31')).toMatchObject({ startPoint: 120, startProgress: 0 });
    expect(next(risen, '2024-03-31')).not.toHaveProperty('expiredDate');
  });

  test('leave out unreadable accounts, and stay the same list while nothing changes', () => {
    // This account has no `customer`. It must be skipped without losing the readable one beside
    // it.
    const broken = { account: { id: 'b' }, retailer: { id: 'r' } };
    // Each call builds a new list and a new member object, so comparing the inputs by reference
    // would not be enough to return the same list.
    const select = () => memberSelector({ accounts: [broken, member()], previous: [] });
    expect(select().map(({ accountId }) => accountId)).toEqual(['a']);
    expect(select()).toBe(select());
  });

  // In the first case the earn rule fills the exchange texts and its note wins over that of the
  // redeem rule. In the second the only rule has no `ruleTexts`, so its `rulesText` and note are
  // used for the exchange texts, even though it is a redeem rule.
  test.each<[object[], object]>([
    [
      [
        { ruleType: 'EARN', ruleTexts: { RULE_SHORT_TEXT: 'earn' }, note: 'first note' },
        {
          ruleType: 'REDEEM',
          ruleTexts: { RULE_SHORT_TEXT: 'redeem', RULE_DETAILED_TEXT: 'detail' },
          note: 'own note',
        },
      ],
      {
        redeemTitle: 'redeem',
        redeemDescription: 'detail',
        exchangeDescription: 'earn',
        exchangeNote: 'first note',
      },
    ],
    [
      [{ ruleType: 'REDEEM', note: 'note', rulesText: ['only'] }],
      { exchangeDescription: 'only', exchangeNote: 'note' },
    ],
  ])('tell the rules %j', (rewardRules, texts) => {
    const [card] = parseAccountToMemberData([member({}, { currencyRules: [{ rewardRules }] })], [], true);
    expect(card).toMatchObject(texts);
  });
});

test('two stores at one place share a marker, a third has its own', () => {
  const places = [
    store('1', { mapX: '35', mapY: '139' }),
    store('none', { mapX: '', mapY: '139' }),
    store('2', { mapX: '36', mapY: '1' }),
  ];
  // Stores 1, 3 and 4 are at one place. Store 3 moves up beside 1 as its right half, while 4 comes
  // after 2 with no anchor. The store with an empty coordinate gets no marker.
  const same = ['3', '4'].map((id) => store(id, { mapX: '35', mapY: '139' }));
  const markers = markerSelector([...places, ...same]) as (StoreRecord & { typeAnchor?: string })[];
  expect(markers.map(({ id, typeAnchor }) => id + (typeAnchor ?? ''))).toEqual(['1left', '3right', '2', '4']);
});

test('favourites and card stores follow the store list', () => {
  const takeout = { key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: 'true' };
  const stores = [store('1'), store('2', { receiving: true, systemSettings: [takeout], takeoutUrl: 'new' })];
  const favoriteStores = [
    { id: '2', accountId: 'a', takeoutUrl: 'old' },
    { id: 'closed', accountId: 'a' },
  ];
  // The store list wins over the favourite's own copy, so 'old' becomes 'new'. The favourite
  // 'closed' is not in the list and disappears.
  expect(listFavoriteStoreSelector({ store: { stores }, user: { favoriteStores } })).toEqual([
    expect.objectContaining({
      id: '2',
      receiving: true,
      systemSettingEnableTakeout: true,
      takeoutUrl: 'new',
    }),
  ]);
  const enabled = { store: { stores }, subscription: { listStoreSubscriptionEnable: ['2', '1'] } };
  expect(listStoreEnableSelector(enabled).map(({ id }) => id)).toEqual(['1', '2']);
});

test('stores are grouped by area and brand in the order of their first ones', () => {
  const [north, south] = [{ id: 'n' }, { id: 's' }];
  const [cafe, bar] = [{ id: 'c' }, { id: 'b' }];
  const twice = store('1', { area: south, brands: [cafe, cafe, bar] });
  // Store 1 is listed twice and names the cafe twice, yet must appear once in each group. Store 4
  // has neither area nor brand.
  const stores = [twice, store('2', { area: north }), store('3', { area: south, brands: [bar] }), store('4'), twice];
  const ids = (groups: Map<string, { stores: { id: string }[] }>) =>
    [...groups].map(([key, group]) => `${key}:${group.stores.map(({ id }) => id).join('')}`).join(' ');
  expect(ids(groupStoresByArea(stores))).toBe('s:13 n:2');
  expect(ids(groupStoresByBrand(stores))).toBe('c:1 b:13');
  // With the flag, stores 2 and 4, which have no brand, form a group of their own at the end.
  expect(ids(groupStoresByBrand(stores, true))).toBe('c:1 b:13 00000000-0000-0000-0000-000000000000:24');
  expect(groupStoresByArea(undefined).size).toBe(0);
});

test('a setting is on only when it says "true"', () => {
  const setting = (value: string) => ({ key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value });
  const other = { key: 'other', value: 'true' };
  const held = store('1', { systemSettings: [setting('True'), other] });
  const on = putSystemSetting(held, setting('true'));
  // 'True' with a capital letter is off, and so is a store without settings. As `held` is checked
  // after the change, this also shows that `putSystemSetting` left it as it was.
  expect([held, on, store('2')].map(shoppingStoreEnableTakeout)).toEqual([false, true, false]);
  expect(on.systemSettings).toEqual([setting('true'), other]);
});
