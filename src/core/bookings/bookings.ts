import { crypto } from '#/platform/crypto';
import type { LocaleKey } from '#/resource/locales/locales';

import { type Answer, askUntilKnown } from '../askUntilKnown';
import { createListeners } from '../events/listeners';
import { Failure } from '../failure';
import { CLOCK_ERROR, certainServerNow } from '../serverClock';
import { sleep } from '../utils/waiting';
import { type Booked, createNotes, type NewsKind, type Note } from './notes';

const HOUR = 60 * 60_000;
/** A try can still be booked, and appear in the platform's lists, this long after the phone gave up on it. */
const LONGEST_WAY = HOUR;
/** An open booking ends this long after the first look at it. A later press means a new booking. */
const LIFE = 12 * HOUR;
/** The note outlives the answer by this long. If the app is closed before the member has read it, the note is still there. */
const READING_TIME = 3000;
/** A press this soon after an answer gets that answer: the member has not seen it yet. */
const GLANCE = 1000;
/** After this long, a member who waits for an answer is told that the platform is slow. */
const LONG_WAIT = 10_000;

export type Outcome<Result> =
  | Answer<Result>
  /** Booked once in all. It may have been an earlier try, with what was chosen then. */
  | { kind: 'settled'; result: Result };

type Seen<What extends Booked> = Note<What> & { since: number };
/** Lists only have whole seconds. Without a certain time of the first try, no entry can match it. */
const seen = <What extends Booked>(note: Note<What>): Seen<What> => ({
  ...note,
  since: note.since === undefined ? Infinity : Math.floor((note.since - CLOCK_ERROR) / 1000) * 1000,
});

/** One kind of booking, such as the use of a coupon. `Access` is what it needs to ask the platform. */
export interface Kind<What extends Booked, Access> {
  /** Stored with the notes, so never rename it. */
  name: string;
  /** The fields that identify a booking. Two presses with the same key are one booking; other fields may differ. */
  key: readonly (keyof What)[];
  /** Fields that must stay the same while a try is open, such as an amount. A press with another value is turned down. */
  fixed?: readonly (keyof What)[];
  /**
   * What the member reads; `found` gets the `time`. Only kinds whose page can be left before the answer need `refused`.
   * Payments on pages need `found` alone: most members who leave such a page have only looked at it.
   */
  texts: { found: LocaleKey } & { [kind in Exclude<NewsKind, 'found'>]?: LocaleKey };
  /** A snapshot from before the booking, for a `find` that compares. */
  before?(access: Access, what: What): Promise<unknown>;
  /**
   * Looks in the platform's lists for this booking, without booking anything. Returns the times since `since`, by the
   * platform's clock; there are several if another phone books the same. An empty answer proves nothing: lists lag.
   */
  find(access: Access, note: Seen<What>): Promise<readonly number[]>;
}

/** News about a booking that the member has not read yet. */
export interface News {
  kind: NewsKind;
  note: Note;
  text: LocaleKey;
  /** By the platform's time. */
  bookedAt: readonly number[];
  /** Another press would only repeat the last answer. */
  mayBeginAnew: boolean;
}

/** Whether a payment page may load. */
export type Visit =
  | { kind: 'free' }
  /** The payment of the last visit went through. */
  | { kind: 'booked'; bookedAt: readonly number[] }
  /** The last payment may still arrive. The member decides. */
  | { kind: 'unsure' }
  /** The platform cannot be asked now. */
  | { kind: 'refused'; error: unknown };

/** How a member comes back from a payment page. */
export type Return =
  /** The page has told how it went, or the member has cancelled there. */
  | 'told'
  /** The page had not loaded yet. */
  | 'unseen'
  /** The member may have paid. */
  | 'untold';

/** A press that waits for its answer, or has just got it. */
interface Running {
  answer: Promise<unknown>;
  hasAnswer: boolean;
  /** The fixed fields of what was asked for. */
  fixed: string;
  hearers: (() => boolean)[];
}

/** True if the next press is a new booking. The note is only kept until the member has read its news. */
const hasEnded = ({ news }: Note): boolean => news === 'lost' || news === 'refused';

