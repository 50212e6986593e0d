import { crypto } from '#/platform/crypto';
import { lifecycle } from '#/platform/lifecycle';
import type { LocaleKey } from '#/resource/locales/locales';

import { patiently } from '../api/patiently';
import { type Answer, askUntilKnown } from '../askUntilKnown';
import { isUnprotectedPress } from '../doubleTouch';
import { createListeners } from '../events/listeners';
import { Failure, reasonOf } from '../failure';
import { getLogger } from '../log/AppLogger';
import { NavigationService } from '../navigation/NavigationService';
import { CLOCK_ERROR, certainServerNow } from '../serverClock';
import { sleep } from '../utils/waiting';
import { type Booked, createNotes, type Note } from './notes';
import { after, type Event, isNews, type Outcome } from './states';

const MINUTE = 60_000;
/** The platform forgets an id after 12 hours, and would book it again. So the app stops sending it earlier. */
const ID_LIFE = 11 * 60 * MINUTE;
/** A request can still be booked, and appear in the platform's lists, this long after the phone gave up on it. */
const BOOKED_WITHIN = 60 * MINUTE;
/** A press this soon after an answer gets that answer: the member has not seen it yet. */
const GLANCE = 1000;
/** After this long, a member who waits for an answer is told that the platform is slow. */
const LONG_WAIT = 10_000;
/** No member waits longer than this for the platform's lists, which often know what a lost answer has said. */
const SHORT_LOOK = 3000;

/** One kind of booking, such as the use of a coupon. `Access` is what it needs to ask the platform. */
export interface Kind<What extends Booked, Access> {
  /** Stored with the notes, so never rename it. */
  name: string;
  /** The fields that identify a booking. Two presses with the same key are one wish until its outcome has been told. */
  key: readonly (keyof What)[];
  /** A snapshot from before a payment, for a `find` that compares. */
  before?(access: Access, what: What): Promise<unknown>;
  /**
   * Whether the platform's lists show such a booking that is not older than `since`. Undefined if they cannot tell. It may
   * be one of the member's other phone: that is accepted. `earlier`: how many equal ones this phone has booked in the same
   * minute before. Lists without seconds show them too.
   */
  find?(access: Access, note: Note<What>, earlier: number): Promise<boolean | undefined>;
  /** Called when it is known to be booked, perhaps at an earlier try. `isListed`: the platform's lists have shown it. */
  onBooked?(note: Note<What>, isListed: boolean): void;
  /** Whether the member could book the same once more. True if absent. */
  mayRepeat?(what: What): boolean;
  /** News tell of each booking, for members to show at the till. Otherwise its page does. */
  isShownAtTill?: boolean;
  texts: Texts;
}

/**
 * What news say: how it went, the question whether to do it once more, and its button. `advice` follows a booking. Where
 * nobody knows the outcome, name what shows it to the member.
 */
export type Texts = { [text in Outcome | 'question' | 'again']: LocaleKey } & { advice?: LocaleKey };

/** An outcome that the member has not read yet. */
export interface News {
  note: Note;
  texts: Texts;
  /** The member has pressed once more since, and nothing was booked for that press. This books it. */
  again?: () => Promise<Answer<unknown>>;
}

/** Whether a payment page may load. */
export type Visit =
  /** The last payment may still arrive. The member decides. */
  | { kind: 'free' | 'unsure' }
  /** The last payment went through. The member has to read it first. */
  | ({ kind: 'booked' } & News)
  /** The platform cannot be asked now. */
  | { kind: 'refused'; error: unknown };

/** The last press for one thing. */
interface Press {
  answer: Promise<Answer<unknown>>;
  /** Infinity while it waits for the answer. */
  answeredAt: number;
  amount?: number;
  /** Whether the member still sees the page that shows the answer. */
  isThere: () => boolean;
  again?: News['again'];
}

/** What a press has led to. */
interface Sent<Result> {
  answer: Answer<Result>;
  /** Set if there is something left to find out or to tell. */
  left?: Note;
  /** The press was about an earlier wish, and nothing more was booked for it. */
  isRepeat?: boolean;
}

/** Point histories have no seconds. */
export const startOfMinute = (time: number): number => Math.floor(time / MINUTE) * MINUTE;

/** The times of a first try. Lists only have whole seconds. */
const firstTry = (now: number) => ({ since: Math.floor((now - CLOCK_ERROR) / 1000) * 1000, tried: now });

