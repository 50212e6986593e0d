import { addressFor, type MemberInAddress, memberOf } from '#/action/cms/memberAddress';
import type { CmsContentItem } from '#/core/api/types/cms';
import { contentPageUrl } from '#/core/navigation/commonPages';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import type { RootState } from '#/store/slices/slices';
import type { SegmentTab } from '#/uikit/segments/segmentTab';

import type { HomeCmsItem } from './homeCms.types';

/** The person who sees a content. */
interface Reader {
  member?: MemberInAddress;
  /** The retailer of a guest of the online shop, for contents that name none. */
  guestRetailerId?: string;
}

/** Prepares a content for the home and the campaigns. */
export function toHomeCmsItem(item: CmsContentItem, { member, guestRetailerId }: Reader = {}): HomeCmsItem {
  const { id, externalURL, media, sectionKey, retailerId = guestRetailerId } = item;
  const page = { 'X-ARG-retailerId': retailerId, 'X-ARG-sectionAppKey': sectionKey, 'X-ARG-contentId': id };
  const address = externalURL || contentPageUrl();
  return {
    ...item,
    mediaURL: media?.[0]?.mediaURL,
    url: addressFor(address, member),
    useWebPage: !externalURL,
    webHeader: Object.fromEntries(Object.entries(page).flatMap(([name, value]) => (value ? [[name, value]] : []))),
  };
}

/** The content sections that the home shows. The first one has the banners. */
export const homeSections = (): string[] => [R.Enums.CMS_SECTION_KEYS.ADVERTISE, ...R.Constants.dynamicSectionKeys];

export interface HomeContents {
  banners: readonly HomeCmsItem[];
  /** The contents of the other sections. */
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
 * The home's contents, with the member's name and number in their addresses. These are copies: the stored contents
 * stay after a sign-out, so they must not hold a member's data. Returns the last result if nothing relevant has
 * changed.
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

/** Each category once, sorted by priority. */
function categoriesOf(contents: readonly HomeCmsItem[]): Category[] {
  const byId = new Map<string, Category>();
  for (const category of contents.flatMap(({ categories }) => categories ?? [])) {
    if (!byId.has(category.id)) byId.set(category.id, category);
  }
  return [...byId.values()].sort((a, b) => (a.priority ?? Infinity) - (b.priority ?? Infinity) || 0);
}

/** The tabs above the contents, where members choose a category or a retailer. */
export function homeSegments(state: Pick<RootState, 'cms' | 'user' | 'store'>): readonly SegmentTab[] {
  const { MULTI_CATEGORY, MULTI_RETAILER } = R.Enums.CMS_TYPE;
  if (R.Constants.cmsType === MULTI_CATEGORY) return categoriesOf(homeContents(state).contents);
  return R.Constants.cmsType === MULTI_RETAILER ? state.store.retailers : [];
}