const haveSameNews = (one: Note, other: Note): boolean => one.news === other.news && one.bookedAt === other.bookedAt;

/** Returns the open note after the lists have shown these times, or undefined if the note ends without news. */
function afterLook(note: Note, now: number, times: readonly number[]): Note | undefined {
  const { lookedAt, bookedAt = [], stuckAt, news } = note;
  // Lists lag, so this one may be older than the last.
  const shown = times.length > bookedAt.length ? times : bookedAt;
  const looked = { ...note, lookedAt: lookedAt ?? now, bookedAt: shown };
  if (lookedAt === undefined) {
    // The member has pressed again since then, so they are told again.
    if (shown.length > 0) return { ...looked, news: 'found' };
    return stuckAt === undefined ? looked : { ...looked, news: 'stuck' };
  }
  if (shown !== bookedAt) return { ...looked, news: 'found' };
  // An entry in the list does not end the booking earlier, because it may come from another phone.
  if (now - lookedAt < LIFE || news === 'found') return looked;
  return shown.length > 0 ? undefined : { ...looked, news: 'lost' };
}

/** The platform was reached, but failed. */
const hasAnswered = (error: unknown): boolean => error instanceof Failure && error.httpStatus !== undefined;

/**
 * Everything that costs money or points is booked here: once or not at all, and the member learns which.
 *
 * The platform books only one of all requests that share an id. So until it has answered, every further press for the
 * same thing reuses the id. Nothing is booked without a press.
 */
