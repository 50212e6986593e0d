import type { HomeCmsItem } from '../homeCms.types';

const MEMBER_CARDS = 'app://subscription';
const memberPages = ['://point_exchange', '://tip_staff'];

export const leadsToMemberCards = (url: string): boolean => url.includes(MEMBER_CARDS);

/** What the tab lists: visitors are not shown what only members can open, and member cards may come first. */
export function listCampaigns(
  items: readonly HomeCmsItem[],
  { isLoggedIn, putsMemberCardsFirst }: { isLoggedIn: boolean; putsMemberCardsFirst: boolean },
): HomeCmsItem[] {
  const shown = isLoggedIn ? items : items.filter(({ url }) => !memberPages.some((page) => url.includes(page)));
  if (!putsMemberCardsFirst) return [...shown];
  const cards = isLoggedIn ? shown.filter(({ url }) => leadsToMemberCards(url)) : [];
  return [...cards, ...shown.filter(({ url }) => !leadsToMemberCards(url))];
}
