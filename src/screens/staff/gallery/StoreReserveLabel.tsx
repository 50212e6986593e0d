/*
 * Two headers for a store's page: its name in a coloured box, or its name above a button for
 * booking. Both draw the name through `StoreName`, so it looks the same in either. The button
 * appears if the store has an address for reservations, and the kind of address decides how it
 * opens.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { openAppointmentWebsite } from '#/action/appointments';
import { Analytics } from '#/core/analytics/Analytics';
import type { PlatformStore } from '#/core/api/types/store';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

function StoreName({ store }: { store: PlatformStore }) {
  return (
    <AppText
      role="heading"
      numberOfLines={2}
      style={[styles.name, { color: R.Colors.galleryStoreHeader }]}
      text={store.namePublic}
    />
  );
}

/**
 * The variant without booking. It takes the same prop as `StoreReserveLabel`, so a page can use
 * one in place of the other.
 */
export function StoreLabel({ store }: { store: PlatformStore }) {
  return (
    <View style={[styles.label, { backgroundColor: R.Colors.galleryStoreContainer }]}>
      <StoreName store={store} />
    </View>
  );
}

/** The name of the store, with a button for its booking page if it has one. */
export function StoreReserveLabel({ store }: { store: PlatformStore }) {
  // Taken from the context instead of a prop, which keeps `store` the only prop. The label must
  // therefore be drawn inside a navigator.
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const dispatch = useAppDispatch();
  // A store without an address gets the default, the very value that hides the button below.
  const { reservationUrl: url = '' } = store;
  // Names the button and also the top bar of the page that it opens.
  const title = R.I18n.t('staff_introduce_reserve_button');
  // The event is logged before the branch, so it counts both ways of opening. Pages of the
  // platform go through an action that receives the store and the navigation; other addresses go
  // to `launchURL`.
  const reserve = () => {
    Analytics.logEvent('open_appointment_website', { url });
    if (!isPlatformPage(url)) Communication.launchURL(url);
    else dispatch(openAppointmentWebsite(store, navigation, { useTopBar: true, topBarTitle: title }));
  };
  return (
    <View style={styles.reserve}>
      <StoreName store={store} />
      {url !== '' && (
        <ColoredButton
          title={title}
          titleColor={R.Colors.galleryStaffIntroduceReserveButtonText}
          backgroundColor={R.Colors.galleryStaffIntroduceReserveButtonBg}
          onClicked={reserve}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { alignItems: 'center', borderRadius: 8, height: 64, justifyContent: 'center', margin: 32, padding: 8 },
  name: { fontSize: 16, textAlign: 'center' },
  reserve: { gap: 16, margin: 32 },
});
