import type { NavigationProp, ParamListBase } from '@react-navigation/native';

import { isOwnSite } from '#/core/api/ownSites';
import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { getLogger } from '#/core/log/AppLogger';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { RouteName, ShopParameters } from '#/core/navigation/routes';
import { hasTab } from '#/core/navigation/tabs';
import { matchSomeRegex } from '#/core/utils/checks';
import { type ParsedUrl, parseUrl } from '#/core/utils/links';
import { keyValueStore } from '#/platform/keyValueStore';
import type { TabKey } from '#/resource/enums';
import { R } from '#/resource/registry';
import { getAppState } from '#/store/store';
import { T } from '#/template/registry';

/** Where the member was when the payment page opened. */
interface Place {
  /** Focused route names, outermost first, down to the ordering page. */
  routes: string[];
  tab?: TabKey;
}
interface HandOff extends Place {
  /** The payment page that was opened outside the app. */
  url: string;
  /** Whose order it is. */
  accountId?: string;
}

const STORAGE_KEY = 'shoppingPaymentState';
const POP_DELAY = 100;
const log = getLogger('logger');

let handOff: HandOff | undefined;

function readHandOff(text: string | null): HandOff | undefined {
  const record = text ? (JSON.parse(text) as Partial<HandOff> | null) : undefined;
  return record && Array.isArray(record.routes) ? (record as HandOff) : undefined;
}

/** Collects the route names from the ordering page outwards, up to "Main". */
function placeOf(navigation: NavigationProp<ParamListBase>): Place {
  const place: Place = { routes: [] };
  for (let navigator: typeof navigation | undefined = navigation; navigator; navigator = navigator.getParent()) {
    const { type, routes, index } = navigator.getState();
    const name = routes[index]?.name ?? '';
    place.routes.unshift(name);
    if (type === 'tab') place.tab = name as TabKey;
    if (name === 'Main') break;
  }
  return place;
}

function finishedOrderPage({ orderId = '', orderUrl }: ParsedUrl['query']): string {
  // Anyone can write a link. Only the chain's own pages open inside the app with the member's headers.
  const page =
    orderUrl && isOwnSite(orderUrl)
      ? orderUrl
      : (ConfigLoader.activeEnv()?.ONLINE_SHOP_URL ?? '').replace('/products', '/default2/finished');
  return `${page}${page.includes('?') ? '&' : '?'}order_id=${encodeURIComponent(orderId)}`;
}

/** Nested route parameters that open the innermost route with `last`. */
function nest([name, ...inner]: string[], last: ShopParameters | undefined): object | undefined {
  return name === undefined ? last : { screen: name, pop: true, params: nest(inner, last) };
}

async function restore(link: ParsedUrl, retailerId: string, accountId: string): Promise<void> {
  const saved = await ShoppingPaymentService.getState();
  const place = saved ?? ShoppingPaymentService.getStateFromDeeplink(link);
  if (!saved) {
    log.warn('ShoppingPaymentService', 'handleDeeplink', 'empty latest state', 'getStateFromDeeplink', place);
  }
  const isPaid = link.path === '/success';
  const wanted = isPaid ? [...place.routes] : place.routes.slice(0, -1);
  // The page is above the tabs. The name "Main" also stands for the tabs, and these do not contain the page.
  if (wanted[0] === 'Main' && wanted[1] === 'Home') wanted.shift();
  const [first, ...inner] = wanted;
  if (first !== undefined) {
    // Not found if another member has signed in since.
    const owner = getAppState().user.accounts?.find(({ account }) => account.id === saved?.accountId);
    const page: ShopParameters | undefined = isPaid
      ? {
          url: finishedOrderPage(link.query),
          cookies: {
            'X-ARG-accountId': owner?.account.id ?? accountId,
            'X-ARG-retailerId': owner?.retailer.id ?? retailerId,
          },
          canHideTopView: true,
          needPaddingTop: !place.tab,
        }
      : undefined;
    const parameters = nest(inner, page);
    log.info('ShoppingPaymentService', 'handleDeeplink', link.path, first, parameters ?? '');
    if (place.tab) NavigationService.switchTab(place.tab);
    NavigationService.navigate(first as RouteName, parameters as never);
    if (!isPaid) setTimeout(() => NavigationService.popToTop(), POP_DELAY);
  }
  await ShoppingPaymentService.setState(undefined);
}

