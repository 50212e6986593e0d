/*
 * Creates the sample members and their past in the given data, changing it in place. addMembers
 * builds each profile in turn: addProfile makes the member and the account with their final
 * balances, then messages and either a history or a single visit follow, and one profile also gets
 * cards, orders and coupons. The functions share the account object, so its balances must be set
 * before the history is added. Three more members without a profile stand for unfinished or
 * unusual ways to join. Times are counted back or forward from the one moment passed in, which
 * keeps the entries consistent with each other.
 */
import type { Account, Member, PlatformData } from '../data';
import { bookVisit, createAccount, createMember, giveCoupon, mainCurrency, move } from '../platform/members';
import { sendMessage } from '../platform/sendMessage';
import { DAY, HOUR, endOfJapanDay, japanMinute } from '../time';
import { COIN_ID, VISIT_ID } from './chain';
import { RETAILER_ID } from './stores';

/**
 * Members who can sign in. All passwords are "pelorin1".
 *
 *   hanako@pelorin.example   ゴールド, has a bit of everything: history of every kind, member cards, orders
 *   taro@pelorin.example     レギュラー, joined last week
 *   misaki@pelorin.example   シルバー, close to the next tier
 *   ken@pelorin.example      プラチナ, the highest tier
 *   shinki@pelorin.example   signed up, but has not filled in the registration form
 *   till@pelorin.example     joined at a till: no password yet
 *   line@pelorin.example     joined through LINE (account "line-yui"): no password
 */
const PASSWORD = 'pelorin1';

interface Profile {
  /**
   * Goes into the member id, the email and the account id, so 'hanako' leads to person-hanako and
   * account-hanako. The galleries in contents.ts rely on the latter.
   */
  key: string;
  name: string;
  kana: string;
  /**
   * The id of an option of field-gender, not its label.
   */
  gender: string;
  birthday: string;
  tierId: string;
  previousTierId: string | null;
  /** Yen paid within the year, and the number of visits. */
  paid: number;
  /**
   * Above 0 the profile gets a full history; with 0 it gets one booked visit instead.
   */
  visits: number;
  points: number;
  favourites: string[];
}

function addProfile(data: PlatformData, profile: Profile, now: number): { member: Member; account: Account } {
  const member = createMember(data, {
    id: `person-${profile.key}`,
    name: profile.name,
    email: `${profile.key}@pelorin.example`,
    password: PASSWORD,
    emailVerified: true,
    lastProvider: 'platform',
    dataRegistered: true,
    answers: {
      'field-name': profile.name,
      'field-kana': profile.kana,
      'field-gender': profile.gender,
      'field-birthday': profile.birthday,
      'field-phone': '0301291000',
      'field-zip': '1500001',
      'field-address': '東京都渋谷区神宮前1-2-3',
      'field-job': 'company',
    },
  });
  // The logicalId depends on how many members the data holds at this point, so the order of the
  // profiles decides it: with one member it is 10001112. The last purchase lies 3 days back, like
  // the newest purchase in addHistory. The first favourite store is also the one checked in to.
  const account = createAccount(data, member, RETAILER_ID, now, {
    id: `account-${profile.key}`,
    logicalId: String(10_000_001 + Object.keys(data.members).length * 1_111),
    dataRegistered: true,
    tierId: profile.tierId,
    previousTierId: profile.previousTierId,
    purchaseAmount: profile.paid,
    purchaseCount: profile.visits,
    lastPurchaseAt: profile.visits > 0 ? now - 3 * DAY : null,
    checkedInStoreId: profile.favourites[0] ?? '',
    favouriteStoreIds: profile.favourites,
  });
  // Members with points have earned 600 more than they still hold, so 1,280 left means 1,880
  // earned. With 0 points both numbers stay 0 and nothing expires.
  account.balances[mainCurrency(data).id] = {
    redeemable: profile.points,
    earned: profile.points && profile.points + 600,
    expiresAt: profile.points ? endOfJapanDay(now, 200) : null,
  };
  account.balances[VISIT_ID] = { redeemable: profile.visits, earned: profile.visits, expiresAt: null };
  return { member, account };
}

