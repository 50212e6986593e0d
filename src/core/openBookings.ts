import { keyValueStore } from '#/platform/keyValueStore';

import type { Answer } from './askUntilKnown';
import { getLogger } from './log/AppLogger';
import { readPatiently } from './utils/readPatiently';

/** Something that was asked for and whose outcome is not known yet. */
export interface OpenBooking {
  /** Tells what was asked for. */
  key: string;
  requestId: string;
  /** The last time. */
  sentAt: number;
}

const isOpenBooking = (value: unknown): value is OpenBooking => {
  const { key, requestId } = (value ?? {}) as Partial<OpenBooking>;
  return typeof key === 'string' && typeof requestId === 'string';
};

/** The open bookings of one kind, kept over restarts. */
export function openBookings<Booking extends OpenBooking>(storageKey: string) {
  async function load(): Promise<Booking[]> {
    const text = await readPatiently(() => keyValueStore.getItem(storageKey));
    try {
      const list: unknown = JSON.parse(text ?? '[]');
      return Array.isArray(list) ? (list.filter(isOpenBooking) as Booking[]) : [];
    } catch {
      getLogger().error('A list of open bookings is damaged:', storageKey);
      return [];
    }
  }

  let held: Promise<Booking[]> | undefined;
  /** Fails when the phone does not let them be read: whoever took that for none would book something twice. */
  function all(): Promise<Booking[]> {
    held ??= load().catch((error: unknown) => {
      held = undefined;
      throw error;
    });
    return held;
  }

  /** One change after the other, or two at once would lose one. A full storage keeps nobody from booking. */
  function change(edit: (list: Booking[]) => Booking[]): Promise<unknown> {
    held = all().then(async (before) => {
      const after = edit(before);
      await keyValueStore
        .setItem(storageKey, JSON.stringify(after))
        .catch((error: unknown) => getLogger().warn(`${storageKey} could not be noted`, error));
      return after;
    });
    return held;
  }

  const find = async (key: string) => (await all()).find((open) => open.key === key);

  return {
    all,
    find,
    /** Goes on with what is known of an earlier try. While that cannot be read, nothing is booked. */
    book: <Result>(key: string, ask: (known: Booking | undefined) => Promise<Answer<Result>>) =>
      find(key).then(ask, (error: unknown): Answer<Result> => ({ kind: 'refused', error })),
    put: (open: Booking) => change((list) => [...list.filter(({ key }) => key !== open.key), open]),
    /** Stays if it has been asked for once more since. */
    remove: ({ requestId, sentAt }: Pick<Booking, 'requestId' | 'sentAt'>) =>
      change((list) => list.filter((open) => open.requestId !== requestId || open.sentAt !== sentAt)),
  };
}
