import { type Member, type StartApp, tell, type Told } from '#tests/unit/bookingMember';
import { byChance, type Choose, withTroubles, World } from '#tests/unit/world';

import { kindOf } from '../failure';
import { createBookings, type Outcome } from './bookings';

let mockWorld: World;
jest.mock('#/platform/keyValueStore', () => ({
  keyValueStore: {
    getItem: (key: string) => mockWorld.disk.getItem(key),
    setItem: (key: string, value: string) => mockWorld.disk.setItem(key, value),
  },
}));
jest.mock('../utils/waiting', () => ({ sleep: (time: number) => mockWorld.sleep(time) }));
jest.mock('../serverClock', () => ({
  CLOCK_ERROR: 2000,
  certainServerNow: () => mockWorld.phone.run.clock.certainServerNow(),
}));
jest.mock('../log/AppLogger', () => ({ getLogger: () => ({ warn: () => undefined, error: () => undefined }) }));

function newClock() {
  let clock!: World['phone']['run']['clock'];
  jest.isolateModules(() => {
    clock = jest.requireActual('../serverClock');
  });
  return clock;
}

beforeEach(() => {
  jest.spyOn(Date, 'now').mockImplementation(() => mockWorld.now + mockWorld.phone.error);
  jest.spyOn(performance, 'now').mockImplementation(() => mockWorld.now);
});
afterEach(() => jest.restoreAllMocks());

const words: { [kind in Outcome<unknown>['kind']]: Told } = {
  done: 'used',
  settled: 'settled',
  refused: 'not used',
  unknown: 'unknown',
};

const what = { accountId: 'me' };
const texts = { found: 'today', stuck: 'today', lost: 'today', refused: 'today' } as const;

const allSince = (times: readonly number[], since: number) => times.filter((at) => at >= since);

/** Uses of a coupon that can be used again and again. */
const uses: StartApp = ({ send, hear, beginAnew, world }: Member) => {
  const bookings = createBookings<undefined>();
  const kind = bookings.of<{ accountId: string }>({
    name: 'use',
    key: ['accountId'],
    texts,
    find: async (_access, { since }) => allSince(await world.list(), since),
  });
  const look = () => bookings.settle(undefined, [what.accountId]);
  bookings.doubts.add(() => void look());
  bookings.news.add(({ kind: told, bookedAt, note }) => {
    if (told === 'refused') return hear('not used');
    if (told !== 'stuck') return hear(told, bookedAt);
    // The member thinks about it.
    void world.sleep(5000).then(async () => {
      await bookings.forget(note);
      beginAnew();
    });
  });
  return { press: async (isThere) => words[(await kind.book(what, send, isThere)).kind], look };
};

/** Payments on a page of the platform's, which says how it went or is cut off. */
const payments: StartApp = ({ send, hear, world }) => {
  const bookings = createBookings<undefined>();
  const kind = bookings.of<{ accountId: string }>({
    name: 'payment',
    key: ['accountId'],
    texts: { found: 'today' },
    before: () => world.list(),
    find: async (_access, { since }) => allSince(await world.list(), since),
  });
  const look = () => bookings.settle(undefined, [what.accountId]);
  bookings.doubts.add(() => void look());
  bookings.news.add(({ kind: told, bookedAt }) => hear(told as Told, bookedAt));
  const pay = async (): Promise<Told> => {
    const visit = await kind.visit(undefined, what);
    if (visit.kind === 'booked') return 'settled';
    if (visit.kind !== 'free') return 'unknown';
    if (world.choose(2)) {
      await kind.leave(what, 'unseen');
      return 'unknown';
    }
    try {
      await send(crypto.randomUUID());
    } catch (error) {
      const isTold = kindOf(error) === 'refused';
      await kind.leave(what, isTold ? 'told' : 'untold');
      return isTold ? 'not used' : 'unknown';
    }
    await kind.leave(what, 'told');
    return 'used';
  };
  let page: Promise<Told> | undefined;
  return {
    press: () =>
      (page ??= pay().finally(() => {
        page = undefined;
      })),
    look,
  };
};

interface Ending {
  faults: readonly string[];
  story: readonly string[];
}

/** Tells stories, and answers how the first few ended that ended badly. */
function stories(start: StartApp, isAlone: boolean) {
  const bad: Ending[] = [];
  const one = async (choose: Choose, steps: number) => {
    mockWorld = new World(choose, newClock);
    const faults = await tell(mockWorld, start, steps, isAlone);
    if (faults.length && bad.length < 3) bad.push({ faults, story: mockWorld.story });
  };
  /** All short ones with up to so many troubles more. */
  const all = async (more: number, troubles: readonly [number, number][] = []) => {
    const choose = withTroubles(new Map(troubles));
    await one(choose, 3);
    for (let moment = (troubles.at(-1)?.[0] ?? -1) + 1; more > 0 && moment < choose.asked.length; moment++) {
      for (let way = 1; way < choose.asked[moment]!; way++) await all(more - 1, [...troubles, [moment, way]]);
    }
  };
  return { bad, one, all };
}

const { TROUBLES = 2, STORIES = 1000 } = process.env;

test.each([
  ['books', uses, false],
  ['pays on a page', payments, true],
])(
  'whatever happens on the way, who %s gets it once, and hears the truth',
  async (_name, start, isAlone) => {
    const { bad, one, all } = stories(start, isAlone);
    await all(Number(TROUBLES));
    for (let seed = 1; seed <= Number(STORIES); seed++) await one(byChance(seed), 6);
    expect(bad).toEqual([]);
  },
  1e9,
);