/** One entry of each kind that a history can have, oldest first. */
function addHistory(data: PlatformData, account: Account, now: number): void {
  const points = mainCurrency(data);
  // A deep copy, because the moves below change the balances of the account. The copy keeps the
  // numbers of the profile to return to at the end.
  const final = structuredClone(account.balances);
  const store = data.stores['store-001'];
  const at = (days: number, hours = 0) => now - days * DAY - hours * HOUR;
  // Books one purchase as a points entry and a visit entry with the same transaction id. Points
  // are 1 percent of the yen paid: 8,600 yen give 86. A bonus is added to the same entry and also
  // brings a 500 yen discount, so the purchase 75 days ago shows 248 points, 12,400 yen paid and a
  // total of 12,900. The rewards list splits those points into 124 and 124 again.
  const earn = (days: number, amount: number, paid: number, bonus: number) => {
    // Unique only while no two purchases of an account fall on the same number of days.
    const id = `tx-${account.logicalId}-${days}`;
    const discountAmount = bonus ? 500 : 0;
    move(account, points, {
      amount: amount + bonus,
      transactionType: 'EARN',
      comments: store?.namePublic ?? '',
      now: at(days),
      details: {
        transaction: {
          id,
          deleted: false,
          amount: paid + discountAmount,
          paymentAmount: paid,
          discountAmount,
          transactionDate: japanMinute(at(days)),
          ...(store ? { store: { id: store.id, namePublic: store.namePublic } } : {}),
          rewards: [
            { id: `${id}-1`, amount, transactionType: 'EARN' },
            ...(bonus
              ? [
                  {
                    id: `${id}-2`,
                    amount: bonus,
                    transactionType: 'BONUS' as const,
                    bonusBasisLogic: {
                      rewardAmount: bonus,
                      rewardMultiplier: 2,
                      type: 'CAMPAIGN',
                      referenceId: 'content-points',
                    },
                  },
                ]
              : []),
          ],
        },
        ...(store ? { store: { namePublic: store.namePublic } } : {}),
      },
    });
    const visits = data.currencies[VISIT_ID];
    if (visits) {
      move(account, visits, {
        amount: 1,
        transactionType: 'EARN',
        comments: '',
        now: at(days),
        details: { transaction: { id, ...(store && { store: { id: store.id, namePublic: store.namePublic } }) } },
      });
    }
  };
  // Books a points entry that is not a purchase. Losses are passed as negative amounts.
  const step = (
    days: number,
    transactionType: Parameters<typeof move>[2]['transactionType'],
    amount: number,
    comments: string,
    details: Parameters<typeof move>[2]['details'] = {},
  ) => move(account, points, { amount, transactionType, comments, now: at(days), details });

  // Keep these calls from oldest to newest. Each entry records the balance that the ones before it
  // have left, so a call out of place would give a running balance that jumps.
  step(120, 'GRANT', 100, 'ご入会特典');
  earn(100, 86, 8_600, 0);
  step(90, 'EXPIRATION', -40, '有効期限切れ');
  earn(75, 124, 12_400, 124);
  step(60, 'REDEEM', -300, '秘伝のもみだれ', {
    couponRedeem: { id: 'coupon-exchange-sauce', title: '秘伝のもみだれ' },
  });
  step(45, 'BONUS', 50, 'お誕生日ボーナス');
  step(40, 'GIFT', 30, 'アンケートのお礼');
  earn(32, 152, 15_200, 0);
  step(20, 'GIVE', -100, 'ポイントを贈りました', {
    relatedRewardAccount: { customerName: '佐藤 健', logicalId: '90000001' },
  });
  step(12, 'RECEIVE', 50, 'ポイントを受け取りました', {
    relatedRewardAccount: { customerName: '鈴木 一郎', logicalId: '10004445' },
  });
  step(8, 'REVOKE', -20, 'お会計の取り消し', store ? { store: { namePublic: store.namePublic } } : {});
  earn(3, 98, 9_800, 0);

  const gold = data.tiers['tier-gold'];
  const silver = data.tiers['tier-silver'];
  if (gold && silver) {
    // Pushed directly, because a change of tier has no currency and so does not go through move.
    // It lies 32 days back, together with a purchase.
    account.history.push({
      date: japanMinute(at(32)),
      type: 'TIER_MOVEMENT',
      transactionType: '',
      changeType: 'UPGRADE',
      comments: 'ゴールドにランクアップしました',
      amount: 0,
      gainAmount: 0,
      lossAmount: 0,
      redeemableBalance: 0,
      toTier: {
        id: gold.id,
        name: gold.name,
        relativeOrder: gold.relativeOrder,
        status: 'ACTIVE',
        iconURL: gold.iconUrl,
        internalName: gold.id,
      },
      fromTier: { id: silver.id, name: silver.name },
    });
    // Newest first. The tier entry was appended after all others and only gets its place by date
    // here.
    account.history.sort((a, b) => b.date.localeCompare(a.date));
  }
  // These entries do not add up to the balances in the profile. So shift them until the last ones match.
  const balanceIn = (balances: Account['balances'], id = '') => balances[id]?.redeemable ?? 0;
  // The points steps add up to 354, so a profile with 1,280 runs up to 1,634 and each of its
  // points entries is lowered by 354, which makes the last one read 1,280. The lowest entry ends
  // up 260 below the points of the profile, so a profile with visits needs at least 260 points to
  // avoid a negative balance. Visits are shifted in the same way by their own difference, and
  // entries without a currency stay as they are.
  for (const entry of account.history) {
    const id = entry.currency?.id;
    const difference = balanceIn(final, id) - balanceIn(account.balances, id);
    if (id) entry.redeemableBalance = (entry.redeemableBalance ?? 0) + difference;
  }
  // Must come after the loop, which needs the moved balances to work out the difference.
  account.balances = final;
}

