import type { HomeCmsItem } from '../homeCms.types';

const MEMBER_CARDS = 'app://subscription';
const memberPages = ['://point_exchange', '://tip_staff'];

export const leadsToMemberCards = (url: string): boolean => url.includes(MEMBER_CARDS);

/** The contents of the tab, in order. Visitors do not see contents that only members can open. */
export function listCampaigns(
  items: readonly HomeCmsItem[],
  { isLoggedIn, putsMemberCardsFirst }: { isLoggedIn: boolean; putsMemberCardsFirst: boolean },
): HomeCmsItem[] {
  const shown = isLoggedIn ? items : items.filter(({ url }) => !memberPages.some((page) => url.includes(page)));
  if (!putsMemberCardsFirst) return [...shown];
  const cards = isLoggedIn ? shown.filter(({ url }) => leadsToMemberCards(url)) : [];
  return [...cards, ...shown.filter(({ url }) => !leadsToMemberCards(url))];
}
