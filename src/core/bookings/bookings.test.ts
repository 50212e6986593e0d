/*
 * Plays a member, a phone and a platform in simulated time, and checks that the bookings code
 * books each wish once and reports its outcome truthfully. `uses` and `payments` each start an app
 * on real bookings code; `attend` adds the looking and the popups. `stories` builds a new `World`
 * per story and collects what `tell` finds wrong. The mocks for disk, time and sleep read the
 * shared `mockWorld`, so it has to be set before bookings code runs, and stories run strictly one
 * after the other.
 */
import {
  type App,
  LONGEST_CARD,
  type Member,
  type Said,
  type StartApp,
  tell,
  type Told,
} from '#tests/unit/bookingMember';
import { byChance, type Choose, withTroubles, World } from '#tests/unit/world';

import type { Answer } from '../askUntilKnown';
import { kindOf, nameOfError } from '../failure';
import { createBookings, type Texts } from './bookings';

/**
 * Jest lifts the `jest.mock` calls above the imports, and lets their factories use outer variables
 * only if the name starts with `mock`. They read it inside functions, so each call meets the
 * current world.
 */
let mockWorld: World;
const mockClock = () => mockWorld.phone.run.clock;
jest.mock('#/platform/keyValueStore', () => ({
  keyValueStore: {
    getItem: (key: string) => mockWorld.disk.getItem(key),
    setItem: (key: string, value: string) => mockWorld.disk.setItem(key, value),
  },
}));
jest.mock('../utils/waiting', () => ({ sleep: (time: number) => mockWorld.sleep(time) }));
jest.mock('../serverClock', () => ({
  CLOCK_ERROR: 2000,
  certainServerNow: () => mockClock().certainServerNow(),
  serverNow: () => mockClock().serverNow(),
}));
jest.mock('../log/AppLogger', () => ({ getLogger: () => ({ warn: () => undefined, error: () => undefined }) }));

/**
 * Isolation gives each caller its own copy of the real module, so module state of one clock does
 * not carry over into the next. `requireActual` gets past the mock above.
 */
function newClock() {
  let clock!: World['phone']['run']['clock'];
  jest.isolateModules(() => {
    clock = jest.requireActual('../serverClock');
  });
  return clock;
}

beforeEach(() => {
  // The wall clock can be wrong by `error`, while `performance.now` lags by `stood`. Tests set
  // `mockWorld` later than this hook, so both look it up per call.
  jest.spyOn(Date, 'now').mockImplementation(() => mockWorld.now + mockWorld.phone.error);
  jest.spyOn(performance, 'now').mockImplementation(() => mockWorld.now - mockWorld.phone.stood);
});
afterEach(() => jest.restoreAllMocks());

const what = { accountId: 'me', name: 'beer' };
const FIRST_PAUSE = 15_000;
const texts = {} as Texts;
/**
 * Any listed booking from `since` on counts. `since` lies a little before the first try: a try at
 * 10,500 gives 8,000, after taking off 2,000 and rounding down to whole seconds.
 */
const find = async (_access: undefined, { since }: { since: number }) =>
  (await mockWorld.list()).some((time) => time >= since);

/** Looks and shows the news, one popup after the other, as the app does. */
function attend({ changes, look, news, read }: ReturnType<typeof createBookings<undefined>>, member: Member) {
  const { world } = member;
  let shown: Promise<void> = Promise.resolve();
  const tellNews = async (): Promise<void> => {
    // A popup waits for its turn, and sometimes until the member has closed a card.
    await world.sleep([1000, LONGEST_CARD][world.choose(2)]!);
    const next = await news([what.accountId]);
    if (!next) return;
    const isRepeating = await member.read(next.note.state as Told, next.note.since, next.again !== undefined);
    // Reading comes before repeating: as long as the note is still `booked`, a new press would
    // only lead back to the same news.
    await read(next);
    if (isRepeating) void next.again?.();
    // Ends once `news` has nothing more to tell, since a note that was read is no longer news.
    await tellNews();
  };
  // Number of the latest round of looks. A newer round makes older ones stop after their pause, so
  // that they do not pile up.
  let turn = 0;
  const lookOn = async (pause = FIRST_PAUSE): Promise<void> => {
    const own = ++turn;
    const isOpen = await look([what.accountId]);
    // Chained but not awaited: popups keep their order, and a card that stays open does not delay
    // the next look.
    shown = shown.then(tellNews);
    if (!isOpen) return;
    await world.sleep(pause);
    // The pauses double: 15 s, 30 s, 60 s and so on, until nothing is open or a change starts
    // again at 15 s.
    if (own === turn) await lookOn(2 * pause);
  };
  changes.add(() => void lookOn());
  return () => void lookOn();
}

function wordsOf(answer: Answer<unknown>): Said {
  if (answer.kind === 'done') return 'booked';
  if (answer.kind === 'unknown') return 'unknown';
  return nameOfError(answer.error) === 'booking_in_news' ? 'nothing' : 'refused';
}

/** Uses of a coupon that can be used again and again. */
const uses: StartApp = (member) => {
  const { world, send } = member;
  // Presses and the list of booked notes start empty here. Only the notes on disk outlast a
  // restart.
  const bookings = createBookings(undefined, () => world.ask());
  const kind = bookings.of<typeof what>({
    name: 'use',
    key: ['accountId'],
    texts,
    find,
  });
  const look = attend(bookings, member);
  return { press: async (isThere) => wordsOf(await kind.book(what, send, isThere)), look };
};

