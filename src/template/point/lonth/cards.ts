import { shallowEqual } from '#/core/utils/comparison';
import type { MemberData } from '#/database/records/memberData';
import { R } from '#/resource/registry';

/** The record that a card shows. The first card adds a retailer and has no record. */
export type Card = MemberData | undefined;

/** The values from which the numbers are animated. They change with every refresh, which is no news. */
const starts = ['startPoint', 'startProgress'];

/** Index of the card that has news for the member: the first one whose record was added or changed. */
export function cardWithNews(before: readonly MemberData[], after: readonly MemberData[]): number | undefined {
  const changed = after.findIndex((record, index) => !shallowEqual(record, before[index], starts));
  return changed < 0 ? undefined : changed + 1;
}

/** Room at both sides of the cards. */
export const sidePadding = () => (R.Dimens.isRatioEqualOrSmallerThanNormal ? 16 : 32);
/** Room below the cards, for the page dots. */
export const bottomInset = sidePadding;
export const cardWidth = () => R.Dimens.MAX_WIDTH - 2 * sidePadding();

/** Height of the part of a card that stays visible below the map. */
export const STRIP = 44;
