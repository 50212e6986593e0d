import { Analytics } from '#/core/analytics/Analytics';
import { editionInForce } from '#/core/appInfo';
import { getLogger } from '#/core/log/AppLogger';
import { checkEmail, checkTabPositionExists } from '#/core/utils/checks';
import { isOwnLink, isPlainLink } from '#/core/utils/links';
import { links } from '#/platform/links';
import { os } from '#/platform/os';
import type { TabPositions } from '#/resource/enums';
import { R } from '#/resource/registry';

const log = getLogger('logger');

/** How older messages link to the stores. */
const STORE_LIST = 'app://store_list';

/** A second touch on the same link within this many milliseconds is ignored. */
const TOUCH = 1000;
let last = { url: '', at: 0 };

async function open(url: string): Promise<void> {
  let canOpen: boolean;
  try {
    canOpen = await links.canOpen(url);
  } catch (error) {
    log.warn('An unexpected error happened', error);
    return;
  }
  if (!canOpen) {
    log.debug(`Can't handle url: ${url}`);
    return;
  }
  await links.open(url).catch((error: unknown) => log.warn('openURL error', error));
}

function openSettings(page: 'app' | 'notifications' | 'location'): void {
  links.openSettings(page).catch((error: unknown) => log.warn('openSettings error', error));
}

interface LinkedRoute {
  path?: string;
  screens?: { [name: string]: LinkedRoute };
}
export interface LinkingConfiguration {
  prefixes: string[];
  config: { screens: { [name: string]: LinkedRoute } };
}

/** Opens other apps and the phone's settings. Nothing here throws: if something cannot be opened, nothing happens. */
export const Communication = {
  launchURL(url?: string | null): void {
    if (!url) return;
    const at = performance.now();
    if (url === last.url && at - last.at < TOUCH) return;
    last = { url, at };
    void open(url);
  },

  /** Follows a tapped link in a text from outside, such as a message. Links to other apps do nothing. */
  followLink(url: string): void {
    const { name } = editionInForce;
    if (url.includes(STORE_LIST)) Communication.launchURL(`${name.toLowerCase()}://stores`);
    else if (isPlainLink(url) || isOwnLink(url, name)) Communication.launchURL(url);
  },

  /** Both arguments are required. With `prompt`, iOS asks the member before it calls. */
  phoneCall(...call: [phoneNumber: string, prompt: boolean]): void {
    const [phoneNumber, prompt] = call;
    if (call.length !== 2) log.debug('you must supply exactly 2 arguments');
    else if (typeof phoneNumber !== 'string') log.debug('the phone number must be provided as a String value');
    else if (typeof prompt !== 'boolean') log.debug('the prompt parameter must be a Boolean');
    else {
      Analytics.logEvent('phone_call', { phoneNumber });
      Communication.launchURL(`${prompt && os.branch === 'ios' ? 'telprompt' : 'tel'}:${phoneNumber}`);
    }
  },

  sendMail(address: string): void {
    if (checkEmail(address)) Communication.launchURL(`mailto:${address}`);
  },

  goToAppDetailSetting(): void {
    openSettings('app');
  },

  goToLocationSetting(): void {
    openSettings('location');
  },

  goToAppNotificationSetting(): void {
    openSettings('notifications');
  },

  /** Whether a link may open the tab at this position. It may not if the tab has no screen of its own. */
  canHandleDeeplinkTab(position: number | null | undefined): position is number {
    const { WEB, BOOKING, CAMERA, STORES }: TabPositions = R.Enums.TAB_POSITION;
    const excluded = [WEB, BOOKING, CAMERA, ...(R.Layout.useTabStoreAsFavoriteStores ? [STORES] : [])];
    return checkTabPositionExists(position) && !excluded.includes(position);
  },

  /** For editions: the links that open the tabs, in the form that a navigation container takes. */
  deepLink(appName: string): LinkingConfiguration {
    const tabs = Object.entries(R.Enums.TAB_POSITION)
      .filter(([, position]) => Communication.canHandleDeeplinkTab(position))
      .map(([name]) => [name, { path: name.toLowerCase() }] as const);
    const screens = {
      Home: { path: 'Home', screens: { Main: { path: 'Main', screens: Object.fromEntries(tabs) } } },
    };
    const { LEFT, RIGHT } = R.Enums.NAVIGATION_BUTTON;
    const hasSettingsButton = [LEFT, RIGHT]
      .flat()
      .some((button) => button?.type === R.Enums.NAVIGATION_BUTTON_TYPE.SETTINGS);
    return {
      prefixes: [`${appName.toLowerCase()}://`],
      config: { screens: hasSettingsButton ? { Main: { screens } } : screens },
    };
  },
};
