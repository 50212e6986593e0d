import { keyValueStore } from '#/platform/keyValueStore';

import { Failure } from '../failure';
import { getLogger } from '../log/AppLogger';
import { readPatiently } from '../utils/readPatiently';

/** Every booking belongs to an account. */
export interface Booked {
  accountId: string;
}

/** What a member must hear wherever they are in the app. */
export type NewsKind =
  /** The lists show it. Until now its outcome was unknown. */
  | 'found'
  /** The platform answers but does not give the outcome, and its lists do not show it. Only the member can begin anew. */
  | 'stuck'
  /** Given up: the outcome will never be known. */
  | 'lost'
  /** Nothing was booked, and the member had left the page. */
  | 'refused';

/** A booking that was sent. It is kept until the member knows its outcome. */
export interface Note<What extends Booked = Booked> {
  kind: string;
  /** The same for two presses that mean the same booking. */
  key: string;
  what: What;
  /** The platform books only one of all requests with this id. Empty for payment pages, which book by themselves. */
  requestId: string;
  /** The platform's time before the first try. Missing if the phone did not know it for certain. */
  since?: number;
  /** What `before` of the kind returned before the first try. */
  before?: unknown;
  /** Set if the platform answered the last try with an error that gives no outcome: the platform's time of that answer. */
  stuckAt?: number;
  /** The platform's time of the first look at its lists since the last try. */
  lookedAt?: number;
  /** The times that the lists showed. */
  bookedAt?: readonly number[];
  /** News that the member has not read yet. */
  news?: NewsKind;
}

const storageKey = 'Bookings';

const isNote = (value: unknown): value is Note => {
  const { kind, key, requestId, what } = (value ?? {}) as Partial<Note>;
  return [kind, key, requestId, what?.accountId].every((text) => typeof text === 'string');
};

async function load(): Promise<readonly Note[]> {
  const text = await readPatiently(() => keyValueStore.getItem(storageKey));
  try {
    const list: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(list) ? list.filter(isNote) : [];
  } catch {
    getLogger().error('The list of bookings is damaged');
    return [];
  }
}

/** The notes of all kinds of bookings. They survive restarts. */
export function createNotes() {
  let list: readonly Note[] | undefined;
  /** Changes run one after the other, or one would overwrite the other. */
  let turn: Promise<unknown> = Promise.resolve();
  function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = turn.then(work);
    turn = result.catch(() => undefined);
    return result;
  }
  const write = (notes: readonly Note[]) => keyValueStore.setItem(storageKey, JSON.stringify(notes));

  return {
    /** Throws if storage is unreadable: treating that as "no open booking" would book twice. */
    all: () => inTurn(async () => (list ??= await load())),

    /** Replaces the note with the same key. Throws if it cannot be stored, and then nothing may be sent. */
    put: (note: Note) =>
      inTurn(async () => {
        const next = [...(list ??= await load()).filter(({ key }) => key !== note.key), note];
        await write(next).catch((cause: unknown) => {
          throw new Failure('unreachable', 'booking_not_noted', { cause });
        });
        list = next;
      }),

    /**
     * Updates this exact note, or removes it without `news`. A newer note with the same key stays as it is. If storing
     * fails, the old note stays on disk. That only costs one more question to the platform.
     */
    change: (note: Note, news?: Note) =>
      inTurn(async () => {
        list = (list ??= await load()).flatMap((other) => (other === note ? (news ?? []) : other));
        await write(list);
      }).catch((error: unknown) => getLogger().warn('A booking stays noted as it was', error)),
  };
}