/**
 * Payment providers' pages open outside the app. This service stores where the member was ordering, and returns there
 * when the provider opens the app with a link. This also works if the phone has closed the app in the meantime.
 */
export const ShoppingPaymentService = {
  async getState(): Promise<HandOff | undefined> {
    if (handOff) return handOff;
    try {
      handOff = readHandOff(await keyValueStore.getItem(STORAGE_KEY));
    } catch (error) {
      log.error('ShoppingPaymentService', 'getState', error);
    }
    return handOff;
  },

  async setState(state: HandOff | undefined): Promise<void> {
    handOff = state;
    try {
      await keyValueStore.setItem(STORAGE_KEY, state ? JSON.stringify(state) : '');
    } catch (error) {
      log.error('ShoppingPaymentService', 'setState', error);
    }
  },

  /** Returns true if the ordering page may load the address. Payment pages open outside the app instead. */
  handleRequest(url: string, navigation: NavigationProp<ParamListBase>, accountId?: string): boolean {
    const { hostname } = parseUrl(url);
    if (!hostname || !matchSomeRegex(R.Constants.shoppingPaymentHosts, hostname)) return true;
    const place = placeOf(navigation);
    void ShoppingPaymentService.setState({ url, ...place, accountId }).then(() => {
      Communication.launchURL(url);
      // Log only the host: the full address can contain the payment's token.
      log.info('ShoppingPaymentService', 'handleRequest', 'state:', { url: hostname, ...place });
    });
    return false;
  },

  /**
   * Returns true if it handles the link. The order's page then opens a moment later. The given account is for orders
   * whose own account is unknown.
   */
  handleDeeplink(link: ParsedUrl, retailerId: string, accountId: string): boolean {
    if (!accountId || !link.query.orderId) {
      log.warn('ShoppingPaymentService', 'handleDeeplink not handle action', link.host, link.path, accountId);
      return false;
    }
    void restore(link, retailerId, accountId);
    return true;
  },

  /** Where this edition takes such orders. Used if nothing was stored. */
  getStateFromDeeplink({ query }: ParsedUrl): Place {
    const shoppingType = (query.shoppingType ?? '').toUpperCase();
    const shippingType = (query.shippingType ?? '').toUpperCase();
    const inTab = (tab: TabKey, page: RouteName): Place => ({ routes: ['Main', tab, page], tab });

    if (`${shoppingType} ${shippingType}`.includes('DELIVERY') && hasTab('DELIVERY')) {
      return inTab('DELIVERY', 'DeliveryWebPage');
    }
    if (shoppingType.includes('TAKE_OUT')) {
      if (hasTab('TAKEOUT')) return inTab('TAKEOUT', 'TakeOut');
      if (hasTab('POINT') && T.Point.Template.FeatureBottomButton === 'takeout') {
        return inTab('POINT', 'OnlineShoppingScreen');
      }
      const isOnHome =
        R.Enums.HOME_BOTTOM_BUTTONS.flat().some(({ action }) => action === 'takeout') ||
        R.Constants.dynamicSectionKeys.length > 0;
      if (hasTab('HOME') && isOnHome) return inTab('HOME', 'TakeOut');
    }
    return { routes: ['Home', 'OnlineShoppingScreen'] };
  },

  /** The first tab when a payment link has started the app. */
  async handleDeepLinkForInitTab(link: ParsedUrl): Promise<TabKey | undefined> {
    if (link.hostname !== 'payment' || !link.query.orderId) return undefined;
    return ((await ShoppingPaymentService.getState()) ?? ShoppingPaymentService.getStateFromDeeplink(link)).tab;
  },
};