/** `booking_in_news` has no text: news tell the member how it went, so the page says nothing. */
const refused = (reason: 'booking_open' | 'booking_in_news', cause?: unknown): Answer<never> => ({
  kind: 'refused',
  error: new Failure('unreachable', reason, { cause }),
});
/** The press only leads to the news about an earlier one. */
const inNews = (left: Note): Sent<never> => ({ answer: refused('booking_in_news'), left, isRepeat: true });

/** Whether the platform has answered at all. If not, another id would not get further. */
const isAnswer = (error: unknown): boolean => error instanceof Failure && error.httpStatus !== undefined;

/**
 * Everything that costs money or points is booked here: each wish once or not at all, and the member learns which.
 * `states.ts` tells what follows from what. `access` is what the kinds need to ask the platform, and `hearTime` is any
 * request: each answer tells the platform's time.
 */
export function createBookings<Access>(access: Access, hearTime: () => Promise<unknown>) {
  const notes = createNotes();
  const kinds = new Map<string, Kind<Booked, Access>>();
  const presses = new Map<string, Press>();
  /** All that was booked since the app has started. */
  const booked: Note[] = [];
  /** The payment pages that are open. */
  const pages = new Set<string>();
  /** Called when an outcome is not known, or not read yet. */
  const changes = createListeners<[Note]>();
  /** Called when a member has waited on the page for `LONG_WAIT`. */
  const waits = createListeners<[]>();

  const noteOf = async (key: string) => (await notes.all()).find((note) => note.key === key);
  /** The member is still paying, or will get the answer in a moment. */
  const isBusy = (key: string): boolean => pages.has(key) || presses.get(key)?.answeredAt === Infinity;

  async function certainNow(): Promise<number> {
    // A refusal tells the time, too. It says nothing about the booking.
    if (certainServerNow() === undefined) await hearTime().catch(() => undefined);
    const now = certainServerNow();
    if (now === undefined) throw new Failure('unreachable', 'error_network_request_failed');
    return now;
  }

  /** Stores what has happened to a note, unless something else has happened to it since. */
  async function follow<What extends Booked>(note: Note<What>, event: Event): Promise<Note<What>> {
    const next = { ...note, state: after(note.state, event) ?? note.state };
    const isSame = ({ state, tried }: Note) => state === note.state && tried === note.tried;
    await notes.change(note.key, (current) => (isSame(current) ? next : current));
    if (next.state === 'booked') {
      booked.push(next);
      try {
        kinds.get(next.kind)?.onBooked?.(next, event === 'listed');
      } catch (error) {
        // The platform has booked all the same, and the member must hear so.
        getLogger().error('What follows from a booking has failed', reasonOf(error));
      }
    }
    return next;
  }

  /** Whether the platform's lists show a booking. Undefined: they could not be fetched, or cannot tell. */
  async function isListed(note: Note): Promise<boolean | undefined> {
    const isEarlier = ({ key, what, since }: Note) =>
      key === note.key && what.amount === note.what.amount && since + CLOCK_ERROR >= startOfMinute(note.since);
    const find = kinds.get(note.kind)?.find;
    return find?.(access, note, booked.filter(isEarlier).length).catch(() => undefined);
  }

  /** What follows from a look at the platform's lists. `error`: why a second press has not told the outcome either. */
  function eventOf({ requestId, tried }: Note, isListed: boolean | undefined, error?: unknown): Event | undefined {
    if (isListed) return 'listed';
    // Fetching has updated the platform's time. An empty list proves nothing at first: lists lag.
    const isMissing = isListed === false && (certainServerNow() ?? 0) - tried > BOOKED_WITHIN;
    // Most members who leave a payment page have not paid, and know it.
    if (isMissing) return requestId === '' ? 'read' : 'unlisted';
    return error !== undefined && (isListed === false || isAnswer(error)) ? 'fail' : undefined;
  }

  /** Looks for a booking while the member waits. Undefined if that tells nothing new. */
  async function lookNow(note: Note, error?: unknown): Promise<Note | undefined> {
    const event = eventOf(note, await Promise.race([isListed(note), sleep(SHORT_LOOK).then(() => undefined)]), error);
    return event && after(note.state, event) ? follow(note, event) : undefined;
  }

  async function send<Result>(
    wish: Pick<Note, 'kind' | 'key' | 'what'>,
    ask: (requestId: string) => Promise<Result>,
    isSeen: () => boolean,
  ): Promise<Sent<Result>> {
    let isRepeat = false;
    let note: Note;
    try {
      let last = await noteOf(wish.key);
      if (last?.state === 'doubted') last = (await lookNow(last)) ?? last;
      if (last && !after(last.state, 'press')) return inNews(last);
      isRepeat = last?.state === 'open';
      const now = await certainNow();
      if (last && isRepeat) {
        if (now - last.since > ID_LIFE) return inNews(await follow(last, 'late'));
        if (last.what.amount !== wish.what.amount) return { answer: refused('booking_open'), left: last };
        note = { ...last, tried: now };
      } else note = { ...wish, state: 'open', requestId: crypto.randomUUID(), ...firstTry(now) };
      await notes.put(note);
    } catch (error) {
      return { answer: { kind: isRepeat ? 'unknown' : 'refused', error } };
    }
    let attempts = 0;
    const answer = await askUntilKnown(async () => {
      // The phone may have slept since the last try, perhaps for days.
      const now = await certainNow();
      if (now - note.since > ID_LIFE) throw new Failure('unexpected', 'booking_unknown');
      if (now - note.tried > MINUTE) await notes.put((note = { ...note, tried: now }));
      const request = () => ask(note.requestId);
      // The last wish may have been answered just now. The pauses before retries are long enough.
      return attempts++ === 0 ? patiently(request, () => true) : request();
    }, isRepeat);
    if (answer.kind === 'unknown') {
      const known = await lookNow(note, isRepeat ? answer.error : undefined);
      // The lists know the outcome, so the page does not say that it is unknown.
      return known ? { ...inNews(known), isRepeat } : { answer, left: note, isRepeat };
    }
    // Stored before the member is told. If the app ends in between, it tells them after its restart.
    const known = await follow(note, answer.kind === 'done' ? 'yes' : 'no');
    if (isRepeat && answer.kind === 'done') return inNews(known);
    if (isSeen() && !(answer.kind === 'done' && kinds.get(note.kind)?.isShownAtTill)) {
      void follow(known, 'read');
      return { answer };
    }
    return { answer: answer.kind === 'done' ? answer : refused('booking_in_news', answer.error), left: known };
  }

  return {
    changes,
    waits,

    /** Registers a kind of booking and returns its functions. */
    of<What extends Booked>(kind: Kind<What, Access>) {
      // Two kinds with one name would read each other's notes.
      if (kinds.has(kind.name)) throw new Error(`Two kinds of bookings are called "${kind.name}"`);
      kinds.set(kind.name, kind as unknown as Kind<Booked, Access>);
      const keyOf = (what: What): string => JSON.stringify([kind.name, ...kind.key.map((field) => what[field] ?? '')]);

      /**
       * Books. Never rejects. Every request that `ask` sends must carry the id. "refused" means that nothing was booked for
       * this press, or that news tell of it: the answer was lost, but not the booking, or the member has left the page by
       * then. By default, that is the page in front at the time of the call.
       */
      function book<Result>(
        what: What,
        ask: (requestId: string) => Promise<Result>,
        isThere = NavigationService.watchPage(),
      ): Promise<Answer<Result>> {
        // Without the id, a retry after a lost answer would book twice. Lint finds a parameter that is not used.
        if (ask.length === 0) throw new Error(`A booking of the kind "${kind.name}" does not send its id`);
        if (isUnprotectedPress()) console.error(`A control that books "${kind.name}" is not \`isFinal\``);
        const key = keyOf(what);
        const running = presses.get(key);
        // The clock may have been set since.
        const isNow = running && (isBusy(key) || Math.abs(Date.now() - running.answeredAt) < GLANCE);
        if (isNow && running.amount === what.amount) {
          const { isThere: isFirstThere } = running;
          running.isThere = () => isFirstThere() || isThere();
          return running.answer as Promise<Answer<Result>>;
        }
        const isSeen = () => press.isThere() && lifecycle.phase() === 'active';
        const answer = send({ kind: kind.name, key, what }, ask, isSeen).then((sent) => {
          // If news tell the outcome, the next press does not get this answer.
          press.answeredAt = sent.left && isNews(sent.left.state) ? -Infinity : Date.now();
          if (sent.isRepeat) {
            press.again = () => {
              // Otherwise, `book` would return the last answer.
              press.answeredAt = -Infinity;
              return book(what, ask, () => false);
            };
          }
          if (sent.left) changes.tell(sent.left);
          return sent.answer;
        });
        const press: Press = { answer, answeredAt: Infinity, amount: what.amount, isThere };
        presses.set(key, press);
        void sleep(LONG_WAIT).then(() => {
          if (press.answeredAt === Infinity && isSeen()) waits.tell();
        });
        return answer;
      }

      return {
        book,

        /** The last booking with the same `fields`, as long as its outcome is unknown. */
        async open(what: What, fields = kind.key): Promise<What | undefined> {
          const all = (await notes.all().catch(() => undefined)) as readonly Note<What>[] | undefined;
          const isSame = (other: What) => fields.every((field) => other[field] === what[field]);
          return all?.find((note) => note.kind === kind.name && note.state === 'open' && isSame(note.what))?.what;
        },

        /**
         * Call it before each load of a page on which the member pays. `isSure`: they have been warned that the last payment
         * may still arrive. Never throws.
         */
        async visit(what: What, isSure = false): Promise<Visit> {
          const key = keyOf(what);
          try {
            let last = (await noteOf(key)) as Note<What> | undefined;
            if (last && after(last.state, 'listed') && (await kind.find?.(access, last, 0))) {
              last = await follow(last, 'listed');
            }
            if (last?.state === 'booked') return { kind: 'booked', note: last, texts: kind.texts };
            const before = await kind.before?.(access, what);
            const now = await certainNow();
            const isInDoubt = last?.state === 'open' && now - last.tried < BOOKED_WITHIN;
            if (isInDoubt && !isSure) return { kind: 'unsure' };
            if (!isInDoubt) {
              await notes.put({ kind: kind.name, key, what, state: 'ready', requestId: '', before, ...firstTry(now) });
            }
            pages.add(key);
            return { kind: 'free' };
          } catch (error) {
            return { kind: 'refused', error };
          }
        },

        /** Call it when the page may have sent a payment, and again when the member has left such a page. */
        async pay(what: What): Promise<void> {
          const key = keyOf(what);
          await notes.change(key, (note) => ({ ...note, state: after(note.state, 'send') ?? note.state }));
          const tried = await certainNow().catch(() => undefined);
          await notes.change(key, (note) => (tried && note.state === 'open' ? { ...note, tried } : note));
        },

        /** Call it when the member is back from the page. `isTold`: they know from the page how it went. */
        async leave(what: What, isTold: boolean): Promise<void> {
          const key = keyOf(what);
          pages.delete(key);
          await notes.change(key, (note) => (isTold || note.state === 'ready' ? { ...note, state: 'over' } : note));
          const left = await noteOf(key).catch(() => undefined);
          if (left) changes.tell(left);
        },
      };
    },

    /** Looks up the unknown outcomes of these accounts. Returns whether some may still be unknown. Never throws. */
    async look(accountIds: readonly string[]): Promise<boolean> {
      // If the phone's storage cannot be read at the moment, there may be some.
      const known = await notes.all().catch(() => undefined);
      const open = known?.filter(({ state, what }) => after(state, 'listed') && accountIds.includes(what.accountId));
      for (const note of open ?? []) {
        if (isBusy(note.key)) continue;
        const event = eventOf(note, await isListed(note));
        if (isBusy(note.key) || !event || !after(note.state, event)) continue;
        const next = await follow(note, event);
        if ((await noteOf(note.key)) === next) changes.tell(next);
      }
      return open?.length !== 0;
    },

    /** The next news for these accounts. It stays the same until `read` is called, even after a restart. Never throws. */
    async news(accountIds: readonly string[]): Promise<News | undefined> {
      const known = await notes.all().catch(() => undefined);
      const note = known?.find(
        ({ kind, state, what, key }) =>
          kinds.has(kind) && isNews(state) && accountIds.includes(what.accountId) && !isBusy(key),
      );
      const kind = note && kinds.get(note.kind);
      if (!kind) return undefined;
      const isPossible = kind.mayRepeat?.(note.what) ?? true;
      return { note, texts: kind.texts, again: isPossible ? presses.get(note.key)?.again : undefined };
    },

    /** The member has read the news. */
    read: ({ note }: News) => follow(note, 'read'),
  };
}