/** Payments on a web page of the platform. The page either tells the outcome, or the connection is cut off. */
const payments: StartApp = (member) => {
  const { send, world } = member;
  const bookings = createBookings(undefined, () => world.ask());
  const kind = bookings.of<typeof what>({
    name: 'payment',
    key: ['accountId'],
    texts,
    find,
  });
  const look = attend(bookings, member);
  const pay = async (isThere: () => boolean): Promise<Said> => {
    const visit = await kind.visit(what);
    // An earlier payment turned out to have arrived. It is read and its note closed, and this
    // press pays nothing.
    if (visit.kind === 'booked') {
      await member.read('booked', visit.note.since, false);
      await bookings.read(visit);
      return 'nothing';
    }
    if (visit.kind !== 'free') return 'unknown';
    if (world.choose(2)) {
      // The member has only looked.
      await kind.leave(what, false);
      return 'unsent';
    }
    // Turns the note from `ready` to `open`. Not awaited, as the payment does not wait for the app
    // to store it.
    void kind.pay(what);
    const said = await send(crypto.randomUUID()).then(
      () => 'booked' as const,
      (error) => (kindOf(error) === 'refused' ? 'refused' : 'unknown'),
    );
    // An outcome that arrives after the member has gone does not count as told, so the note stays
    // and the news must tell it.
    const isTold = said !== 'unknown' && isThere();
    // The page itself tells the member, before the app knows.
    void (isTold ? undefined : kind.pay(what));
    // Closes the note if the member was told. Otherwise it stays `open`, and the change starts a
    // new round of looks.
    void kind.leave(what, isTold);
    return said;
  };
  let page: ReturnType<App['press']> | undefined;
  return {
    // Further presses share the running payment until the page has closed.
    press: (isThere) =>
      (page ??= pay(isThere).finally(() => {
        // The page needs a moment to close.
        void world.sleep(1000).then(() => (page = undefined));
      })),
    look,
  };
};

interface Ending {
  faults: readonly string[];
  story: readonly string[];
}

/** Runs stories. `bad` collects the first few that ended badly. */
function stories(start: StartApp, member: Parameters<typeof tell>[3]) {
  const bad: Ending[] = [];
  const one = async (choose: Choose, steps: number) => {
    // Set before `tell`, because the mocks act on whichever world is current.
    mockWorld = new World(choose, newClock);
    const faults = await tell(mockWorld, start, steps, member);
    if (faults.length && bad.length < 3) bad.push({ faults, story: mockWorld.story });
  };
  /** Runs all short stories with up to `more` additional troubles. */
  const all = async (more: number, troubles: readonly [number, number][] = []) => {
    const choose = withTroubles(new Map(troubles));
    // Has to run first: it fills `choose.asked` with the number of ways at each moment, which the
    // loops below go through.
    await one(choose, 3);
    // Starts behind the last trouble, so each combination comes up once. After `[[4, 1]]` it goes
    // on at moment 5, and without troubles at 0.
    for (let moment = (troubles.at(-1)?.[0] ?? -1) + 1; more > 0 && moment < choose.asked.length; moment++) {
      // Way 0 is the run just made. A moment with three ways adds runs for 1 and 2.
      for (let way = 1; way < choose.asked[moment]!; way++) await all(more - 1, [...troubles, [moment, way]]);
    }
  };
  return { bad, one, all };
}

test('after an outage, who presses again hears first that the last one was booked', async () => {
  const world = (mockWorld = new World(() => 0, newClock));
  const bookings = createBookings(undefined, () => world.ask());
  const kind = bookings.of<typeof what>({ name: 'use', key: ['accountId'], texts, find });
  const press = async () => {
    const answer = kind.book(what, world.request.bind(world), () => true);
    // The answer may need retries that sleep in simulated time, so time moves on before it is
    // awaited.
    await world.pass(60_000);
    return wordsOf(await answer);
  };
  const read = async () => {
    const news = await bookings.news([what.accountId]);
    if (news) void bookings.read(news);
    await world.pass(1000);
    return news?.note.state;
  };
  const before = world.booked.length;
  world.isFailing = true;
  // The first press leaves the note `open`. The second repeats its id, meets errors again and
  // makes it `stuck`; reading that makes it `doubted`.
  expect([await press(), await press(), await read()]).toEqual(['unknown', 'nothing', 'stuck']);
  world.isFailing = false;
  // The lists now show the doubted booking, so this press leads to its news instead of booking
  // another.
  expect([await press(), await read()]).toEqual(['nothing', 'booked']);
  expect(world.booked.length - before).toBe(1);
  // With that news read, the same press is a new wish.
  expect(await press()).toBe('booked');
});

test('a kind with the name of another one, and a request without its id, are reported', () => {
  mockWorld = new World(() => 0, newClock);
  const { of } = createBookings(undefined, () => mockWorld.ask());
  const kind = of<typeof what>({ name: 'use', key: ['accountId'], texts });
  expect(() => of({ name: 'use', key: [], texts })).toThrow('"use"');
  // `book` throws at once instead of rejecting, because a function without parameters cannot pass
  // the id on.
  expect(() => kind.book(what, () => mockWorld.request('any'))).toThrow('id');
});

const { TROUBLES = 2, STORIES = 1000 } = process.env;

test.each([
  ['books', uses, {}],
  ['pays on a page', payments, { hasOnePhone: true, isPage: true }],
])(
  'whatever happens on the way, who %s gets each wish once, and hears the truth',
  async (_name, start, member) => {
    const { bad, one, all } = stories(start, member);
    // First the short stories of three steps with up to `TROUBLES` deviations, then longer ones of
    // six steps by chance.
    await all(Number(TROUBLES));
    for (let seed = 1; seed <= Number(STORIES); seed++) await one(byChance(seed), 6);
    // Compared as a whole, so that a failure prints the faults together with their stories.
    expect(bad).toEqual([]);
  },
  1e9,
);
