import { freshPlatform, moments as mockMoments } from '#tests/unit/platform';

import { give, openAmount } from './giving';

// Pauses pass at once; the clock knows of them.
jest.mock('#/core/utils/waiting', () => ({
  ...jest.requireActual<object>('#/core/utils/waiting'),
  sleep: (milliseconds: number) => Promise.resolve(mockMoments(milliseconds)),
}));

const platform = freshPlatform('hanako');
const PATH = '/server/api/rewards/create';
const way = { accountId: 'account-hanako', targetAccountId: 'account-taro', rewardCurrencyId: 'currency-point' };

interface PlatformData {
  members: { [id: string]: { accounts: { [id: string]: { id: string; history: { transactionType?: string }[] } } } };
}

/** How many gifts the friend has. */
async function received(): Promise<number> {
  const { members } = await platform.control<PlatformData>('data');
  const accounts = Object.values(members).flatMap((member) => Object.values(member.accounts));
  const { history = [] } = accounts.find(({ id }) => id === way.targetAccountId) ?? {};
  return history.filter(({ transactionType }) => transactionType === 'RECEIVE').length;
}

test.each<[string, object | undefined, boolean, number]>([
  ['no fault', undefined, true, 1],
  ['the answer is lost', { drop: true }, true, 1],
  ['the request is lost', { drop: 'request' }, true, 1],
  ['the platform fails at its work', { status: 500, body: { status: 500 } }, true, 1],
  ['refused', { status: 400, body: { status: 20, errorMsg: 'LIMIT' } }, false, 0],
])('%s: the giver learns what has become of the gift', async (_case, fault, hasArrived, gifts) => {
  const before = await received();
  if (fault) await platform.control('next', { path: PATH, ...fault });
  expect(await give({ ...way, amount: 10 })).toBe(hasArrived);
  expect(openAmount(way)).toBeUndefined();
  expect((await received()) - before).toBe(gifts);
});

test('a gift that is never answered is held, and asking again books no second one', async () => {
  const before = await received();
  await platform.control('next', { path: PATH, drop: true, times: 4 });
  expect(await give({ ...way, amount: 20 })).toBe(false);
  expect(openAmount(way)).toBe(20);
  expect(openAmount({ ...way, targetAccountId: 'staff-1' })).toBeUndefined();
  expect(await give({ ...way, amount: 20 })).toBe(true);
  expect(openAmount(way)).toBeUndefined();
  expect((await received()) - before).toBe(1);
});
