import type { CmsContentItem } from '#/core/api/types/cms';
import { contentPageUrl } from '#/core/navigation/commonPages';
import { matchSomeRegex } from '#/core/utils/checks';
import { mapParamsToUrl } from '#/core/utils/links';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { cardNumberOf } from '#/uikit/codes/cardNumber';
import type { SegmentTab } from '#/uikit/segments/segmentTab';

import type { HomeCmsItem } from './homeCms.types';

export const isForMembers = (url: string): boolean => matchSomeRegex(R.Constants.CMSBeRequiredLogin, url);

/** Whom a content is shown to. */
interface Reader {
  /** What addresses may ask for. */
  member?: { user_name: string; user_id: string };
  /** Guests of the shop bring the retailer that their contents lack. */
  guestRetailerId?: string;
}

export const memberOf = (user: RootState['user']): Reader['member'] =>
  user.isLoggedIn ? { user_name: user.person?.name ?? '', user_id: cardNumberOf(user) } : undefined;

/** With the member's name and number, where the address asks for them. */
export const addressFor = (address: string, member: Reader['member']): string =>
  member && isForMembers(address) ? mapParamsToUrl(address, member) : address;

/** A content as the home and the campaigns show it, with the member's name and number in an address that asks for them. */
export function toHomeCmsItem(item: CmsContentItem, { member, guestRetailerId }: Reader = {}): HomeCmsItem {
  const { id, externalURL, media, sectionKey, retailerId = guestRetailerId } = item;
  const page = { 'X-ARG-retailerId': retailerId, 'X-ARG-sectionAppKey': sectionKey, 'X-ARG-contentId': id };
  const address = externalURL || contentPageUrl();
  return {
    ...item,
    mediaURL: media?.[0]?.mediaURL,
    url: addressFor(address, member),
    useWebPage: !externalURL,
    useDeviceBrowser: true,
    webHeader: Object.fromEntries(Object.entries(page).flatMap(([name, value]) => (value ? [[name, value]] : []))),
  };
}

/** Sections that the home shows besides its banners. */
export const homeSections = (): string[] => [R.Enums.CMS_SECTION_KEYS.ADVERTISE, ...R.Constants.dynamicSectionKeys];

export interface HomeContents {
  banners: readonly HomeCmsItem[];
  /** Of the edition's further sections. */
  contents: readonly HomeCmsItem[];
}

function buildContents({ cms, user }: Pick<RootState, 'cms' | 'user'>, sections: readonly string[]): HomeContents {
  const member = memberOf(user);
  const items = cms.data
    .filter(({ sectionKey = '' }) => sections.includes(sectionKey))
    .map((stored) => toHomeCmsItem(stored, { member }));
  const isBanner = ({ sectionKey }: HomeCmsItem) => sectionKey === sections[0];
  return { banners: items.filter(isBanner), contents: items.filter((item) => !isBanner(item)) };
}

let lastFacts: unknown[] = [];
let last: HomeContents = { banners: [], contents: [] };

/**
 * The contents as this member may open them. These copies go to all blocks; what is stored outlives the sign-out and
 * never gets the member's name and number. Made anew only when something in them may have changed.
 */
export function homeContents(state: Pick<RootState, 'cms' | 'user'>): HomeContents {
  const { cms, user } = state;
  const sections = homeSections();
  const facts = [cms.data, user.isLoggedIn, user.person?.name, cardNumberOf(user), contentPageUrl(), ...sections];
  if (facts.length !== lastFacts.length || facts.some((fact, index) => fact !== lastFacts[index])) {
    last = buildContents(state, sections);
    lastFacts = facts;
  }
  return last;
}

type Category = NonNullable<CmsContentItem['categories']>[number];

/** Each category once, in the order of their priorities. */
function categoriesOf(contents: readonly HomeCmsItem[]): Category[] {
  const byId = new Map<string, Category>();
  for (const category of contents.flatMap(({ categories }) => categories ?? [])) {
    if (!byId.has(category.id)) byId.set(category.id, category);
  }
  return [...byId.values()].sort((a, b) => (a.priority ?? Infinity) - (b.priority ?? Infinity) || 0);
}

/** By what members choose among the contents. */
export function homeSegments(state: Pick<RootState, 'cms' | 'user' | 'store'>): readonly SegmentTab[] {
  const { MULTI_CATEGORY, MULTI_RETAILER } = R.Enums.CMS_TYPE;
  if (R.Constants.cmsType === MULTI_CATEGORY) return categoriesOf(homeContents(state).contents);
  return R.Constants.cmsType === MULTI_RETAILER ? state.store.retailers : [];
}