export function createBookings<Access>() {
  const notes = createNotes();
  const kinds = new Map<string, Kind<Booked, Access>>();
  const running = new Map<string, Running>();
  /** The pages that are open, and whether nothing was in doubt when they were opened. */
  const pages = new Map<string, boolean>();
  /** Notes whose answer the member is reading. The next press is a new booking. */
  const answered = new WeakSet<Note>();
  /** Called once for each piece of news. `nextNews` returns it until the member has read it. */
  const news = createListeners<[News]>();
  /** Called when a booking is left with an unknown outcome. */
  const doubts = createListeners<[]>();
  /** Called when a member has waited for `LONG_WAIT`. */
  const waits = createListeners<[]>();

  const keyOf = <What extends Booked>({ name, key }: Kind<What, Access>, what: What): string =>
    JSON.stringify([name, ...key.map((member) => what[member] ?? '')]);

  const unanswered = async (): Promise<readonly Note[]> => (await notes.all()).filter((note) => !answered.has(note));

  async function openNote(key: string): Promise<Note | undefined> {
    return (await unanswered()).find((note) => note.key === key && !hasEnded(note));
  }

  /** The member is still paying, or will get the answer in a moment. */
  const isBusy = ({ key }: Note): boolean => running.has(key) || pages.has(key);

  function newsOf(note: Note): News | undefined {
    const { news: kind, bookedAt = [], stuckAt } = note;
    const text = kind && kinds.get(note.kind)?.texts[kind];
    return text && { kind, note, text, bookedAt, mayBeginAnew: stuckAt !== undefined && !hasEnded(note) };
  }

  /** Stores the news before the member is told. If the app closes in between, it tells them after its restart. */
  async function update(note: Note, next?: Note): Promise<void> {
    const told = next && newsOf(next);
    await notes.change(note, next && hasEnded(next) && !told ? undefined : next);
    if (told && !haveSameNews(note, next)) news.tell(told);
  }

  function end(note: Note): void {
    answered.add(note);
    void sleep(READING_TIME).then(() => notes.change(note));
  }

  async function attempt<What extends Booked, Result>(
    kind: Kind<What, Access>,
    key: string,
    what: What,
    ask: (requestId: string) => Promise<Result>,
    isThere: () => boolean,
  ): Promise<Outcome<Result>> {
    const now = certainServerNow();
    let known: Note<What> | undefined;
    try {
      known = (await openNote(key)) as typeof known;
    } catch (error) {
      // An open booking may exist, so "nothing was booked" could be false.
      return { kind: 'unknown', error };
    }
    if (known && kind.fixed?.some((member) => known.what[member] !== what[member])) {
      return { kind: 'unknown', error: new Failure('unreachable', 'booking_open') };
    }
    const note: Note<What> = {
      kind: kind.name,
      key,
      what,
      requestId: known?.requestId ?? crypto.randomUUID(),
      since: known ? known.since : now,
      bookedAt: known?.bookedAt,
    };
    try {
      // Noted before it is sent, so that an app closed in the middle still knows the id.
      await (known ? notes.change(known, note) : notes.put(note));
    } catch (error) {
      return { kind: 'refused', error };
    }
    const isRepeat = known !== undefined;
    const answer = await askUntilKnown(() => ask(note.requestId), isRepeat);
    const isHeard = isThere();
    if (answer.kind === 'refused') {
      await (isHeard ? notes.change(note) : update(note, { ...note, news: 'refused' }));
      return answer;
    }
    // The lists may contain the booking anyway, so the member is told after the next look.
    if (answer.kind === 'unknown' && isRepeat && hasAnswered(answer.error)) {
      await notes.change(note, { ...note, stuckAt: certainServerNow() });
    }
    // If the member has left, the note stays open, and they are told once the lists show it.
    if (answer.kind === 'done' && isHeard) end(note);
    // A look finds nothing to settle while a second press still gets this answer.
    else void sleep(2 * GLANCE).then(() => doubts.tell());
    return answer.kind === 'done' && isRepeat ? { kind: 'settled', result: answer.result } : answer;
  }

  async function settleNote(access: Access, note: Note): Promise<void> {
    const kind = kinds.get(note.kind);
    if (!kind) return;
    const times = await kind.find(access, seen(note)).catch(() => undefined);
    // Fetching has updated the platform's time.
    const now = certainServerNow();
    const isSame = (await openNote(note.key)) === note;
    // The member may have pressed in the meantime.
    if (now === undefined || !isSame || isBusy(note)) return;
    // If the lists cannot be read for a long time, the member must still be able to begin anew.
    const isTooLong = note.lookedAt === undefined && now - (note.stuckAt ?? now) > LONGEST_WAY;
    if (times || isTooLong) await update(note, afterLook(note, now, times ?? []));
  }

  async function admit<What extends Booked>(
    access: Access,
    kind: Kind<What, Access>,
    key: string,
    what: What,
    isSure: boolean,
  ): Promise<Visit> {
    pages.delete(key);
    const known = (await openNote(key)) as Note<What> | undefined;
    if (!known) {
      const before = await kind.before?.(access, what);
      // Fetching has updated the platform's time.
      await notes.put({ kind: kind.name, key, what, requestId: '', since: certainServerNow(), before });
      pages.set(key, true);
      return { kind: 'free' };
    }
    const bookedAt = await kind.find(access, seen(known));
    if (bookedAt.length > 0) {
      end(known);
      return { kind: 'booked', bookedAt };
    }
    const now = certainServerNow();
    const lookedAt = known.lookedAt ?? now;
    const isOver = now !== undefined && lookedAt !== undefined && now - lookedAt > LONGEST_WAY;
    const isFree = isOver || isSure;
    await notes.change(known, { ...known, lookedAt: isFree ? undefined : lookedAt });
    if (isFree) pages.set(key, false);
    return { kind: isFree ? 'free' : 'unsure' };
  }

  /**
   * A second press during the request, or right after it, gets the same answer. The member sees the answer if the page of
   * one of these presses is still open. After the answer, a press for another amount is a new booking.
   */
  function join<Result extends { kind: string }>(
    key: string,
    work: (isHeard: () => boolean) => Promise<Result>,
    isThere = () => true,
    fixed = '',
  ): Promise<Result> {
    const current = running.get(key);
    if (current && (!current.hasAnswer || current.fixed === fixed)) {
      current.hearers.push(isThere);
      return current.answer as Promise<Result>;
    }
    const hearers = [isThere];
    const answer = work(() => hearers.some((isHearing) => isHearing()));
    const press: Running = { answer, hasAnswer: false, fixed, hearers };
    running.set(key, press);
    const isSlow = Promise.race([answer.then(() => false), sleep(LONG_WAIT).then(() => true)]);
    void isSlow.then((slow) => slow && waits.tell());
    void answer
      .then(({ kind }) => {
        press.hasAnswer = true;
        return kind === 'free' ? undefined : sleep(GLANCE);
      })
      .then(() => running.get(key) === press && running.delete(key));
    return answer;
  }

  return {
    news,
    doubts,
    waits,

    /** Registers a kind of booking and returns its functions. */
    of<What extends Booked>(kind: Kind<What, Access>) {
      kinds.set(kind.name, kind as unknown as Kind<Booked, Access>);
      return {
        /**
         * Books. Never throws. Every request that `ask` sends must carry the id. `isThere` returns whether the member still
         * sees the page that shows the outcome. If not, they get it as news.
         */
        book<Result>(
          what: What,
          ask: (requestId: string) => Promise<Result>,
          isThere?: () => boolean,
        ): Promise<Outcome<Result>> {
          const key = keyOf(kind, what);
          const fixed = JSON.stringify(kind.fixed?.map((member) => what[member]));
          return join(key, (isHeard) => attempt(kind, key, what, ask, isHeard), isThere, fixed);
        },

        /** The last booking, as long as its outcome is unknown. */
        open: async (what: What): Promise<What | undefined> =>
          (await openNote(keyOf(kind, what)).catch(() => undefined))?.what as What | undefined,

        /**
         * Call it before each load of a page on which the member books. It returns whether the page may load. `isSure`
         * means that the member has been warned: the last payment may still arrive. Never throws.
         */
        visit(access: Access, what: What, isSure = false): Promise<Visit> {
          const key = keyOf(kind, what);
          const ask = () =>
            admit(access, kind, key, what, isSure).catch((error: unknown): Visit => ({ kind: 'refused', error }));
          return isSure ? ask() : join(key, ask);
        },

        /** Call it when the member is back from the page. */
        async leave(what: What, how: Return): Promise<void> {
          const key = keyOf(kind, what);
          const isFirst = pages.get(key);
          pages.delete(key);
          const known = await openNote(key).catch(() => undefined);
          if (!known) return;
          if (how === 'told' || (how === 'unseen' && isFirst)) end(known);
          else doubts.tell();
        },
      };
    },

    /**
     * Looks up the outcome of the open bookings of these accounts, and tells the news. Returns whether some are still
     * open.
     */
    async settle(access: Access, accountIds: readonly string[]): Promise<boolean> {
      const open = async () =>
        (await unanswered()).filter((note) => !hasEnded(note) && accountIds.includes(note.what.accountId));
      try {
        for (const note of await open()) {
          if (!isBusy(note)) await settleNote(access, note).catch(() => undefined);
        }
        return (await open()).length > 0;
      } catch {
        // The phone's storage cannot be read at the moment.
        return true;
      }
    },

    /** The next news for these accounts. It stays the same until `hear` is called, even after a restart. Never throws. */
    async nextNews(accountIds: readonly string[]): Promise<News | undefined> {
      const known = await unanswered().catch(() => []);
      const own = known.filter(({ what }) => accountIds.includes(what.accountId));
      return own.map(newsOf).find((one) => one !== undefined);
    },

    /** The member has read the news. If they begin anew, they know that the last try may still be booked. */
    async hear({ note }: News, isBeginningAnew = false): Promise<void> {
      const known = (await unanswered()).find(({ key }) => key === note.key);
      // The lists may show the booking by now. Then the member is told that first.
      if (!known || !haveSameNews(known, note)) return;
      await notes.change(known, hasEnded(known) || isBeginningAnew ? undefined : { ...known, news: undefined });
    },
  };
}

/** True if something is booked, by this try or an earlier one. */
export const isBooked = <Result>(outcome: Outcome<Result>): outcome is Extract<Outcome<Result>, { result: Result }> =>
  outcome.kind === 'done' || outcome.kind === 'settled';
