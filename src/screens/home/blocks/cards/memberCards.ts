import { useAppSelector } from '#/core/hooks/useAppSelector';
import { positionOf } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';

import { useUsedProducts } from '../../homeActionsContext';

/** Whether the member has a member card; only editions that sell them on the home tab count one. */
export const useHasCard = (): boolean =>
  useAppSelector(
    ({ subscription }) =>
      subscription.listSubscription.length > 0 && R.Enums.SUBSCRIPTION_TAB_POSITION === positionOf('HOME'),
  );

/** Whether a card has been used since the home was opened. */
export const useHasUsedCard = (): boolean => useUsedProducts().length > 0;

/** Sizes by the height of the screen. */
export function cardSizes() {
  const byHeight = R.Dimens.SubscriptionDynamicDeviceHeight;
  return {
    margin: byHeight({ small: 8, normal: 16, large: 16, default: 32 }),
    spacing: byHeight({ small: 4, normal: 4, default: 8 }),
  };
}
