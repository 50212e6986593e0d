import { keyValueStore } from '#/platform/keyValueStore';

import { Failure } from '../failure';
import { getLogger } from '../log/AppLogger';
import { readPatiently } from '../utils/readPatiently';
import type { State } from './states';

/** What a member wants to book. */
export interface Booked {
  accountId: string;
  /** For the member, such as a coupon's title. */
  name: string;
  /** While a wish is open, a press for another amount is turned down. */
  amount?: number;
}

/** The last wish for one thing. */
export interface Note<What extends Booked = Booked> {
  kind: string;
  /** The same for two presses that mean the same thing. */
  key: string;
  what: What;
  state: State;
  /** The platform books only one of all requests with this id. Empty for payment pages, which book by themselves. */
  requestId: string;
  /** The platform's time before the first try. */
  since: number;
  /** The platform's time before the last try, or when the member left the payment page. */
  tried: number;
  /** What `before` of the kind returned before the first try. */
  before?: unknown;
}

const storageKey = 'Bookings';

const isNote = (value: unknown): value is Note => {
  const { kind, key, requestId, state, what } = (value ?? {}) as Partial<Note>;
  return [kind, key, requestId, state, what?.accountId].every((text) => typeof text === 'string');
};

async function load(): Promise<readonly Note[]> {
  const text = await readPatiently(() => keyValueStore.getItem(storageKey));
  try {
    const list = JSON.parse(text ?? '[]') as unknown[];
    const notes = list.filter(isNote);
    if (notes.length < list.length) getLogger().error('Damaged bookings were left out:', list.length - notes.length);
    return notes;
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
  const all = async () => (list ??= await load());
  const write = (notes: readonly Note[]) => keyValueStore.setItem(storageKey, JSON.stringify(notes));

  return {
    /** Throws if storage is unreadable: treating that as "no open booking" would book twice. */
    all: () => inTurn(all),

    /** Replaces the note with the same key. Throws if it cannot be stored, and then nothing may be sent. */
    put: (note: Note) =>
      inTurn(async () => {
        const next = [...(await all()).filter(({ key }) => key !== note.key), note];
        await write(next).catch((cause: unknown) => {
          throw new Failure('unreachable', 'booking_not_noted', { cause });
        });
        list = next;
      }),

    /** Never throws. If storing fails, the old note stays on disk. That only costs one more question to the platform. */
    change: (key: string, change: (note: Note) => Note) =>
      inTurn(async () => {
        list = (await all())
          .map((note) => (note.key === key ? change(note) : note))
          .filter(({ state }) => state !== 'over');
        await write(list);
      }).catch((error: unknown) => getLogger().warn('A booking stays noted as it was', error)),
  };
}