function addCards(data: PlatformData, account: Account, now: number): void {
  const lunch = data.products['product-pass-lunch'];
  // The contract began 70 days ago and the current period 10 days ago, so two periods of 30 days
  // have passed. Both uses, 6 and 2 days ago, lie inside the current period. If the product is
  // absent, the limit falls back to 20.
  account.contracts['contract-lunch'] = {
    id: 'contract-lunch',
    productId: 'product-pass-lunch',
    startedAt: now - 70 * DAY,
    validFrom: now - 10 * DAY,
    validTo: endOfJapanDay(now, 20),
    renews: true,
    usesPerPeriod: lunch?.usesPerPeriod ?? 20,
    uses: { 'product-pass-lunch': [now - 6 * DAY, now - 2 * DAY] },
  };
  // Replaces the whole list of orders. A delivery has an address and no pickup store, a pickup the
  // reverse. The orders are not sorted by date.
  account.orders = [
    {
      id: 'order-1',
      at: now - 25 * DAY,
      status: 'DELIVERED',
      items: [{ productId: 'product-sauce', amount: 2, optionInput: '' }],
      fulfillment: 'DELIVERY',
      pickupStoreId: '',
      address: { givenName: '山田 花子', zipCode: '150-0001', addressLine1: '東京都渋谷区神宮前1-2-3' },
    },
    {
      id: 'order-2',
      at: now - 50 * DAY,
      status: 'DELIVERED',
      items: [
        { productId: 'product-towel', amount: 1, optionInput: '' },
        { productId: 'product-tongs', amount: 1, optionInput: 'YAMADA' },
      ],
      fulfillment: 'PICK_UP',
      pickupStoreId: 'store-001',
      address: null,
    },
    {
      id: 'order-3',
      at: now - 5 * DAY,
      status: 'ARRIVED_IN_STORE',
      items: [{ productId: 'product-tongs', amount: 1, optionInput: 'HANAKO' }],
      fulfillment: 'PICK_UP',
      pickupStoreId: 'store-001',
      address: null,
    },
  ];
}

function addCouponPast(data: PlatformData, account: Account, now: number): void {
  // A coupon id that is not in the data is skipped without an error.
  for (const id of ['coupon-tongs', 'coupon-gift-sauce', 'coupon-gift-towel']) {
    const gift = data.coupons[id];
    if (gift) giveCoupon(account, gift, 1, now);
  }
  const lunch = data.coupons['coupon-lunch'];
  if (lunch) giveCoupon(account, lunch, 1, now - 40 * DAY);
  // Same day and store as the newest purchase in addHistory.
  account.couponUses.push({
    id: 'use-1',
    couponId: 'coupon-beer',
    claimId: '',
    storeId: 'store-001',
    at: now - 3 * DAY,
  });
}

