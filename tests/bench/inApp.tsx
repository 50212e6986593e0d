/** Measures the app's own work inside a page. Each entry has a call of the app, and the simplest way to do the same. */

import { ApiService } from '#/core/api/ApiService';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { PlatformStore } from '#/core/api/types/store';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';
import { parseToStoreModel } from '#/database/storeParser';
import { StoreService } from '#/database/StoreService';
import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import { UserRefreshAccountAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { edition } from '#edition';

type Work = () => unknown;
interface Comparison {
  /**
   * Both run many times over the same data, so one run must not change what the next has to do.
   */
  ours: Work;
  floor: Work;
  /** Asynchronous work spends its time elsewhere, so this measures a single call instead of a batch. */
  single?: boolean;
}

const texts = ['ポイント2倍デーのお知らせ', 'お誕生日おめでとうございます', '新メニュー「柚子冷麺」', '営業時間の変更'];
const claims: CouponClaimEntry[] = Array.from({ length: 2000 }, (_, index) => ({
  accountId: 'account',
  coupon: {
    id: `coupon-${index}`,
    title: texts[index % 4],
    storeIds: ['a', 'b', 'c'],
    redeemSettings: { productId: 'p' },
  },
  claimable: {
    claimId: `claim-${index}`,
    claimDate: '2027-01-01T10:00:00',
    expirationDate: '2027-03-01T23:59:59',
    redeemRequirementsSatisfied: true,
  },
}));
const messages = Array.from({ length: 5000 }, (_, index) => ({
  id: `message-${index}`,
  subject: `${texts[index % 4]} ${index}`,
  searchContent: texts.join('。').repeat(6),
  firstLineContent: texts[(index + 1) % 4]!,
  fromName: 'Pelorin',
  receivedTime: index,
}));
const platformStores: PlatformStore[] = Array.from({ length: 3000 }, (_, index) => ({
  id: `store-${index}`,
  namePublic: `ペロリン ${index}号店`,
  address: '東京都渋谷区道玄坂1-2-3',
  mapX: '35.65',
  mapY: '139.70',
  retailerId: 'retailer',
}));

/**
 * Everything that the comparisons use is set up first: the stored state, the resources, the
 * configuration and the service, then the data. Coupons and messages are saved here, so the
 * entries that read them find them whichever is measured first.
 */
async function prepare(): Promise<{ [name: string]: Comparison }> {
  await persistor.ready;
  R.load(edition.resources);
  // An edition needs an environment called dev. Without one, the next line throws and no
  // comparison is available.
  const environment = edition.config.envs.find(({ name }) => name === 'dev')!;
  ConfigLoader.load({ envs: [environment], active: environment.name }, false);
  ApiService.init(environment);
  LocalDatabase.write(() => messages.forEach((message) => LocalDatabase.save('Message', message)));
  Database.saveCoupons([{ accountId: 'account', coupons: claims }]);
  const retailer = { id: 'retailer' };
  const stores = platformStores.map((one) => parseToStoreModel(one, retailer as never));
  // Stored once before measuring, so that the later updates with these same objects have nothing
  // new to bring.
  await StoreService.updates(stores);

  const session = { isDataRegistered: true, accounts: [], person: { id: 'person' }, lastCheckedInStore: undefined };
  let call = 0;
  return {
    'One guarded call, against a bare fetch to the same address': {
      single: true,
      // The number rises with each call, so no two guarded calls ask for the same rules.
      ours: () => ApiService.fetchValidationCurrenciesRules(`${call++}`),
      // Reading the reply as JSON adds the transfer of the body and its parsing to the time, not
      // just the wait for the headers.
      floor: () =>
        fetch(`${environment.BASE_URL}/api/rewardCurrencies/${call}/rules`, { method: 'POST' }).then((reply) =>
          reply.json(),
        ),
    },
    'Saving 2,000 claims, against a structured copy of the list': {
      ours: () => Database.saveCoupons([{ accountId: 'account', coupons: claims }]),
      floor: () => structuredClone(claims),
    },
    'Reading 2,000 claims, against a structured copy of the list': {
      ours: () => Database.getCoupons('account'),
      floor: () => structuredClone(claims),
    },
    'Searching 5,000 messages, against a lower-cased includes': {
      ours: () => Database.searchMessage('冷麺 12').length,
      // The phrase occurs in none of the texts, because a closing bracket follows 冷麺 in them. So
      // the floor has to look through all four fields of all 5,000 messages, without stopping
      // early.
      floor: () =>
        messages.filter((one) =>
          [one.subject, one.searchContent, one.firstLineContent, one.fromName].some((text) =>
            text.toLowerCase().includes('冷麺 12'),
          ),
        ).length,
    },
    'Synchronising 3,000 unchanged stores, against a structured copy of them': {
      ours: () => StoreService.updates(stores),
      floor: () => structuredClone(stores),
    },
    'A dispatch that no slice handles, against a call of fifteen empty functions': {
      ours: () => store.dispatch({ type: 'GO_BACKGROUND' }),
      // The fifteen functions hand the state on unchanged. Creating them is part of the measured
      // time.
      floor: () =>
        Array.from({ length: 15 }, () => (state: unknown) => state).reduce(
          (state, slice) => slice(state),
          {} as unknown,
        ),
    },
    'A session refresh that changes nothing, against a structured copy of the reply': {
      // The same session is sent each time. The first dispatch may still change the state, but the
      // later ones repeat its values, and the median hides a single outlier.
      ours: () => store.dispatch(UserRefreshAccountAction.of(session as never)),
      floor: () => structuredClone(session),
    },
  };
}

declare global {
  interface Window {
    /** Resolves with the names of all measurements. */
    prepare: () => Promise<string[]>;
    /** The median time of each in milliseconds. They run alternately. */
    measure: (name: string) => Promise<{ ours: number; floor: number }>;
  }
}

/**
 * Sorts the given array in place, which is harmless for the lists made in window.measure. Of 15
 * values it takes the eighth; of an even number it would take the upper of the middle two.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;

/** The clock of a page is not precise, so a batch runs long enough to be measured. */
async function time(work: Work, single?: boolean): Promise<number> {
  let calls = 0;
  const start = performance.now();
  // Runs at least once, then until 20 ms have passed. Work of 3 ms stops after 7 calls at 21 ms,
  // which gives 21 / 7 = 3. Synchronous work is awaited too, so both sides of a comparison bear
  // the same small cost.
  do {
    await work();
    calls++;
  } while (!single && performance.now() - start < 20);
  return (performance.now() - start) / calls;
}

let comparisons: { [name: string]: Comparison };
// Has to resolve before window.measure is called, which otherwise finds no comparisons and
// rejects, as it does for an unknown name.
window.prepare = async () => Object.keys((comparisons = await prepare()));
window.measure = async (name) => {
  const { ours, floor, single } = comparisons[name]!;
  const taken: { ours: number[]; floor: number[] } = { ours: [], floor: [] };
  // Taking turns spreads a slow spell of the machine over both sides. With batches of at least 20
  // ms, 15 rounds take at least 600 ms for each comparison.
  for (let round = 0; round < 15; round++) {
    taken.ours.push(await time(ours, single));
    taken.floor.push(await time(floor, single));
  }
  return { ours: median(taken.ours), floor: median(taken.floor) };
};
// The page stays empty, so no drawing of components competes with the measured work.
mountRoot('Bench', () => null);
