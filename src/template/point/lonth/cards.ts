import { shallowEqual } from '#/core/utils/comparison';
import type { MemberData } from '#/database/records/memberData';
import { R } from '#/resource/registry';

/** What is drawn of a card; the member's memberships follow the card that adds one, which has no record. */
export type Card = MemberData | undefined;

/** They say where the numbers come from, and change with every refresh. */
const starts = ['startPoint', 'startProgress'];

/** The card that has news for the member: the first record that was added or changed. */
export function cardWithNews(before: readonly MemberData[], after: readonly MemberData[]): number | undefined {
  const changed = after.findIndex((record, index) => !shallowEqual(record, before[index], starts));
  return changed < 0 ? undefined : changed + 1;
}

/** Room at both sides of the cards. */
export const sidePadding = () => (R.Dimens.isRatioEqualOrSmallerThanNormal ? 16 : 32);
/** Below them, where the page dots stand. */
export const bottomInset = sidePadding;
export const cardWidth = () => R.Dimens.MAX_WIDTH - 2 * sidePadding();

/** So much of a card stays in sight below the map. */
export const STRIP = 44;
