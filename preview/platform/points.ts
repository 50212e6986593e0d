/*
 * Serves the calls around points: booking visits, exchanging gifts, using subscriptions, giving
 * points to others, and reading histories, rules and tiers. `createTransaction` is the entry for
 * several kinds of booking and picks the handler from the fields of the request. The handlers
 * check limits and balances first, then take the store's code, and only then book through `move`
 * or `bookVisit`. This order matters because a code can be used up, and a refused booking should
 * not cost it. The remaining handlers mostly turn stored data into the app's format.
 */
import { randomUUID } from 'node:crypto';

import type { FoundAccount } from '#/core/api/types/account';
import type { OperationReply } from '#/core/api/types/operations';

import type { Account, Member, PlatformData, Staff, Store } from '../data';
import { list, number, record, text, type JsonRecord } from '../json';
import { Refusal } from '../refusal';
import type { Call, MemberCall, Route } from '../router';
import { MINUTE, japanDate } from '../time';
import { issueToken, readToken } from '../tokens';
import { accountOf, bookVisit, createAccount, findAccount, mainCurrency, move, raiseTier } from './members';

/** Points for a visit that the member books with a store's code. */
const POINTS_PER_VISIT = 10;
/**
 * Given once a day for each piece of content.
 */
const POINTS_PER_CONTENT = 5;
/**
 * Applies to a code that replaces a used one.
 */
const TILL_KEY_LIFETIME = 30 * MINUTE;
/** The highest total that a member can charge. */
const CHARGE_LIMIT = 50_000;

/** Returns the store of a scanned code. A till's code works once and expires. */
function takeStoreKey(data: PlatformData, keyText: string, now: number, refresh: boolean): Store {
  const key = data.storeKeys[keyText];
  const store = data.stores[key?.storeId ?? ''];
  // An unknown code and a code whose store no longer exists are refused in the same way.
  if (!key || !store) throw new Refusal('QR_TRANSACTION_VALIDATION_ERROR');
  // A code without `expiresAt` has no time limit. One that expires exactly now is refused.
  if (key.used || (key.expiresAt && key.expiresAt <= now)) throw new Refusal('TRANSACTION_POS_MODE_VALIDATION_ERROR');
  // The code is used up only when the caller asks for a refresh. Otherwise it is merely checked
  // and stays valid, as do codes of other kinds.
  if (key.kind === 'till' && refresh) {
    key.used = true;
    // The next code for the same store replaces the used one, so the till can go on.
    data.storeKeys[`PLRTILL${randomUUID().slice(0, 8).toUpperCase()}`] = {
      storeId: store.id,
      kind: 'till',
      expiresAt: now + TILL_KEY_LIFETIME,
    };
  }
  return store;
}

/** Refuses another visit if the member has reached the daily limit for this store. */
function checkVisits(data: PlatformData, account: Account, storeId: string, now: number): void {
  // The date of an entry starts with its day in Japan, so the prefix keeps only today's entries.
  // Entries without a store do not count.
  const visits = account.history.filter(
    (entry) => entry.transaction?.store?.id === storeId && entry.date.startsWith(japanDate(now)),
  );
  if (visits.length >= data.platform.visitsPerDay) throw new Refusal('POSMODE_TRANSACTION_EXCEEDS_TIMES');
}

/**
 * Shared result type of all handlers that `createTransaction` can choose.
 */
type Transaction = OperationReply<'createTransaction'>;

/**
 * Books one visit with a store's code. `times` multiplies the points, not the number of visits.
 */
function visit(
  { data, now }: MemberCall,
  account: Account,
  keyText: string,
  times: number,
  refresh: boolean,
): Transaction {
  const known = data.storeKeys[keyText];
  // The limit is checked before the code is taken, so a refused visit does not use it up. An
  // unknown code passes here and is refused by `takeStoreKey`.
  if (known) checkVisits(data, account, known.storeId, now);
  const store = takeStoreKey(data, keyText, now, refresh);
  // With `times` 3 this books 30 points. Nothing is paid, so the purchase amount that decides the
  // tier stays the same.
  bookVisit(data, account, { storeId: store.id, paid: 0, points: POINTS_PER_VISIT * times, now });
  return { status: 0, accountId: account.id };
}

