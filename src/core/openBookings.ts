import { keyValueStore } from '#/platform/keyValueStore';

import { getLogger } from './log/AppLogger';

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
    try {
      const list: unknown = JSON.parse((await keyValueStore.getItem(storageKey)) ?? '[]');
      return Array.isArray(list) ? (list.filter(isOpenBooking) as Booking[]) : [];
    } catch {
      return [];
    }
  }

  let held: Promise<Booking[]> | undefined;
  const all = (): Promise<Booking[]> => (held ??= load());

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

  return {
    all,
    find: async (key: string) => (await all()).find((open) => open.key === key),
    put: (open: Booking) => change((list) => [...list.filter(({ key }) => key !== open.key), open]),
    /** Stays if it has been asked for once more since. */
    remove: ({ requestId, sentAt }: Pick<Booking, 'requestId' | 'sentAt'>) =>
      change((list) => list.filter((open) => open.requestId !== requestId || open.sentAt !== sentAt)),
  };
}
