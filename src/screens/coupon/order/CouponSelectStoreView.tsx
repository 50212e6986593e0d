/*
 * Lists the stores that hand out goods and keeps the selected one in local state. Going on copies
 * it into the shared choice, from which the confirmation reads it.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo, useState } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';

import { useOrderFlow } from './orderFlow';
import { OrderStep } from './OrderStep';
import { handsOutGoods } from './pickUpStores';
import { StoreTable } from './StoreTable';

/** Asks for the store where the member picks up the goods. */
export function CouponSelectStoreView({ navigation }: StackScreenProps<Routes, 'CouponStoreSelect'>) {
  const { choice } = useOrderFlow();
  const stores = useAppSelector(({ store }) => store.stores);
  const settings = useAppSelector(({ shopping }) => shopping.shoppingStoreSettings);
  // Filtered again only when the stores or the settings change, so selecting a store hands the
  // table the same array.
  const offered = useMemo(() => stores.filter(({ id }) => handsOutGoods(id, settings)), [stores, settings]);
  const [chosen, setChosen] = useState<StoreRecord>();
  const goOn = () => {
    // The forward button is disabled until a store is chosen, so pressing it never stores
    // undefined here.
    choice.store = chosen;
    navigation.navigate('CouponStoreConfirm');
  };
  return (
    <OrderStep guide={R.I18n.t('coupon_select_store_guide')} scrolls={false} disabled={!chosen} onForward={goOn}>
      <StoreTable stores={offered} onSelectedStore={setChosen} />
    </OrderStep>
  );
}
