/*
 * Checks that the use of a member card is booked once, even if an answer is lost, comes late or
 * arrives after another member has signed in. The cards are fetched before each test. The tests
 * then use a card by button or by code and look at the answer, the news, the marked plans or the
 * uses stored on the platform.
 */
import { signOutAction } from '#/action/signIn/signOut';
import { subscriptionState } from '#/core/events/subscriptionState';
import { serverNow } from '#/core/serverClock';
import { beginOfUse, withUse } from '#/store/selectors/cardUses';
import { store } from '#/store/store';
import { bookingContract, bookingPlatform, readNews, putInFront } from '#tests/unit/bookings';
import { holdAnswer, readingTime, signIn } from '#tests/unit/platform';

import { bookCardUse, bookCardUseByCode } from './cardUse';
import { fetchSubscriptions } from './subscriptionActions';

const platform = bookingPlatform();
const SALAD = 'product-pass-salad';
const refetch = () => store.dispatch(fetchSubscriptions());
beforeEach(refetch);

/**
 * Passes the card as it looks after the use, which is what `bookCardUse` expects. The card is read
 * from the state on each call, so a refetch between two presses counts.
 */
function use(storeId?: string, productId = SALAD) {
  const [card] = store.getState().subscription.listSubscription;
  return store.dispatch(bookCardUse(withUse(card!, productId, serverNow()), productId, storeId));
}
const fail = (fault: object) => platform.control('next', { path: '/server/api/transactions/create', ...fault });

interface PlatformData {
  members: { [id: string]: { accounts: { [id: string]: { contracts: { [id: string]: { uses: object } } } } } };
}

/**
 * Counts the uses of the salad over all members, accounts and contracts, so that a use booked
 * twice or on another account shows too.
 */
async function booked(): Promise<number> {
  const { members } = await platform.control<PlatformData>('data');
  const contracts = Object.values(members).flatMap(({ accounts }) =>
    Object.values(accounts).flatMap((account) => Object.values(account.contracts)),
  );
  return contracts.flatMap(({ uses }) => (uses as { [id: string]: number[] })[SALAD] ?? []).length;
}

bookingContract(platform, 'transactions/create', use, booked);

test('who has left the page before the answer hears that the card was used', async () => {
  putInFront('card');
  const answer = use();
  putInFront('home');
  await answer;
  expect(await readNews()).toEqual(['booked: ランチ定期券']);
});

test('after a lost answer the next press repeats the same use, at any store, even if the card shows it', async () => {
  // The platform still books the use and only its answer is lost, as the count of 1 below shows.
  await fail({ drop: true, times: 4 });
  expect(await use('store-001')).toMatchObject({ kind: 'unknown' });
  await refetch();
  await readingTime();
  // The store differs, but account, card and product form the same key. The press therefore
  // settles the open use instead of booking a second one.
  expect(await use('store-002')).toMatchObject({ error: { message: 'booking_in_news' } });
  expect(await booked()).toBe(1);
  expect(await readNews()).toEqual(['booked: ランチ定期券']);
  // Nothing is open any more, so this press is a use of its own and the count rises to 2.
  expect(await use()).toMatchObject({ kind: 'done' });
  expect(await booked()).toBe(2);
});

test('cards that were asked for before a use, and come after it, show the use', async () => {
  const cards = holdAnswer('/shopping/account/');
  const late = refetch();
  await cards.isThere;
  expect(await use()).toMatchObject({ kind: 'done' });
  cards.letGo();
  await late;
  expect(beginOfUse(store.getState().subscription.listSubscription[0], SALAD)).toBeGreaterThan(0);
});

test('a plan is marked after its use by code', async () => {
  const [card] = store.getState().subscription.listSubscription;
  expect(await store.dispatch(bookCardUseByCode(card!, 'PLRSHOP001'))).toMatchObject({ kind: 'done' });
  // A use by code carries the card's product id as planId, which is marked once the use is booked.
  // A use by button has no planId and marks nothing.
  expect(subscriptionState.getProductUsed()).toEqual(['product-pass-lunch']);
});

test('the plan of the next member is not marked if the answer comes late', async () => {
  const [card] = store.getState().subscription.listSubscription;
  const { isThere, letGo } = holdAnswer('/transactions/create');
  const answer = store.dispatch(bookCardUseByCode(card!, 'PLRSHOP001'));
  // The member may change only once the booking is under way. Otherwise the sign-out could come
  // before the request.
  await isThere;
  await store.dispatch(signOutAction('me'));
  await signIn('taro');
  letGo();
  expect(await answer).toMatchObject({ kind: 'done' });
  // The booking itself is done, but the member now signed in has no entry for its account, so the
  // marking is skipped.
  expect(subscriptionState.getProductUsed()).toEqual([]);
});

test('while the use of one product is open, another product of the card is a use of its own', async () => {
  await fail({ drop: 'request', times: 4 });
  expect(await use()).toMatchObject({ kind: 'unknown' });
  await readingTime();
  // The product id is part of the booking's key, so the open use of the salad is neither repeated
  // nor in the way.
  expect(await use(undefined, 'product-pass-lunch')).toMatchObject({ kind: 'done' });
});