function redeemGift({ data, now }: MemberCall, account: Account, body: JsonRecord): Transaction {
  const currency = data.currencies[text(body.redeemCurrencyId)];
  const gift = data.gifts.find((entry) => entry.id === text(body.redeemGiftId));
  // The amount in the request must equal the gift's current amount. An app that still shows an old
  // price is refused instead of charged differently.
  if (!currency || !gift || gift.amount !== number(body.redeemAmount)) throw new Refusal('VALIDATION_ERROR');
  // `move` checks the balance too, but only after the code has been taken. Checking here keeps the
  // code valid if there are too few points.
  if ((account.balances[currency.id]?.redeemable ?? 0) < gift.amount) {
    throw new Refusal('REWARD_REDEEMABLE_BALANCE_NOT_AVAILABLE');
  }
  const store = takeStoreKey(data, text(body.QRKey), now, body.refreshQRKey === true);
  move(account, currency, {
    amount: -gift.amount,
    transactionType: 'REDEEM',
    comments: gift.name,
    now,
    details: { store: { namePublic: store.namePublic } },
  });
  return { status: 0, accountId: account.id };
}

/**
 * Books one use of a subscription. It moves no points; it adds the time to the list of uses in the
 * contract.
 */
function bookMemberCard({ data, now }: MemberCall, account: Account, query: Map<string, string>): Transaction {
  // The app knows a contract by its id with `plan-` in front. Contracts that have ended are not
  // found.
  const contract = Object.values(account.contracts).find(
    (entry) => `plan-${entry.id}` === query.get('subscriptionId') && entry.validTo > now,
  );
  // Without a product in the request, the contract's own product is used.
  const productId = query.get('productId') ?? contract?.productId ?? '';
  const related = data.products[contract?.productId ?? '']?.relatedProductIds ?? [];
  // Allows the contract's product and the products related to it, and nothing else.
  if (!contract || ![contract.productId, ...related].includes(productId)) {
    throw new Refusal('NOT_PURCHARSED_PACK');
  }
  // Each product has its own list, so uses of one do not reduce those of another. With
  // `usesPerPeriod` 2, the third use of the same product is refused.
  const uses = (contract.uses[productId] ??= []);
  if (uses.length >= contract.usesPerPeriod) throw new Refusal('POSMODE_TRANSACTION_EXCEEDS_TIMES');
  const key = query.get('QRKey');
  // The code is optional here. If there is one, it must be valid, but it is not used up. A refusal
  // comes before the use is recorded.
  if (key !== undefined) takeStoreKey(data, key, now, false);
  uses.push(now);
  return { status: 0, accountId: account.id };
}

function visitContent({ data, now }: MemberCall, account: Account, contentId: string): Transaction {
  const content = data.contents[contentId];
  if (!content) throw new Refusal('TRANSACTION_POS_MODE_NOT_FOUND_ERROR', { http: 404 });
  const today = japanDate(now);
  // Holds the day of the last visit to this content. The same day is refused, and any other day is
  // overwritten with today.
  if (account.contentVisits[contentId] === today) throw new Refusal('POSMODE_TRANSACTION_EXCEEDS_TIMES');
  account.contentVisits[contentId] = today;
  move(account, mainCurrency(data), {
    amount: POINTS_PER_CONTENT,
    transactionType: 'BONUS',
    comments: content.title,
    now,
  });
  return { status: 0, accountId: account.id };
}

/**
 * Reads the request and passes it on by three rules in this order: account creation, gift, then
 * the mode.
 */
