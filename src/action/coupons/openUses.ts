import { getLogger } from '#/core/log/AppLogger';
import { keyValueStore } from '#/platform/keyValueStore';

/** A use that was asked for and whose outcome is not known yet. */
export interface OpenUse {
  /** Tells the coupon. */
  key: string;
  requestId: string;
  couponId: string;
  accountId: string;
  /** The last time. */
  sentAt: number;
  /** The coupon's last use before this one; empty for none. */
  lastUse: string;
}

const storageKey = 'OpenCouponUses';

const isOpenUse = (value: unknown): value is OpenUse => {
  const { key, requestId } = (value ?? {}) as Partial<OpenUse>;
  return typeof key === 'string' && typeof requestId === 'string';
};

async function load(): Promise<OpenUse[]> {
  try {
    const list: unknown = JSON.parse((await keyValueStore.getItem(storageKey)) ?? '[]');
    return Array.isArray(list) ? list.filter(isOpenUse) : [];
  } catch {
    return [];
  }
}

let held: Promise<OpenUse[]> | undefined;

const all = (): Promise<OpenUse[]> => (held ??= load());

/** One change after the other, or two coupons used at once would lose one. A full storage keeps nobody from a coupon. */
function change(edit: (list: OpenUse[]) => OpenUse[]): Promise<unknown> {
  held = all().then(async (before) => {
    const after = edit(before);
    await keyValueStore
      .setItem(storageKey, JSON.stringify(after))
      .catch((error: unknown) => getLogger().warn('An open use of a coupon could not be noted', error));
    return after;
  });
  return held;
}

/** Kept over restarts. */
export const openUses = {
  all,
  find: async (key: string) => (await all()).find((open) => open.key === key),
  put: (open: OpenUse) => change((list) => [...list.filter(({ key }) => key !== open.key), open]),
  /** Stays if it has been asked for once more since. */
  remove: ({ requestId, sentAt }: OpenUse) =>
    change((list) => list.filter((open) => open.requestId !== requestId || open.sentAt !== sentAt)),
};
