/*
 * Leads one member through the app against a test platform, once on a good line and twice with
 * failing answers, and compares what the phone knows with what the platform holds. The chapters of
 * `life` build on each other: they share one phone, its store and the platform's data, and run in
 * the order they are written. Actions are repeated through `insist`, so a chapter has to cope with
 * an earlier attempt that was already carried out. At the end the member signs out with answers
 * still under way, another signs in, and no trace of the first may remain.
 */
import type { Thunk } from '#/store/dispatch';
// eslint-disable-next-line import-x/no-restricted-paths -- what the phone has is compared with what the platform has
import type { PlatformData } from '#preview/data';
import { type App, createPhone, type Fate } from '#tests/unit/phone';
import { openPlatform } from '#tests/unit/platform';
import { everythingStored } from '#tests/unit/storage';

let platform: Awaited<ReturnType<typeof openPlatform>>;
let phone: ReturnType<typeof createPhone>;

beforeAll(async () => {
  platform = await openPlatform();
});
afterEach(() => phone.switchOff());
afterAll(() => platform.close());

const email = 'araki@example.com';
const password = 'a-new-password';
const pin = 'a-live-pin';
/** Matches this member's name and address in any stored text. */
const former = /新木|araki/;

/**
 * A function, not a value: each call reads the store that `phone.app` has at that moment, so no
 * check compares an outdated state.
 */
const state = () => phone.app.store.getState();
const user = () => state().user;

/** Repeats an action until it works. */
const insist = <Result>(
  choose: (action: App['Action']) => Thunk<Promise<Result>>,
  hasWorked?: (result: Result) => boolean,
) => phone.insist(({ Action, store }) => store.dispatch(choose(Action)), hasWorked);

/** What the screens fetch when the member opens them. */
const views: ((action: App['Action']) => Thunk<Promise<unknown>>)[] = [
  ({ getSessionInfo }) => getSessionInfo(),
  ({ fetchAllCoupons }) => fetchAllCoupons(),
  ({ fetchCouponsHistory }) => fetchCouponsHistory(),
  ({ fetchHistory }) => fetchHistory(),
  ({ fetchMessageHeaders }) => fetchMessageHeaders('me', 'me'),
];
async function lookAround(): Promise<void> {
  for (const view of views) await insist(view);
}

/**
 * Choosing favourites needs stores in the state, and paying needs the PIN of the chapter before,
 * so a chapter cannot be moved freely.
 */
const life: { [chapter: string]: () => Promise<void> } = {
  'sees the stores': () => phone.insist(({ Action, store }) => store.dispatch(Action.fetchStoreListAction(true))),

  'signs up': () =>
    phone.insist(async ({ Action, store }) => {
      try {
        await store.dispatch(Action.signUpByEmailAction(email, password));
      } catch (error) {
        // An earlier attempt has already registered the address. The app then continues with the sign-in.
        if ((error as { status?: number }).status !== 90) throw error;
        // If this fails too, the error leaves the callback and the next attempt starts with the
        // sign-up again, which is refused with 90 and leads back here.
        await store.dispatch(Action.signInByEmailAction(email, password));
      }
    }),

  'fills in the form': () =>
    insist(({ updateRegistrationFieldsAction }) => {
      const fields = [
        { id: 'field-name', value: '新木 一' },
        { id: 'field-birthday', value: '1990/5/7', fieldType: 'DATE', inputType: 'DATE_FULL' },
      ];
      // The store id can stay empty, because `save` passes it on only where
      // `usingCheckedInStoreIdToRegister` is set.
      return updateRegistrationFieldsAction(fields, 'me', state().store.retailers[0]?.id ?? '', '');
    }),

  async 'chooses favourite stores'() {
    // Both stores are picked before anything changes, so the removal hits the store that was added
    // first. Only the second should remain, which lets the final comparison notice a lost removal
    // as well as a lost addition.
    const [first, second] = state().store.stores;
    await insist(({ addFavoriteStore }) => addFavoriteStore(first!));
    await insist(({ addFavoriteStore }) => addFavoriteStore(second!));
    await insist(({ removeFavoriteStore }) => removeFavoriteStore(first!));
  },

  async 'uses a coupon'() {
    await lookAround();
    await insist(({ useCouponV4: redeem }) => redeem('coupon-welcome', undefined, 'store-001'));
    await lookAround();
  },

  async 'gets a PIN'() {
    // The PIN is planted under the member's own id, so the member must be signed in by now. It
    // lasts 3,600,000 ms, one hour, which outlives the run.
    const pins = { [pin]: { personId: user().id, createdAt: Date.now(), expiresAt: Date.now() + 3600_000 } };
    await platform.control('data', { pins });
    await insist(({ generatePin }) => generatePin('me'));
  },

  async 'pays with it'() {
    // The till is driven outside `insist`, so the payment is requested once, however often its
    // status has to be asked for afterwards.
    await platform.control('till', { pin: state().pin.currentPIN, storeId: 'store-001', paid: 50_000 });
    await insist(
      ({ getStatusByPin }) => getStatusByPin('me', pin),
      () => state().pin.isChecked,
    );
    await lookAround();
  },

  async 'exchanges points'() {
    await insist(({ useCouponV4: redeem }) => redeem('coupon-exchange-sauce'));
    await lookAround();
  },

  async 'reads a message'() {
    const id = phone.app.Database.getNewestMessage()?.id ?? '';
    // This marks the message on the phone. `expectAgreement` later wants both `readMark` and
    // `readMarkLocal` to equal the platform's `read`, so a mark known to one side alone would fail
    // there.
    phone.app.store.dispatch(phone.app.ActionOnMessageAction.of({ id, perform: 'READ' }));
    await insist(({ getMessageById }) => getMessageById('me', 'me', id, true));
  },
};

