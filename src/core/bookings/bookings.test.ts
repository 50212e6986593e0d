import { Member, type StartApp, tell, type Told } from '#tests/unit/bookingMember';
import { byChance, type Choose, MINUTE, withTroubles, World } from '#tests/unit/world';

import { kindOf } from '../failure';
import { createBookings, type News, type Outcome } from './bookings';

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

const toldAs = (kind: News['kind']): Told => (kind === 'refused' ? 'not used' : kind);

/** Looks, and shows the news: one popup after the other, as the app does. */
function attend(
  { news, doubts, settle, nextNews, hear }: ReturnType<typeof createBookings<undefined>>,
  member: Member,
) {
  let shown: Promise<void> = Promise.resolve();
  const show = async (): Promise<void> => {
    await member.hasTime();
    const next = await nextNews([what.accountId]);
    if (!next) return;
    await hear(next, await member.read(toldAs(next.kind), next.bookedAt, next.mayBeginAnew));
    await show();
  };
  const tellNews = () => {
    shown = shown.then(show);
  };
  const look = () => settle(undefined, [what.accountId]).then(tellNews);
  doubts.add(() => void look());
  news.add(({ kind }) => {
    member.learned(toldAs(kind));
    tellNews();
  });
  return look;
}

/** Uses of a coupon that can be used again and again. */
const uses: StartApp = (member) => {
  const bookings = createBookings<undefined>();
  const kind = bookings.of<{ accountId: string }>({
    name: 'use',
    key: ['accountId'],
    texts,
    find: (_access, { since }) => member.find(since),
  });
  const look = attend(bookings, member);
  return { press: async (isThere) => words[(await kind.book(what, member.send, isThere)).kind], look };
};

/** Payments on a web page of the platform. The page either tells the outcome, or the connection is cut off. */
const payments: StartApp = (member) => {
  const { send, world } = member;
  const bookings = createBookings<undefined>();
  const kind = bookings.of<{ accountId: string }>({
    name: 'payment',
    key: ['accountId'],
    texts: { found: 'today' },
    before: () => world.list(),
    find: (_access, { since }) => member.find(since),
  });
  const look = attend(bookings, member);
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

/** Runs stories. `bad` collects the first few that ended badly. */
function stories(start: StartApp, isAlone: boolean) {
  const bad: Ending[] = [];
  const one = async (choose: Choose, steps: number) => {
    mockWorld = new World(choose, newClock);
    const faults = await tell(mockWorld, start, steps, isAlone);
    if (faults.length && bad.length < 3) bad.push({ faults, story: mockWorld.story });
  };
  /** Runs all short stories with up to `more` additional troubles. */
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

test('who is stuck may begin anew after an hour, though the lists can never be read', async () => {
  mockWorld = new World(() => 0, newClock);
  mockWorld.isFailing = true;
  const member = new Member(mockWorld, uses);
  const isStuck = () => mockWorld.story.some((line) => line.endsWith('learned stuck'));
  for (let presses = 0; presses < 2; presses++) {
    member.press();
    await mockWorld.pass(MINUTE);
  }
  const lookFor = async (minutes: number) => {
    for (let minute = 0; minute < minutes; minute++) {
      member.look();
      await mockWorld.pass(MINUTE);
    }
    return isStuck();
  };
  expect([await lookFor(50), await lookFor(15)]).toEqual([false, true]);
});