function createTransaction(call: MemberCall): Transaction {
  const { data, member, now } = call;
  const body = record(call.body.json);
  // Turns the list of names and values into a map. If a name occurs twice, the last value counts.
  const query = new Map(list(body.posModeQuery).map((entry) => [text(record(entry).name), text(record(entry).value)]));
  // The code in the body goes first, then `QRKey` from the query, then `bypassCode`.
  const keyText = text(body.QRKey) || (query.get('QRKey') ?? query.get('bypassCode') ?? '');

  // The request needs no account id here, because the store of the code decides the retailer. An
  // existing account with that retailer is used again, so a member does not get a second one by
  // this way.
  if (body.allowAccountCreation === true) {
    const store = data.stores[data.storeKeys[keyText]?.storeId ?? ''];
    if (!store) throw new Refusal('QR_TRANSACTION_VALIDATION_ERROR');
    const account =
      Object.values(member.accounts).find((entry) => entry.retailerId === store.retailerId) ??
      createAccount(data, member, store.retailerId, now);
    return visit(call, account, keyText, 1, false);
  }
  const account = accountOf(member, text(body.accountId));
  // The presence of the field is enough, whatever its value; `redeemGift` then checks the id.
  if ('redeemGiftId' in body) return redeemGift(call, account, body);
  switch (text(body.posModeForOperationType)) {
    case 'SHOPPING_SUBSCRIPTION':
      return bookMemberCard(call, account, query);
    case 'CMS':
      return visitContent(call, account, query.get('contentId') ?? '');
    case 'QR_TRANSACTION':
      return visit(call, account, keyText, 1, false);
    // A request without a mode is a normal visit, and the only one that can multiply the points or
    // refresh the till's code.
    case '': {
      const times = number(body.multiplier);
      // Refuses fractions, 0 and negative numbers, which would otherwise book wrong amounts or
      // take points away.
      if (!Number.isInteger(times) || times < 1) throw new Refusal('VALIDATION_ERROR');
      return visit(call, account, keyText, times, body.refreshQRKey === true);
    }
    default:
      throw new Refusal('UNKNOWN_POS_MODE');
  }
}

function validateKey({ data, member, body, now }: MemberCall): OperationReply<'validateQRKey'> {
  const wanted = record(body.json);
  // Called only for its refusal if the account does not belong to the member.
  accountOf(member, text(wanted.accountId));
  // Without a refresh the code stays valid, so the app can check it first and book with it
  // afterwards.
  takeStoreKey(data, text(wanted.QRKey), now, false);
  return { status: 0 };
}

/**
 * Members who have not entered a name appear under a general word for a member.
 */
const fullName = (member: Member) => member.name || '会員';

/**
 * Handles two kinds of movement: `REVOKE` takes points from the member's account, and `GIVE`
 * passes them to a staff member or another account.
 */
function createReward({ data, member, body, now }: MemberCall): OperationReply<'createReward'> {
  const wanted = record(body.json);
  const account = accountOf(member, text(wanted.accountId));
  const currency = data.currencies[text(wanted.rewardCurrencyId)];
  const amount = number(wanted.amount);
  // The amount must be positive, because the sign is set below. A negative one would turn a gift
  // into a gain for the giver.
  if (!currency || !Number.isInteger(amount) || amount <= 0) throw new Refusal('VALIDATION_ERROR');
  if (wanted.transactionType === 'REVOKE') {
    move(account, currency, { amount: -amount, transactionType: 'REVOKE', comments: 'ポイント取消', now });
    return { status: 0, accountId: account.id };
  }
  const targetId = text(wanted.targetAccountId);
  const staff = data.staff[targetId];
  const target = findAccount(data, targetId);
  // Refuses other types, gifts to the same account and receivers that are neither staff nor an
  // account.
  if (wanted.transactionType !== 'GIVE' || targetId === account.id || (!staff && !target)) {
    throw new Refusal('VALIDATION_ERROR');
  }
  const limits = currency.give;
  // A currency without `give` cannot be given. With a minimum of 10, a maximum of 100 and a unit
  // of 10, 30 is allowed, while 5, 25 and 110 are refused.
  if (!limits || amount < limits.minimumPerTime || amount > limits.maximumPerTime || amount % limits.unit !== 0) {
    throw new Refusal('VALIDATION_ERROR');
  }
  // The giver pays first. If the balance is too low, `move` throws here and the receiver gets
  // nothing.
  move(account, currency, {
    amount: -amount,
    transactionType: 'GIVE',
    comments: 'ポイントを贈りました',
    now,
    details: {
      relatedRewardAccount: {
        customerName: staff?.name ?? (target ? fullName(target.member) : ''),
        logicalId: staff?.logicalId ?? target?.account.logicalId ?? '',
      },
    },
  });
  // Only an account has a balance to raise. For a staff member, the entry in the giver's history
  // is the whole record.
  if (target) {
    move(target.account, currency, {
      amount,
      transactionType: 'RECEIVE',
      comments: 'ポイントを受け取りました',
      now,
      details: { relatedRewardAccount: { customerName: fullName(member), logicalId: account.logicalId } },
    });
  }
  return { status: 0, accountId: account.id };
}

