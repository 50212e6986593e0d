import type { TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import { openPhone, type sizes } from './phone';
import { readMessages } from './sendMessage';
import { signIn } from './signIn';

export type Size = keyof typeof sizes;
export const bothSizes: Size[] = ['usual', 'small'];

const shopTabs = {
  'Enums.TAB_POSITION': {
    HOME: 0,
    COUPON: 1,
    TAKEOUT: 2,
    DELIVERY: 3,
    ONLINE_SHOP: 4,
    DEFAULT: 0,
    DEFAULT_NOT_LOGIN: 0,
  },
  'Enums.TAB_TITLE': {
    HOME: 'tab_home',
    COUPON: 'tab_coupon',
    TAKEOUT: 'tab_takeout',
    DELIVERY: 'tab_delivery',
    ONLINE_SHOP: 'tab_online_shop',
  },
  'Constants.useMultipleTakeout': true,
  'Constants.enableTakeOutByStore': true,
  'Constants.takeOutWithSearchMapStore': true,
  'Constants.useDynamicOnlineShopURL': true,
  'Layout.home': { default: { name: 'scroll_view', children: [{ name: 'kellavo_buttons' }] } },
};

/** A signed-in member, in an edition with all tabs for orders. */
export async function openShops(context: TestContext, size: Size, values: { [path: string]: unknown } = {}) {
  const phone = await openPhone(context, { size, query: 'gallery=none', expectedErrors: /Failed to load resource/ });
  const { page, control, text, button, site } = phone;
  const entries = Object.entries({ ...shopTabs, ...values }).map(([path, value]) => ({ path, value }));
  await control('remote-config', { PELORIN_resources: entries });
  await phone.reopen();
  const openTab = (tab: string) => page.getByTestId(`tabbaritem-${tab}`).click();
  await openTab('TAKEOUT');
  await readMessages(phone);
  await signIn(page);
  return {
    ...phone,
    openTab,
    /**
     * Presses a button on the chain's page after the page has stopped sliding. Before that, the browser would scroll to
     * the button. The test presses a key, because browsers drop touches on a frame that has just moved.
     */
    async press(words: string) {
      // Each dish has its own button for the cart.
      const target = site.getByText(words).first();
      await target.waitFor();
      await page.waitForFunction(() => {
        const frames = [...document.querySelectorAll('iframe[title="web page"]')];
        return frames.some((frame) => frame.checkVisibility() && frame.getBoundingClientRect().x === 0);
      });
      await target.press('Enter');
    },
    account: async () => {
      const { members } = await control<PlatformData>('data');
      return members['person-hanako']!.accounts['account-hanako']!;
    },
    storeName: async (id = '') => (await control<PlatformData>('data')).stores[id]?.namePublic,
    async findStore(area: string, store: string) {
      await button('エリアから店舗を探す').click();
      await text(area).click();
      await text(store).click();
    },
  };
}
