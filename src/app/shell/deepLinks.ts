/*
 * Turns the URL of an app link into a tab, a page or an action. `openLink` parses the URL, clears
 * the way on the main screen, tries a tab with the host's name, and then decides by account and
 * host. A members' link without an account waits for a sign-in. A known host runs its entry in
 * `targets`, a takeout path opens the store view, and what remains is logged. The account and the
 * retailer are read from the store when the link opens.
 */
import { isForMembers } from '#/action/cms/memberAddress';
import { ShoppingPaymentService } from '#/app/web/ShoppingPaymentService';
import { getLogger, isLoggable } from '#/core/log/AppLogger';
import { contentPageUrl, openExchange, openRankDetail } from '#/core/navigation/commonPages';
import { NavigationService } from '#/core/navigation/NavigationService';
import { signInFirst } from '#/core/navigation/pendingOperation';
import { hasTab } from '#/core/navigation/tabs';
import { type ParsedUrl, parseUrl } from '#/core/utils/links';
import type { DeepLinkPath } from '#/resource/enums';
import { R } from '#/resource/registry';
import { firstAccount, selectedRetailer, selectedRetailerId } from '#/store/selectors/membership';

import { arrive } from './arrivals';
import type { LinkAccess } from './linkAccess';
import { openBooking } from './linkedBooking';

/**
 * `openLink` checks `needsAccount` right before it calls `open`. Without an account, such a link
 * gets no further than a tab of its name.
 */
interface Target {
  needsAccount: boolean;
  open: (link: ParsedUrl, access: LinkAccess) => void;
}

/**
 * A name needs at least one character, and a space or a colon rules it out: `shop_id` passes,
 * `shop id` does not.
 */
const HEADER_NAME = /^[\w!#$%&'*+.^`|~-]+$/;
/** Characters that would end the header or cannot be encoded. */
const UNSENDABLE = /[\u0000-\u001f\u007f\ud800-\udfff]/u;

/** Header names come from the link: drop invalid ones, and encode non-ASCII values. */
export function linkHeaders(query: ParsedUrl['query']): { [name: string]: string } {
  // `店` becomes `%E5%BA%97`, while printable ASCII stays as it is, even `%`, so a value that is
  // already encoded is not encoded twice. The pattern takes whole runs, because half of a
  // surrogate pair would make `encodeURIComponent` throw. Lone halves must therefore be filtered
  // out before this step. `cmstitle` is the title of the page, not a header.
  const headers = Object.entries(query)
    .filter(([name, value]) => name !== 'cmstitle' && HEADER_NAME.test(name) && !UNSENDABLE.test(value))
    .map(([name, value]) => [`X-ARG-${name}`, value.replace(/[^ -~]+/g, encodeURIComponent)]);
  return Object.fromEntries(headers);
}

function openPointExchange({ store }: LinkAccess): void {
  // Without a currency, there is nothing to exchange.
  if (firstAccount(store.getState())?.retailer.currencyRules?.[0]?.currency?.unitShort) openExchange();
}

/**
 * The mapped type demands an entry for each `DeepLinkPath`, so a new path does not compile until
 * it is added here.
 */
const targets: { [Host in DeepLinkPath]: Target } = {
  rank_detail: {
    needsAccount: false,
    open: (_link, { store }) => openRankDetail(selectedRetailer(store.getState()), 'ic_rank'),
  },
  cms_content: {
    needsAccount: false,
    // The address of the page does not depend on the link, which only adds headers and the title.
    open: ({ query }, { store }) =>
      NavigationService.navigate('RootWebPage', {
        url: contentPageUrl(),
        headers: { 'X-ARG-retailerId': selectedRetailerId(store.getState()) ?? '', ...linkHeaders(query) },
        useTopBar: true,
        topBarTitle: query.cmstitle,
        attachWithTopViewLeftButton: true,
      }),
  },
  point_exchange: { needsAccount: true, open: (_link, access) => openPointExchange(access) },
  tip_staff: { needsAccount: true, open: () => NavigationService.navigate('TipScreen') },
  subscription: { needsAccount: true, open: () => NavigationService.navigate('SubscriptionFlow') },
  tip_friend: { needsAccount: true, open: () => NavigationService.navigate('TipFlow') },
  profile: { needsAccount: true, open: () => NavigationService.navigate('Profile') },
  payment: {
    needsAccount: true,
    open(link, { store }) {
      const entry = firstAccount(store.getState());
      if (entry) ShoppingPaymentService.handleDeeplink(link, entry.retailer.id, entry.account.id);
    },
  },
  // In some editions, these two are tabs. `openLink` has then already opened them.
  ranking: {
    needsAccount: true,
    // The host `ranking` has already opened the tab `RANKING`, if there is one. A page on top
    // would cover it.
    open() {
      if (!hasTab('RANKING')) NavigationService.navigate('RankingScreen');
    },
  },
  stores: {
    needsAccount: false,
    open() {
      if (!hasTab('STORES')) NavigationService.navigate('StoreListScreen');
    },
  },
  point_history: { needsAccount: true, open: () => NavigationService.navigate('PointHistory') },
  quarvel: { needsAccount: false, open: (_link, { onQuarvel }) => onQuarvel?.() },
  staff_introduce: { needsAccount: true, open: () => NavigationService.navigate('StaffGalleryFlow') },
  photo_gallery: { needsAccount: true, open: () => NavigationService.navigate('PhotoGalleryFlow') },
  qrtransaction: { needsAccount: true, open: openBooking },
};

/** Opens the tab or page of one of the app's own links. Some links need a sign-in first. */
export function openLink(url: string, access: LinkAccess): void {
  const link = parseUrl(url);
  // The link's page opens directly above the tabs.
  const main = access.mainScreen();
  // This must come before `openTab`: it closes cards and pages that would hide the tab. Without a
  // main screen, both calls are skipped.
  main?.comeToFront();
  main?.openTab(link.hostname.toUpperCase());

  const hasAccount = firstAccount(access.store.getState()) !== undefined;
  if (!hasAccount && isForMembers(url)) {
    // The whole URL is handed on, so after the sign-in the link arrives anew instead of continuing
    // here.
    signInFirst(() => arrive({ kind: 'link', url }));
    return;
  }
  // The host comes from the link. A plain lookup of `constructor` would find what every object
  // inherits, and calling its `open` would throw.
  const target = Object.hasOwn(targets, link.hostname) ? targets[link.hostname as DeepLinkPath] : undefined;
  if (target) {
    // A known host ends here even if the account is missing: it neither counts as takeout nor is
    // logged.
    if (hasAccount || !target.needsAccount) target.open(link, access);
  } else if (hasAccount && link.path.includes('takeout')) {
    const title = R.I18n.t('btn_takeout');
    NavigationService.navigate('StoresView', { hideTopViewInTakeout: true, showTabBar: true, title, ...link.query });
  } else if (isLoggable('logger')) {
    getLogger('logger').warn('[DeepLinkService] not handle action', link.hostname, link.path);
  }
}