function history({ member, params, query }: MemberCall): OperationReply<'fetchHistory'> {
  const account = accountOf(member, params.accountId ?? '');
  const withRedeemed = query.get('includeRedeemRewards') === 'true';
  // Entries of type `REDEEM` are left out unless the query asks for them with exactly `true`.
  return {
    status: 0,
    histories: account.history.filter((entry) => withRedeemed || entry.transactionType !== 'REDEEM'),
  };
}

function accumulation({ member, params, body }: MemberCall): OperationReply<'fetchRewardTransactionHistory'> {
  const account = accountOf(member, params.accountId ?? '');
  const currencyId = text(record(body.json).rewardCurrencyId);
  // Lists only gains in one currency. The space between day and time becomes a `T`, as in ISO
  // dates. Tier changes have no currency and drop out.
  return {
    status: 0,
    data: account.history
      .filter((entry) => entry.currency?.id === currencyId && (entry.gainAmount ?? 0) > 0)
      .map((entry) => ({ amount: entry.gainAmount, date: entry.date.replace(' ', 'T') })),
  };
}

/**
 * Gives staff the same form as found members. The extra fields are sent under both names that the
 * type offers.
 */
const foundStaff = (staff: Staff): FoundAccount => {
  const fields = [
    { integrationKey: 'STAFF_AVATAR', value: staff.avatarUrl, resultValue: staff.avatarUrl },
    { integrationKey: 'STAFF_FURIGANA', value: staff.furigana },
    { integrationKey: 'STAFF_INTRODUCTION', value: staff.introduction },
    { integrationKey: 'STAFF_HTML', value: staff.html },
  ];
  return {
    id: staff.accountId,
    logicalId: staff.logicalId,
    customer: { name: staff.name, integrationFields: fields, registrationData: fields },
  };
};

function searchAccounts({ data, body }: MemberCall): OperationReply<'searchAccountSimple'> {
  const wanted = record(body.json);
  const search = record(wanted.accountSearch);
  const staff = Object.values(data.staff);
  // A search by store returns the staff of that store and ignores the other criteria.
  if ('memberOfGroupStoreId' in search) {
    return { status: 0, data: staff.filter((entry) => entry.storeId === search.memberOfGroupStoreId).map(foundStaff) };
  }
  const logicalId = text(search.logicalId);
  const accountId = text(search.accountId);
  const name = text(record(wanted.customerSearch).name);
  // One matching criterion is enough. Empty ones must be skipped, because every name includes the
  // empty string and the search would return everybody.
  const fits = (id: string, number: string, full: string) =>
    (accountId !== '' && id === accountId) ||
    (logicalId !== '' && number === logicalId) ||
    (name !== '' && full.includes(name));
  // Compares the stored name, so a search for the replacement word does not find members without a
  // name.
  const members = Object.values(data.members).flatMap((member) =>
    Object.values(member.accounts)
      .filter((account) => fits(account.id, account.logicalId, member.name))
      .map((account) => ({ id: account.id, logicalId: account.logicalId, customer: { name: fullName(member) } })),
  );
  const found = staff.filter((entry) => fits(entry.accountId, entry.logicalId, entry.name)).map(foundStaff);
  return { status: 0, data: [...members, ...found] };
}

/** A code of the member's own account, for the camera of another member. */
function accountCode({ data, member, params, now }: MemberCall): OperationReply<'qrCode'> {
  accountOf(member, params.accountId ?? '');
  // The code carries the member's id, not the account's, and expires after the platform's
  // `qrSeconds`. The reader picks the account by retailer.
  return { status: 0, qrKey: issueToken(member.id, 'member-code', data.platform.qrSeconds, now) };
}

function readAccountCode({ data, body, now }: MemberCall): OperationReply<'qrCodeRead'> {
  const wanted = record(body.json);
  const claims = readToken(text(wanted.qrCode), 'member-code', now);
  // A code that is unreadable or expired, or a member without an account at this retailer, leads
  // to no account. The answer is then a success without `accountId`, not a refusal.
  const account = Object.values(data.members[claims?.sub ?? '']?.accounts ?? {}).find(
    (entry) => entry.retailerId === text(wanted.retailerId),
  );
  return account ? { status: 0, accountId: account.id } : { status: 0 };
}

function chargeInfo({ member, body }: MemberCall): OperationReply<'getChargeInfo'> {
  const { chargedAmount } = accountOf(member, text(record(body.json).accountId));
  // Both amounts are sent as text. With 12000 charged, 38000 remain of the limit.
  return {
    status: 0,
    info: {
      remainingTransactionsPaymentAmount: String(CHARGE_LIMIT - chargedAmount),
      accumulatedTransactionsPaymentAmount: String(chargedAmount),
    },
  };
}

