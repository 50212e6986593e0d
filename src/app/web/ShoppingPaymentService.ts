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
import { T } from '#/template/registry';

/** Where the member was when the payment provider took over. */
interface Place {
  /** Focused route names, outermost first, down to the ordering page. */
  routes: string[];
  tab?: TabKey;
}
interface HandOff extends Place {
  /** The payment page that was opened outside. */
  url: string;
}

const STORAGE_KEY = 'shoppingPaymentState';
const POP_DELAY = 100;
const log = getLogger('logger');

let handOff: HandOff | undefined;

function readHandOff(text: string | null): HandOff | undefined {
  const record = text ? (JSON.parse(text) as Partial<HandOff> | null) : undefined;
  return record && Array.isArray(record.routes) ? (record as HandOff) : undefined;
}

/** From the ordering page outwards, up to the tabs or to the page's own place above them. */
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

/** The parameters that lead from the first route to the last, which gets those given. */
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
  // A page above the tabs: the outer "Main" would be taken for the tabs, which do not have it.
  if (wanted[0] === 'Main' && wanted[1] === 'Home') wanted.shift();
  const [first, ...inner] = wanted;
  if (first !== undefined) {
    const page: ShopParameters | undefined = isPaid
      ? {
          url: finishedOrderPage(link.query),
          cookies: { 'X-ARG-accountId': accountId, 'X-ARG-retailerId': retailerId },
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
 * Payment providers' pages open outside the app. This remembers where the member was ordering, and leads back there
 * when the provider returns through a link, also when the phone has closed the app meanwhile.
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

  /** Whether an ordering page may load the address; one of a payment provider opens outside instead. */
  handleRequest(url: string, navigation: NavigationProp<ParamListBase>): boolean {
    const { hostname } = parseUrl(url);
    if (!hostname || !matchSomeRegex(R.Constants.shoppingPaymentHosts, hostname)) return true;
    const place = placeOf(navigation);
    void ShoppingPaymentService.setState({ url, ...place }).then(() => {
      Communication.launchURL(url);
      // The address may hold what authorises the payment.
      log.info('ShoppingPaymentService', 'handleRequest', 'state:', { url: hostname, ...place });
    });
    return false;
  },

  /** Whether the payment link is taken; the way back to the order is opened afterwards. */
  handleDeeplink(link: ParsedUrl, retailerId: string, accountId: string): boolean {
    if (!accountId || !link.query.orderId) {
      log.warn('ShoppingPaymentService', 'handleDeeplink not handle action', link.host, link.path, accountId);
      return false;
    }
    void restore(link, retailerId, accountId);
    return true;
  },

  /** Where an order of the link's kind is placed in this edition. */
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

  /** The tab to begin with when a payment link has started the app. */
  async handleDeepLinkForInitTab(link: ParsedUrl): Promise<TabKey | undefined> {
    if (link.hostname !== 'payment' || !link.query.orderId) return undefined;
    return ((await ShoppingPaymentService.getState()) ?? ShoppingPaymentService.getStateFromDeeplink(link)).tab;
  },
};