/** Checks that the state and the database agree with the platform about the signed-in member. */
async function expectAgreement(): Promise<void> {
  const data = await platform.control<PlatformData>('data');
  const member = data.members[user().id ?? '']!;
  const account = member.accounts[user().currentAccountId ?? '']!;
  const points = Object.values(account.balances)[0]?.redeemable;
  // `toEqual` compares lists in order, so the platform's messages are put newest first: times 100,
  // 300, 200 become 300, 200, 100. The phone has to list them the same way.
  const messages = Object.values(member.messages).sort((a, b) => b.receivedAt - a.receivedAt);
  const { Database, LocalDatabase } = phone.app;
  const [entry] = user().accounts ?? [];
  // A claim with no uses left or a past expiry must be gone from the phone. One with 2 uses and no
  // expiry must be there as [id, 2].
  expect({
    name: user().person?.name,
    isRegistered: user().isDataRegistered,
    points: entry?.account.rewardsBalance?.[0]?.redeemableBalance,
    pointsOnCard: state().storeWistel.data[0]?.endPoint,
    favourites: user().favoriteStores.map(({ id }) => id),
    stores: LocalDatabase.rows('Store', ({ type }) => type === 'STORE').length,
    coupons: LocalDatabase.rows('CouponClaims').map(({ claimId, redeemsLeft }) => [claimId, redeemsLeft]),
    usedCoupons: LocalDatabase.rows('CouponHistory', (row) => !row.expired).map(({ redeemId }) => redeemId),
    history: Database.getHistoryByAccountId(account.id).map(({ date, gainAmount }) => [date, gainAmount]),
    messages: Database.getMessages().map(({ id, readMark, readMarkLocal }) => [id, readMark, readMarkLocal]),
    unread: state().inbox.numOfUnreadMessages,
  }).toEqual({
    name: member.name,
    isRegistered: member.dataRegistered,
    points,
    pointsOnCard: points,
    favourites: account.favouriteStoreIds,
    stores: Object.keys(data.stores).length,
    coupons: Object.values(account.claims)
      .filter(({ usesLeft, expiresAt }) => usesLeft > 0 && (!expiresAt || expiresAt > Date.now()))
      .map(({ id, usesLeft }) => [id, usesLeft]),
    usedCoupons: account.couponUses.map(({ id }) => id),
    history: account.history.map(({ date, gainAmount }) => [date, gainAmount]),
    messages: messages.map(({ id, read }) => [id, read, read]),
    unread: messages.filter(({ read }) => !read).length,
  });
}

/** Everything that the app knows, except what describes the current run. */
function memory() {
  const { connection, navigator, ...kept } = state();
  const { AuthenticationHolder, LocalDatabase, tables } = phone.app;
  // Rows become sorted text, so two snapshots with the same rows in a different order are equal.
  const rows = (Object.keys(tables) as (keyof typeof tables)[]).map((table) =>
    LocalDatabase.rows(table)
      .map((row) => JSON.stringify(row))
      .sort(),
  );
  return { kept, rows, token: AuthenticationHolder.authentication?.credentials };
}

async function expectRestartToBringAllBack(): Promise<void> {
  const before = memory();
  await phone.restart();
  expect(memory()).toEqual(before);
  const stored = (await everythingStored()).join('\n');
  // A missing token is dropped first, because `includes(undefined)` would search for the word
  // "undefined".
  const secrets = [password, pin, user().jwtToken].filter((secret) => secret !== undefined);
  expect(secrets.filter((secret) => stored.includes(secret))).toEqual([]);
}

test.each<[string, Fate[]]>([
  ['on a good line, the app started anew after each chapter', []],
  ['while every third answer fails', ['refused', 'cut off', 'late']],
  ['while answers find the app killed', ['killed']],
])("a member's whole life, %s", async (_case, fates) => {
  phone = createPhone(platform.origin, fates);
  // Only the run without fates restarts and compares after each chapter. The other two are judged
  // by the checks at the end.
  const endChapter = fates.length === 0 ? expectRestartToBringAllBack : async () => undefined;
  await platform.control('reset', {});
  await phone.start();
  for (const chapter of Object.values(life)) {
    await chapter();
    await endChapter();
  }
  await expectAgreement();

  // These answers arrive after the member has signed out, or after the next one has signed in.
  for (const path of ['sessions/me/info', 'coupons', 'accounts', 'inboxes'])
    await platform.control('next', { path: `/server/api/${path}`, delay: 300 });
  const { Action, store } = phone.app;
  // Not awaited, so that the requests are still open during the sign-out. Each rejection is caught
  // here, or it would surface as an unhandled one.
  for (const view of views) store.dispatch(view(Action)).catch(() => undefined);
  // A resolved sign-out is not enough: it is repeated until the session id has left the state.
  await insist(
    ({ signOutAction }) => signOutAction('me'),
    () => user().sessionId === undefined,
  );
  // Delayed answers may still be missing at this point, so the same check is made again after the
  // next member has looked around.
  expect(JSON.stringify(memory())).not.toMatch(former);

  await insist(({ signInByEmailAction }) => signInByEmailAction('hanako@pelorin.example', 'pelorin1'));
  await insist(({ getAllFavouriteStore }) => getAllFavouriteStore(), Boolean);
  await lookAround();
  await endChapter();
  await expectAgreement();
  expect(JSON.stringify(memory())).not.toMatch(former);
});
