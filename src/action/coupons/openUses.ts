import { getLogger } from '#/core/log/AppLogger';
import { keyValueStore } from '#/platform/keyValueStore';

/** A use that was asked for and whose outcome is not known yet. */
export interface OpenUse {
  /** Tells what was asked for. */
  key: string;
  requestId: string;
  couponId: string;
  accountId: string;
  sentAt: number;
  /** The coupon's last use before this one; empty for none. */
  lastUse: string;
}

const storageKey = 'OpenCouponUses';

const isOpenUse = (value: unknown): value is OpenUse => {
  const { key, requestId } = (value ?? {}) as Partial<OpenUse>;
  return typeof key === 'string' && typeof requestId === 'string';
};

async function read(): Promise<OpenUse[]> {
  try {
    const list: unknown = JSON.parse((await keyValueStore.getItem(storageKey)) ?? '[]');
    return Array.isArray(list) ? list.filter(isOpenUse) : [];
  } catch {
    return [];
  }
}

let last: Promise<unknown> = Promise.resolve();

/** One change after the other, or two coupons used at once would lose one. A full storage keeps nobody from a coupon. */
function change(edit: (list: OpenUse[]) => OpenUse[]): Promise<unknown> {
  last = last
    .then(async () => keyValueStore.setItem(storageKey, JSON.stringify(edit(await read()))))
    .catch((error: unknown) => getLogger().warn('An open use of a coupon could not be noted', error));
  return last;
}

const without = (key: string) => (list: OpenUse[]) => list.filter((open) => open.key !== key);

/** Kept over restarts. */
export const openUses = {
  all: read,
  find: async (key: string) => (await read()).find((open) => open.key === key),
  put: (open: OpenUse) => change((list) => [...without(open.key)(list), open]),
  remove: (key: string) => change(without(key)),
};