function addMessages(member: Member, now: number): void {
  // Each name after "cid:" in the html must be a key of pictures, as "banner" is in the first
  // letter.
  const letters: { subject: string; html: string; pictures: { [contentId: string]: string }; days: number }[] = [
    {
      subject: '毎月29日は肉の日！和牛カルビが半額です',
      html: `<h2>毎月29日は肉の日</h2><p><img src="cid:banner" width="320"></p>
        <p>${member.name}様、いつもご来店ありがとうございます。</p>
        <p>29日は全店舗で<b>和牛カルビが半額</b>です。<a href="/customer/views/cms?contentId=content-meat-day">くわしく見る</a></p>`,
      pictures: { banner: '/_media/banner-meat-day.jpg' },
      days: 1,
    },
    {
      subject: 'ポイント2倍ウィークのお知らせ',
      html: `<p><img src="cid:points" width="320"></p><p>今週の平日は、お会計のポイントが2倍になります。</p>
        <p><a href="pelorin://coupon">クーポンを見る</a></p>`,
      pictures: { points: '/_media/banner-points.jpg' },
      days: 4,
    },
    {
      subject: 'お近くの店舗をお気に入りに登録しませんか',
      html: `<p>お気に入りの店舗を登録すると、その店舗だけのクーポンが届きます。</p>
        <p><a href="pelorin://stores">店舗をさがす</a></p>`,
      pictures: {},
      days: 15,
    },
  ];
  // Only the third letter, the oldest, is already read, so every member starts with two unread
  // ones.
  letters.forEach(({ subject, html, pictures, days }, index) =>
    sendMessage(member, {
      id: `message-${member.id}-${index + 1}`,
      subject,
      html,
      pictures,
      receivedAt: now - days * DAY,
      read: index === 2,
    }),
  );
}

export function addMembers(data: PlatformData, now: number): void {
  // Spread first in each profile, so that a profile may override either value.
  const common = { previousTierId: null, favourites: [] };
  // Tier and yen must agree with the targets in chain.ts, as nothing here computes the tier:
  // 77,500 is silver because gold starts at 80,000.
  const profiles: Profile[] = [
    {
      ...common,
      key: 'hanako',
      name: '山田 花子',
      kana: 'ヤマダ ハナコ',
      gender: 'female',
      birthday: '1988/04/12',
      tierId: 'tier-gold',
      previousTierId: 'tier-silver',
      paid: 96_400,
      visits: 14,
      points: 1_280,
      favourites: ['store-001', 'store-004', 'store-021'],
    },
    {
      ...common,
      key: 'taro',
      name: '鈴木 太郎',
      kana: 'スズキ タロウ',
      gender: 'male',
      birthday: '1995/11/03',
      tierId: 'tier-regular',
      paid: 0,
      visits: 0,
      points: 0,
    },
    {
      ...common,
      key: 'misaki',
      name: '中村 美咲',
      kana: 'ナカムラ ミサキ',
      gender: 'female',
      birthday: '1979/07/29',
      tierId: 'tier-silver',
      previousTierId: 'tier-regular',
      paid: 77_500,
      visits: 11,
      points: 640,
      favourites: ['store-032'],
    },
    {
      ...common,
      key: 'ken',
      name: '小林 健',
      kana: 'コバヤシ ケン',
      gender: 'male',
      birthday: '1970/02/08',
      tierId: 'tier-platinum',
      previousTierId: 'tier-gold',
      paid: 284_000,
      visits: 46,
      points: 5_320,
      favourites: ['store-008', 'store-009'],
    },
  ];
  for (const profile of profiles) {
    const { member, account } = addProfile(data, profile, now);
    addMessages(member, now);
    if (profile.visits > 0) addHistory(data, account, now);
    else bookVisit(data, account, { storeId: 'store-004', paid: 4_200, points: 42, now: now - 6 * DAY });
    // The rest of the loop is for one profile only, so steps meant for everyone belong above this
    // line.
    if (profile.key !== 'hanako') continue;
    member.avatarMediaId = 'media-avatar-1';
    member.addresses['address-1'] = {
      id: 'address-1',
      address: '東京都渋谷区神宮前',
      addressKeyCode: 'JP1500001',
      resolvedAddress: '東京都渋谷区神宮前1-2-3 ペロリンハイツ201',
    };
    account.balances[COIN_ID] = { redeemable: 3_000, earned: 5_000, expiresAt: null };
    account.chargedAmount = 5_000;
    addCards(data, account, now);
    addCouponPast(data, account, now);
  }
  // Has no name and no answers, and dataRegistered is not set, which leaves the registration form
  // still to be filled in.
  createMember(data, {
    id: 'person-shinki',
    email: 'shinki@pelorin.example',
    password: PASSWORD,
    emailVerified: true,
    lastProvider: 'platform',
  });
  createMember(data, { id: 'person-till', name: '伊藤 さくら', email: 'till@pelorin.example' });
  // Signs in by the social id instead of a password, so 'line-yui' must stay the same as in the
  // list above.
  createMember(data, {
    id: 'person-line',
    name: '渡辺 結衣',
    email: 'line@pelorin.example',
    emailVerified: true,
    social: { line: 'line-yui' },
    lastProvider: 'line',
  });
  // Sessions of the earlier app that have not been exchanged yet.
  data.earlierSessions['earlier-session-misaki'] = 'person-misaki';
}
