import { Communication } from '#/core/communication';
import { getLogger } from '#/core/log/AppLogger';
import { contentPage, contentPageUrl } from '#/core/navigation/commonPages';
import { NavigationService } from '#/core/navigation/NavigationService';
import { signInFirst } from '#/core/navigation/pendingOperation';
import type { CmsExternal } from '#/database/records/cmsExternal';
import { isPlatformPage } from '#/resource/platformDomain';
import type { R } from '#/resource/registry';
import { selectedRetailerId } from '#/store/selectors/membership';
import { getAppState } from '#/store/store';

import { addressFor, isForMembers, memberOf } from './memberAddress';

interface ContentLink {
  /** Used if there is no content. */
  url?: string;
  /** The content's own title wins. */
  title?: string;
  cmsExternalKey?: string;
  /** Used instead of the content that is stored for the key. */
  cmsExternal?: CmsExternal;
  /** Opens URLs of other sites in the app instead of the phone's browser. */
  openInApp?: boolean;
}

type ContentHeaders = { [name: `X-ARG-${string}`]: string | undefined };

function openPlatformPage(url: string, title: string | undefined, headers: ContentHeaders): void {
  const known = Object.entries(headers).flatMap(([name, value]) => (value ? [[name, value]] : []));
  NavigationService.navigate('RootWebPage', contentPage(url, title, Object.fromEntries(known)));
}

/**
 * Opens a piece of content, or the plain `url` if there is none. Visitors sign in first if it is for members. Returns
 * true if there was anything to open.
 */
export function openLinkWithCMS(link: ContentLink): true | undefined {
  const state = getAppState();
  const { url, openInApp, cmsExternalKey } = link;
  const external = link.cmsExternal ?? (cmsExternalKey ? state.cms.externals[cmsExternalKey] : undefined);
  const content = external?.cms;
  const title = content?.title || link.title;
  const chosen = (content ? content.externalURL : url) ?? '';
  if (!state.user.isLoggedIn && isForMembers(chosen)) {
    signInFirst(() => openLinkWithCMS(link));
    return true;
  }
  const address = addressFor(chosen, memberOf(state.user));
  const retailer = { 'X-ARG-retailerId': selectedRetailerId(state) };
  if (content && !address) {
    openPlatformPage(contentPageUrl(), title, {
      ...retailer,
      'X-ARG-sectionAppKey': cmsExternalKey ?? external?.config.key,
      'X-ARG-contentId': content.id,
    });
  } else if (!address) {
    getLogger().warn('warn: openLinkWithCMS > not be handled. options', link, cmsExternalKey);
    return undefined;
  } else if (!content && isPlatformPage(address)) {
    openPlatformPage(address, title, retailer);
  } else if (openInApp) {
    NavigationService.navigate('RootWebPage', { url: address, topBarTitle: title, useTopBar: true });
  } else {
    Communication.launchURL(address);
  }
  return true;
}

/** Gives each browser button without a key one for its position, so that content can replace its link. */
function nameBrowserButtons(entries: (object | object[])[]): void {
  entries.forEach((entry, i) => {
    for (const button of [entry].flat() as { type?: string; cmsExternalKey?: string }[]) {
      if (button.type === 'browser') button.cmsExternalKey ||= `EXTERNAL_HOME_${i + 1}`;
    }
  });
}

/** Replaces link URLs of the edition with those of the platform's content. */
export const CmsLinker = {
  /** The stored externals whose `path` contains the text or is missing. */
  findCMSExternalsWithPath: (path: string, externals: { [key: string]: CmsExternal }): CmsExternal[] =>
    Object.values(externals).filter(({ config }) => !config.path || config.path.includes(path)),

  /** For the start: applies the links of the last run before the first request. */
  setup(resources: Pick<typeof R, 'update'>): void {
    CmsLinker.applyLocalToResource(resources);
  },

  applyLocalToResource(resources: Pick<typeof R, 'update'>): void {
    const items = Object.values(getAppState().cms.externals).flatMap(({ config, cms }) =>
      config.path && cms?.externalURL ? [{ path: config.path, value: cms.externalURL }] : [],
    );
    resources.update(items);
  },

  fillMissingKeysToResource({ Enums }: Pick<typeof R, 'Enums'>): void {
    nameBrowserButtons(Enums.BOTTOM_BUTTONS_HOME_VIEW);
    nameBrowserButtons(Enums.BOTTOM_BUTTONS_POINT_VIEW);
    nameBrowserButtons(Enums.HOME_BOTTOM_BUTTONS);
  },
};
