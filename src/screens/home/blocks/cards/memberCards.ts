import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useUsedProducts } from '#/core/hooks/useUsedProducts';
import { positionOf } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';

/** Whether the member has a member card. Always false if the edition does not sell the cards on its home tab. */
export const useHasCard = (): boolean =>
  useAppSelector(
    ({ subscription }) =>
      subscription.listSubscription.length > 0 && R.Enums.SUBSCRIPTION_TAB_POSITION === positionOf('HOME'),
  );

/** Whether the card on the home has been used. For a member without a card: whether any card has been used. */
export function useHasUsedCard(): boolean {
  const used = useUsedProducts();
  const productId = useAppSelector(({ subscription }) => subscription.listSubscription[0]?.product?.id);
  return productId === undefined ? used.length > 0 : used.includes(productId);
}

/** Sizes by the height of the screen. */
export function cardSizes() {
  const byHeight = R.Dimens.SubscriptionDynamicDeviceHeight;
  return {
    margin: byHeight({ small: 8, normal: 16, large: 16, default: 32 }),
    spacing: byHeight({ small: 4, normal: 4, default: 8 }),
  };
}
