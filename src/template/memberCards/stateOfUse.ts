import type { SubscriptionUsage } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';
import { beginOfUse, usageOf } from '#/store/selectors/cardUses';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';

import { SubscriptionMain } from '../SubscriptionMain';

const secondsSince = (begin: number): number => (begin && SubscriptionMain.Actions.checkRemainSecond?.(begin)) || 0;

/** How often the product can still be used; nothing where the edition or the card does not count. */
export const usesLeft = (usage: SubscriptionUsage | undefined): number | undefined =>
  R.Constants.enableSubscriptionQuantity ? usage?.remainingUsesOnDuration : undefined;

/** The seconds for which a use that began then still counts; 0 when the product can be used, −1 when it is used up. */
export function checkRemainTime(begin: number, usage: SubscriptionUsage | undefined): number {
  return secondsSince(begin) || (usesLeft(usage) === 0 ? -1 : 0);
}

export const remainTimeOf = (card: SubscriptionRecord, productId: string, usage = usageOf(card, productId)): number =>
  checkRemainTime(beginOfUse(card, productId), usage);

/** Whether any product of the card is in use. */
export const checkIsUsingSubscription = ({ countDownList = [] }: SubscriptionRecord): boolean =>
  countDownList.some(({ beginCountDownTime }) => secondsSince(beginCountDownTime) > 0);

/** Where members hold one card: the first one that is still in the catalogue. */
export function shownCard(): { card?: SubscriptionRecord; product?: ProductRecord } {
  const { listSubscription = [], listProduct = [] } = SubscriptionMain.Values.props.subscription ?? {};
  for (const card of listSubscription) {
    const product = listProduct.find(({ id }) => id === card.product?.id);
    if (product) return { card, product };
  }
  return {};
}
