import type { SubscriptionContract, SubscriptionUsage } from '#/core/api/types/shopping';
import { serverNow } from '#/core/serverClock';
import { R } from '#/resource/registry';

import type { SubscriptionRecord, SubscriptionState } from '../slices/subscription';

/** Seconds for which a card shows that it is in use. Without a stored value, the edition's default applies. */
export const lengthOfUse = ({ subscription }: { subscription: Pick<SubscriptionState, 'countDownTime'> }): number =>
  subscription.countDownTime || R.Constants.useSubscriptionCountDown;

/** When the product was last used, in milliseconds; 0 when it never was. */
export const beginOfUse = (card: SubscriptionRecord | undefined, productId: string): number =>
  card?.countDownList?.find((entry) => entry.productId === productId)?.beginCountDownTime ?? 0;

/** Compares whole seconds. A start time in the future counts as now. */
export function secondsOfUseLeft(begin: number, length: number, now = serverNow()): number {
  const passed = Math.floor(now / 1000) - Math.floor(begin / 1000);
  return begin ? Math.min(length, Math.max(0, length - passed)) : 0;
}

type Usage = NonNullable<SubscriptionContract['relatedProductsPosModeInfo']>[number];

const isOf =
  (productId: string) =>
  ({ relation }: Usage): boolean =>
    relation?.product?.id === productId;

/** Past and remaining uses of a product on the card. Without a product: those of the card itself. */
export function usageOf(card: SubscriptionRecord, productId: string): SubscriptionUsage | undefined {
  const { posModeInfoResponse, relatedProductsPosModeInfo: related } = card;
  return productId && related?.length ? related.find(isOf(productId))?.posModeInfo : posModeInfoResponse;
}

/**
 * Returns a copy of the card after a use of the product. `counts` finds the entry whose remaining uses go down by one.
 */
export function withUse(
  card: SubscriptionRecord,
  productId: string,
  begin: number,
  counts: (usage: Usage, index: number) => boolean = isOf(productId),
): SubscriptionRecord {
  const { countDownList = [], relatedProductsPosModeInfo = [] } = card;
  const counted = relatedProductsPosModeInfo.findIndex(counts);
  return {
    ...card,
    countDownList: [
      ...countDownList.filter((entry) => entry.productId !== productId),
      { productId, beginCountDownTime: begin },
    ],
    relatedProductsPosModeInfo: relatedProductsPosModeInfo.map((usage, index) => {
      const left = usage.posModeInfo?.remainingUsesOnDuration;
      if (index !== counted || !left) return usage;
      return { ...usage, posModeInfo: { ...usage.posModeInfo, remainingUsesOnDuration: left - 1 } };
    }),
  };
}
