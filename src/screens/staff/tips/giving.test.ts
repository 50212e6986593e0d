import { freshPlatform, moments as mockMoments, signIn } from '#tests/unit/platform';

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
  expect(await openAmount(way)).toBeUndefined();
  expect((await received()) - before).toBe(gifts);
});

test('a gift that is never answered is held over a restart, and asking again books no second one', async () => {
  const before = await received();
  await platform.control('next', { path: PATH, drop: true, times: 4 });
  expect(await give({ ...way, amount: 20 })).toBe(false);
  expect(await openAmount({ ...way, targetAccountId: 'staff-1' })).toBeUndefined();
  // It writes itself into the window, which takes it only once.
  const expo = jest.requireActual<object>('expo');
  await jest.isolateModulesAsync(async () => {
    jest.doMock('expo', () => expo);
    const restarted = jest.requireActual<typeof import('./giving')>('./giving');
    expect(await restarted.openAmount(way)).toBe(20);
  });

  // By then nothing else knows of the request.
  mockMoments(40 * 60_000);
  expect(await give({ ...way, amount: 30 })).toBe(false);
  expect(await give({ ...way, amount: 20 })).toBe(true);
  expect(await openAmount(way)).toBeUndefined();
  expect((await received()) - before).toBe(1);

  // On another day it is another gift.
  mockMoments();
  await platform.control('next', { path: PATH, drop: true, times: 4 });
  expect(await give({ ...way, amount: 20 })).toBe(false);
  mockMoments(25 * 60 * 60_000);
  await signIn('hanako');
  expect(await give({ ...way, amount: 30 })).toBe(true);
  expect((await received()) - before).toBe(3);
});
