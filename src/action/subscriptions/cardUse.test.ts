import { subscriptionState } from '#/core/events/subscriptionState';
import { serverNow } from '#/core/serverClock';
import { beginOfUse, withUse } from '#/store/selectors/cardUses';
import { store } from '#/store/store';
import { freshPlatform, moments as mockMoments, readingTime } from '#tests/unit/platform';
import { readNews } from '#tests/unit/readNews';
import { showPage } from '#tests/unit/showPage';

import { bookCardUse, bookCardUseByCode } from './cardUse';
import { fetchSubscriptions } from './subscriptionActions';

// Pauses end at once, but the clock moves on by their length.
jest.mock('#/core/utils/waiting', () => ({
  ...jest.requireActual<object>('#/core/utils/waiting'),
  sleep: (milliseconds: number) => Promise.resolve(mockMoments(milliseconds)),
}));

const platform = freshPlatform('hanako');
const SALAD = 'product-pass-salad';
const refetch = () => store.dispatch(fetchSubscriptions());
beforeEach(refetch);

function use(storeId?: string, productId = SALAD) {
  const [card] = store.getState().subscription.listSubscription;
  return store.dispatch(bookCardUse(withUse(card!, productId, serverNow()), productId, storeId));
}
const fail = (fault: object) => platform.control('next', { path: '/server/api/transactions/create', ...fault });

interface PlatformData {
  members: { [id: string]: { accounts: { [id: string]: { contracts: { [id: string]: { uses: object } } } } } };
}

async function booked(): Promise<number> {
  const { members } = await platform.control<PlatformData>('data');
  const contracts = Object.values(members).flatMap(({ accounts }) =>
    Object.values(accounts).flatMap((account) => Object.values(account.contracts)),
  );
  return contracts.flatMap(({ uses }) => (uses as { [id: string]: number[] })[SALAD] ?? []).length;
}

test.each<[string, object | undefined, string, number]>([
  ['no fault', undefined, 'done', 1],
  ['the answer is lost', { drop: true }, 'done', 1],
  ['the platform fails at its work', { status: 500, body: { status: 500, errorMsg: 'BROKEN' } }, 'done', 1],
  ['the platform says no', { status: 400, body: { status: 1, errorMsg: 'any' } }, 'refused', 0],
  ['no answer, ever', { drop: true, times: 99 }, 'unknown', 1],
])('%s: the member learns what the platform has booked', async (_case, fault, kind, times) => {
  if (fault) await fail(fault);
  expect(await use()).toMatchObject({ kind });
  expect(await booked()).toBe(times);
});

test('who has left the page before the answer hears that the card was used', async () => {
  showPage('card');
  const answer = use();
  showPage('home');
  await answer;
  expect(await readNews()).toEqual(['booked: ランチ定期券']);
});

test('after a lost answer the next press repeats the same use, at any store, even if the card shows it', async () => {
  await fail({ drop: true, times: 4 });
  expect(await use('store-001')).toMatchObject({ kind: 'unknown' });
  await refetch();
  await readingTime();
  expect(await use('store-002')).toMatchObject({ error: { message: 'booking_in_news' } });
  expect(await booked()).toBe(1);
  expect(await readNews()).toEqual(['booked: ランチ定期券']);
  expect(await use()).toMatchObject({ kind: 'done' });
  expect(await booked()).toBe(2);
});

test('cards that were asked for before a use, and come after it, show the use', async () => {
  await platform.control('next', { path: '/server/api/shopping/account/', delay: 1000 });
  const late = refetch();
  expect(await use()).toMatchObject({ kind: 'done' });
  await late;
  expect(beginOfUse(store.getState().subscription.listSubscription[0], SALAD)).toBeGreaterThan(0);
});

test('a plan is marked after its use by code', async () => {
  const [card] = store.getState().subscription.listSubscription;
  expect(await store.dispatch(bookCardUseByCode(card!, 'PLRSHOP001'))).toMatchObject({ kind: 'done' });
  expect(subscriptionState.getProductUsed()).toEqual(['product-pass-lunch']);
});

test('while the use of one product is open, another product of the card is a use of its own', async () => {
  await fail({ drop: 'request', times: 4 });
  expect(await use()).toMatchObject({ kind: 'unknown' });
  await readingTime();
  expect(await use(undefined, 'product-pass-lunch')).toMatchObject({ kind: 'done' });
});
