/*
 * Checks availableFeatures one kind at a time: each row describes a store, a member and the app's
 * configuration, and the result must be a list with just that kind or an empty list. A row lists
 * only what differs from the defaults, which the test body merges in before the call.
 */
import type { PlatformStore } from '#/core/api/types/store';
import type { StoreButtonFeature } from '#/resource/enums';
import { R } from '#/resource/registry';

import { availableFeatures, type FeatureFacts } from './storeFeatures';

const takeoutUrl = 'https://takeout.example';
const deliveryUrl = 'https://delivery.example';
/**
 * Sets `systemSettings` as a whole, so spreading two of these into one store would keep only the
 * second setting.
 */
const inApp = (key: string) => ({ systemSettings: [{ key: `SHOPPING_STORE_ENABLE_${key}`, value: 'true' }] });

interface Case {
  kind: StoreButtonFeature;
  store?: Partial<PlatformStore>;
  member?: Partial<FeatureFacts>;
  constants?: Partial<typeof R.Constants>;
  hasTab?: boolean;
  shown: boolean;
}

test.each<Case>([
  { kind: 'phone', store: { phone: '' }, shown: false },
  { kind: 'reserve', shown: false },
  { kind: 'reserve', member: { bookingURL: 'https://booking.example' }, shown: true },
  { kind: 'take_out', store: { takeoutUrl }, shown: true },
  { kind: 'take_out', store: inApp('TAKEOUT'), member: { accountId: 'me' }, shown: false },
  {
    kind: 'take_out',
    store: inApp('TAKEOUT'),
    member: { accountId: 'me' },
    constants: { enableTakeOutByStore: true },
    shown: true,
  },
  {
    kind: 'take_out',
    store: { ...inApp('TAKEOUT'), takeoutUrl },
    constants: { useMultipleTakeout: true },
    shown: false,
  },
  { kind: 'take_out', store: { takeoutUrl }, constants: { useMultipleTakeout: true }, shown: true },
  { kind: 'delivery', store: { ...inApp('DELIVERY'), deliveryUrl }, shown: true },
  { kind: 'delivery', store: { ...inApp('DELIVERY'), deliveryUrl }, hasTab: true, shown: false },
  { kind: 'delivery', store: { ...inApp('DELIVERY'), receiving: true }, hasTab: true, shown: true },
  { kind: 'tip', shown: false },
  { kind: 'tip', member: { hasAccount: true }, shown: true },
  { kind: 'unknown' as never, shown: false },
])('%j', ({ kind, store, member, constants, hasTab, shown }) => {
  // R is loaded before the call because the checks read the constants and tabs when they run.
  // Without `hasTab`, spreading undefined adds nothing and HOME is the only tab.
  R.load({ Constants: constants, Enums: { TAB_POSITION: { HOME: 0, ...(hasTab && { DELIVERY: 1 }) } } });
  // The defaults describe a visitor and a store with nothing but an id. The row is spread last, so
  // its values win.
  const facts = { store: { id: 'a', ...store }, hasAccount: false, accountId: '', bookingURL: '', ...member };
  expect(availableFeatures([kind], facts)).toEqual(shown ? [kind] : []);
});