/**
 * One answer serves two operations of the app: the rules for giving points and the list of gifts.
 */
function currencyRules({
  data,
  params,
}: Call): OperationReply<'getRewardList'> & OperationReply<'fetchValidationCurrenciesRules'> {
  const currency = data.currencies[params.currencyId ?? ''];
  if (!currency) throw new Refusal('CURRENCY_NOT_FOUND', { http: 404 });
  const { give } = currency;
  // A currency that cannot be given has an empty list of rules. Gifts are listed only for the main
  // currency.
  return {
    status: 0,
    validation: give
      ? [{ strategy: 'GIVE_REWARDS', textShort: give.textShort, settingsAsJSON: JSON.stringify(give) }]
      : [],
    redeeming: {
      gifts:
        currency.id === mainCurrency(data).id
          ? data.gifts.map((gift) => ({
              giftId: gift.id,
              giftName: gift.name,
              giftMediaURL: gift.mediaUrl,
              giftDescription: gift.description,
              rewardAmount: gift.amount,
            }))
          : [],
    },
  };
}

function trackEvent({ data, member, params, body, now }: MemberCall): OperationReply<'sendEventTrack'> {
  const account = accountOf(member, params.accountId ?? '');
  const event = record(body.json);
  // An event needs a known store and a key. The rest of its content is stored as it came.
  if (!data.stores[text(event.storeId)] || !text(event.eventKey)) throw new Refusal('VALIDATION_ERROR');
  data.events.push({ accountId: account.id, event, at: now });
  return { status: 0 };
}

function processTierChanges({ data, member, params, now }: MemberCall): OperationReply<'checkProcessTierChanges'> {
  // Applies a tier that the account has already reached. If there is none, nothing changes and the
  // answer is the same.
  raiseTier(data, accountOf(member, params.accountId ?? ''), now);
  return { status: 0 };
}

function tierTheme({ data, params }: Call): OperationReply<'getTierThemeInfo'> {
  const tier = data.tiers[params.tierId ?? ''];
  if (!tier) throw new Refusal('TIER_NOT_FOUND', { http: 404 });
  // The app expects lists of pairs, while the data holds objects with the type as key.
  return {
    status: 0,
    media: Object.entries(tier.media).map(([mediaType, mediaURL]) => ({ mediaType, mediaURL })),
    properties: Object.entries(tier.colors).map(([type, value]) => ({ type, value })),
  };
}

const tierGroups = ({ data }: Call): OperationReply<'getTierGroup'> => ({
  status: 0,
  data: data.tierGroups.map(({ id, priority, media }) => ({
    id,
    priority,
    theme: { media: Object.entries(media).map(([mediaType, mediaURL]) => ({ mediaType, mediaURL })) },
  })),
});

/**
 * Both search paths share one handler. Names after a colon reach the handlers in `params`.
 */
export const pointRoutes: Route[] = [
  { method: 'POST', path: '/api/transactions/create', member: createTransaction },
  { method: 'POST', path: '/api/posModes/QRTransaction/validateKey', member: validateKey },
  { method: 'POST', path: '/api/posModes/info/account', member: chargeInfo },
  { method: 'POST', path: '/api/rewards/create', member: createReward },
  { method: 'POST', path: '/api/rewardCurrencies/:currencyId/rules', open: currencyRules },
  { method: 'GET', path: '/api/accounts/:accountId/histories', member: history },
  { method: 'POST', path: '/api/accounts/:accountId/rewards/accumulation', member: accumulation },
  { method: 'POST', path: '/api/accounts/search', member: searchAccounts },
  { method: 'POST', path: '/api/accounts/search/simple', member: searchAccounts },
  { method: 'GET', path: '/api/accounts/:accountId/qrCode', member: accountCode },
  { method: 'POST', path: '/api/accounts/qrCodeRead', member: readAccountCode },
  { method: 'POST', path: '/api/accounts/:accountId/events/track', member: trackEvent },
  { method: 'POST', path: '/api/accounts/:accountId/processTierChanges', member: processTierChanges },
  { method: 'GET', path: '/api/tiers/:tierId/theme', open: tierTheme },
  { method: 'POST', path: '/api/tiers/groups/search', open: tierGroups },
];
