import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { fetchSavedAddresses } from '#/action/shopping/shippingActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { R } from '#/resource/registry';
import { queryClient } from '#/store/queries';

import { OnlineShoppingScreen } from '../shop/OnlineShoppingScreen';

/** The ordering page for deliveries. */
export function DeliveryWebPageView() {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      // The order may have saved a new address. If this fetch fails, the list of addresses fetches when it opens.
      dispatch(fetchSavedAddresses()).catch(() => void queryClient.invalidateQueries({ queryKey: ['savedAddresses'] }));
    },
    [dispatch],
  );
  return (
    <View style={styles.page}>
      <OnlineShoppingScreen goesBackInPage icon={R.IconName.ic_take_out} text={R.I18n.t('requireLoginTakeoutText')} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: 'white', flex: 1 } });
