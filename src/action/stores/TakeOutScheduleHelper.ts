import { Analytics } from '#/core/analytics/Analytics';
import type { PickUpSchedule, StoreShoppingSettings } from '#/core/api/types/shopping';
import type { PlatformStore } from '#/core/api/types/store';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { ShopParameters, WebPageParameters } from '#/core/navigation/routes';
import type { TakeoutSchedule } from '#/database/records/store';
import { R } from '#/resource/registry';
import { shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';

import { shopHeaders } from '../shopping/shopHeaders';

const TAKE_OUT = 'TAKE_OUT';

/** A navigation object that can open the ordering pages. */
export interface TakeoutNavigation {
  navigate(name: 'OnlineShoppingScreen' | 'TakeOut' | 'WebPage', parameters: ShopParameters | WebPageParameters): void;
}

interface TakeoutOptions extends Pick<ShopParameters, 'switchTab' | 'needPaddingTop' | 'barStyle'> {
  /** Opens the shop in this stack, with its bar. Without it, the shop fills the whole screen. */
  stackNavigation?: TakeoutNavigation;
  couponId?: string;
}

interface Ordered {
  lastOrderDate?: string;
}
interface TakeoutStatus {
  storeId: string;
  receiving?: boolean;
}

const timeOf = ({ lastOrderDate }: Ordered): number => Date.parse(lastOrderDate ?? '') || 0;

const scheduleOf = (schedules: readonly TakeoutSchedule[], shoppingType: string): PickUpSchedule[] | undefined =>
  schedules.find(({ type }) => type === shoppingType)?.data;

const takesOut = ({ enabledShoppingTypes }: StoreShoppingSettings, shoppingType: string): boolean =>
  enabledShoppingTypes?.some(
    ({ integrationKey, enabledFulfillmentTypes }) =>
      integrationKey === shoppingType && enabledFulfillmentTypes?.includes(TAKE_OUT),
  ) ?? false;

/** Which stores offer takeout, in which order they are listed, and how members order there. */
export const TakeOutScheduleHelper = {
  /** Whether the member orders in the app and not on the store's own page. */
  checkEnableTakeOutSetting(store: PlatformStore, accountId: string | undefined): boolean {
    return R.Constants.enableTakeOutByStore && shoppingStoreEnableTakeout(store) && Boolean(accountId);
  },

  /** Sorts in place: the latest order first. Entries without an order follow in their old order. */
  sortListSchedulesByLastOrderDate<Entry extends Ordered>(entries: Entry[]): Entry[] {
    return entries.sort((a, b) => timeOf(b) - timeOf(a));
  },

  getStatusTakeOutScheduleStore(
    settings: readonly StoreShoppingSettings[],
    schedules: readonly TakeoutSchedule[],
    shoppingType: string,
  ): TakeoutStatus[] {
    const entries = scheduleOf(schedules, shoppingType);
    return settings
      .filter((setting) => takesOut(setting, shoppingType))
      .flatMap(({ storeId }) => {
        const entry = entries?.find((each) => each.storeId === storeId);
        return entry ? { storeId, receiving: entry.receiving } : [];
      });
  },

  /** Returns only the stores that have a status, each with its `receiving`. */
  getListStoreWithTakeoutSchedule<Store extends PlatformStore>(
    stores: readonly Store[],
    statuses: readonly TakeoutStatus[],
  ): Store[] {
    const byStore = new Map(statuses.map((status) => [status.storeId, status]));
    return stores.flatMap((store) => {
      const status = byStore.get(store.id);
      return status ? { ...store, receiving: status.receiving } : [];
    });
  },

  /** The stores where the member ordered last come first. */
  mapListStoresFromListSchedules<Store extends PlatformStore>(
    stores: Store[],
    schedules: readonly TakeoutSchedule[],
    shoppingType: string,
  ): Store[] {
    const entries = scheduleOf(schedules, shoppingType);
    if (!entries) return stores;
    const dates = new Map(entries.map(({ storeId, lastOrderDate }) => [storeId, lastOrderDate]));
    const dated = stores.map((store) => ({ store, lastOrderDate: dates.get(store.id) }));
    return TakeOutScheduleHelper.sortListSchedulesByLastOrderDate(dated).map(({ store }) => store);
  },

  /** Opens the store's ordering page and returns the page's parameters. */
  openTakeoutScreen(
    store: PlatformStore,
    navigation: TakeoutNavigation | undefined,
    accountId: string,
    options: TakeoutOptions = {},
  ): ShopParameters | WebPageParameters | undefined {
    if (TakeOutScheduleHelper.checkEnableTakeOutSetting(store, accountId)) {
      const { stackNavigation, switchTab, needPaddingTop, couponId, barStyle } = options;
      const { shippingTypeTag } = R.Constants;
      const cookies = shopHeaders({
        retailerId: store.retailerId ?? '',
        accountId,
        storeId: store.id,
        shoppingMode: TAKE_OUT,
        couponId: couponId || undefined,
        shippingTypeTag: shippingTypeTag || undefined,
      });
      Analytics.logEvent('open_appointment_website', { url: ConfigLoader.activeEnv()?.ONLINE_SHOP_URL ?? '' });
      const page = { cookies, canHideTopView: true, barStyle };
      if (!stackNavigation) {
        navigation?.navigate('TakeOut', page);
        return page;
      }
      const pageInStack = { ...page, switchTab, needPaddingTop };
      stackNavigation.navigate('OnlineShoppingScreen', pageInStack);
      return pageInStack;
    }
    const { takeoutUrl: url } = store;
    if (!url) return undefined;
    Analytics.logEvent('open_appointment_website', { url });
    navigation?.navigate('WebPage', { url });
    return { url };
  },
};
