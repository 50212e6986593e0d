import type { SubscriptionUsage } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';
import { beginOfUse, usageOf } from '#/store/selectors/cardUses';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';

import { SubscriptionMain } from '../SubscriptionMain';

const secondsSince = (begin: number): number => (begin && SubscriptionMain.Actions.checkRemainSecond?.(begin)) || 0;

/** How often the product can still be used. Undefined if the edition or the card does not count uses. */
export const usesLeft = (usage: SubscriptionUsage | undefined): number | undefined =>
  R.Constants.enableSubscriptionQuantity ? usage?.remainingUsesOnDuration : undefined;

/** The remaining seconds of a use that began at `begin`. 0: the product can be used. −1: it is used up. */
export function checkRemainTime(begin: number, usage: SubscriptionUsage | undefined): number {
  return secondsSince(begin) || (usesLeft(usage) === 0 ? -1 : 0);
}

export const remainTimeOf = (card: SubscriptionRecord, productId: string, usage = usageOf(card, productId)): number =>
  checkRemainTime(beginOfUse(card, productId), usage);

/** Whether any product of the card is in use. */
export const checkIsUsingSubscription = ({ countDownList = [] }: SubscriptionRecord): boolean =>
  countDownList.some(({ beginCountDownTime }) => secondsSince(beginCountDownTime) > 0);

/** The card to show where members hold a single one: the first whose product is still in the catalogue. */
export function shownCard(): { card?: SubscriptionRecord; product?: ProductRecord } {
  const { listSubscription = [], listProduct = [] } = SubscriptionMain.Values.props.subscription ?? {};
  for (const card of listSubscription) {
    const product = listProduct.find(({ id }) => id === card.product?.id);
    if (product) return { card, product };
  }
  return {};
}
