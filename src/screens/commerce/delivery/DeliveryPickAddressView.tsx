/*
 * Lets the member pick the address for a delivery, and moves on by itself when there is nothing
 * left to pick. Two paths lead away: a press on a saved address selects it and goes back, while
 * `useWayOn` watches the store for a selection or an order that came from elsewhere. Both share a
 * ref with the key already dealt with, so that one choice does not go back twice. The saved
 * addresses come from a query that fills the store.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { deleteShippingAddress, fetchSavedAddresses } from '#/action/shopping/shippingActions';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import { R } from '#/resource/registry';
import { UserSelectDeliveryAddressAction } from '#/store/actionTypes';
import { useMemberQuery } from '#/store/queries';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { clearHandOver, readHandOver } from '../shop/handOver';
import { AddressItemView } from './AddressItemView';
import { OptionButton } from './OptionButton';

type Navigation = StackNavigationProp<Routes, 'DeliveryPickAddress'>;

/**
 * Opens the list of stores once the member has an address. As the only page of its stack, this page does so at once.
 * Above the list of stores, it waits until another page has selected an address or handed over an order. Returns what
 * to call after a choice on this page.
 */
function useWayOn(addresses: readonly DeliveryAddress[]) {
  const navigation = useNavigation<Navigation>();
  const isFocused = useIsFocused();
  const selectedKey = addresses.find(({ selected }) => selected)?.key;
  // The selection that this page has already reacted to. It starts with the current one, so
  // opening the page to change the address does not close it at once.
  const known = useRef(selectedKey);
  const hasAddress = addresses.length > 0;
  useEffect(() => {
    // While another page lies on top, nothing happens. If the key was A and the member selects B
    // there, the effect runs on return, finds B unequal to A, and goes back to the stores.
    if (!isFocused) return;
    // Without an address no store can take the order that was handed over.
    if (!hasAddress) return clearHandOver(navigation);
    if (navigation.getState().routes.length === 1) {
      // A reset replaces this page instead of covering it. The list of stores becomes the bottom
      // of the stack, and this page can later open above it.
      navigation.reset({ index: 0, routes: [{ name: 'DeliveryHome' }] });
    } else if (selectedKey !== known.current || readHandOver(navigation)) {
      // Noted before leaving, so that a further run of the effect with the same key does not go
      // back again.
      known.current = selectedKey;
      navigation.goBack();
    }
  }, [isFocused, hasAddress, selectedKey, navigation]);
  // The new selection also changes `selectedKey` and so triggers the effect. Noting the key first
  // keeps the effect from going back a second time. Going back here, and not in the effect, also
  // covers a press on the address that is already selected, where no key changes.
  return (key: string) => {
    known.current = key;
    navigation.goBack();
  };
}

/** The member chooses an address of an earlier order, or enters a new one. */
export function DeliveryPickAddressView() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<Navigation>();
  const isConnected = useConnectionCheck();
  const addresses = useAppSelector(({ user }) => user.deliveryAddresses);
  // Addresses without a `remoteId` are left out of the list but still count in `useWayOn`, which
  // receives all of them.
  const saved = addresses.filter(({ remoteId }) => remoteId !== undefined);
  // With an infinite `staleTime` the answer does not age, so opening the page again does not fetch
  // by itself. `DeliveryWebPageView` invalidates this key when its own fetch fails.
  const query = useMemberQuery({
    queryKey: ['savedAddresses'],
    // The query library does not accept undefined as data, so a missing result becomes null.
    queryFn: async () => (await dispatch(fetchSavedAddresses())) ?? null,
    staleTime: Infinity,
  });
  // Key of the row opened last. Every row receives it, and those with a different key close.
  const [openKey, setOpenKey] = useState('');
  const goOn = useWayOn(addresses);

  // The selection goes to the store before the page closes, so the list of stores finds the new
  // address.
  const select = (key: string) => {
    dispatch(UserSelectDeliveryAddressAction.of({ key }));
    goOn(key);
  };
  const remove = (address: DeliveryAddress) => {
    // Without a connection the request is not sent and the address stays in the list.
    if (!isConnected()) return;
    dispatch(deleteShippingAddress(address)).catch((error: unknown) => {
      Toast.tellFailure(error);
      // The platform may have deleted the address although its answer was lost.
      void query.refetch();
    });
  };

  const { Colors, Fonts, I18n, IconName } = R;
  // A plain function and not a component: a component defined in here would be a new type on each
  // render, and React would mount its buttons anew. The title serves as both the label and the
  // heading parameter of the next page.
  const option = (type: 'Location' | 'ZipCodeOrAddress', title: string, iconName: string, id: string) => (
    <OptionButton
      iconName={iconName}
      title={title}
      testID={R.getString(R.IDs.deliveryOptionButton, id)}
      onPress={() => navigation.navigate('FindAddress', { type, title })}
    />
  );
  // Decides the layout: without saved addresses the page does not scroll, the options sit 32
  // lower, and `FetchedPlace` takes the place of the list.
  const hasSaved = saved.length > 0;
  return (
    <ScrollView
      scrollEnabled={hasSaved}
      style={{ backgroundColor: Colors.background }}
      contentContainerStyle={styles.content}
    >
      <View style={styles.title}>
        <AppText
          role="heading"
          aria-level={2}
          style={[styles.titleText, { color: Colors.light_black, fontFamily: Fonts.bold }]}
          text={I18n.t('delivery_header_title')}
        />
      </View>
      <View style={!hasSaved && styles.lower}>
        {option('Location', I18n.t('delivery_search_by_location'), IconName.ic_gps, 'gps')}
        {option(
          'ZipCodeOrAddress',
          I18n.t('delivery_search_by_zipcode_or_address'),
          IconName.ic_search_location,
          'address',
        )}
      </View>
      {!hasSaved && <FetchedPlace query={query} />}
      {hasSaved && (
        <View style={styles.saved}>
          <View style={styles.band}>
            <Icon name={IconName.ic_history_usage} size={20} color={Colors.primary} />
            <AppText
              role="heading"
              aria-level={3}
              style={[styles.bandText, { color: Colors.light_black, fontFamily: Fonts.bold }]}
              text={I18n.t('delivery_address_usage_history')}
            />
          </View>
          {saved.map((address) => (
            <AddressItemView
              key={address.key}
              item={address}
              onItemPress={select}
              onItemRowOpen={setOpenKey}
              onItemRowDeletePress={remove}
              openingDeleteKey={openKey}
            />
          ))}
        </View>
      )}
    </ScrollView>
  );
}

/**
 * `flexGrow` lets the content fill the page when there is no list.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 16 },
  title: { alignItems: 'center', justifyContent: 'center', minHeight: 64, paddingHorizontal: 16 },
  titleText: { fontSize: 18, textAlign: 'center' },
  lower: { paddingTop: 32 },
  saved: { marginTop: 32 },
  band: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 44, paddingHorizontal: 16 },
  bandText: { fontSize: 14 },
});
