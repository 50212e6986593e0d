import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';

import type { Routes } from '#/core/navigation/routes';
import { Page } from '#/uikit/page/Page';

import { MapContent } from './MapContent';
import { ZipCodeOrAddressContent } from './ZipCodeOrAddressContent';

/** Finds the address for a delivery, by text or on a map. */
export function FindAddressScreen() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { type, title = '' } = useRoute<RouteProp<Routes, 'FindAddress'>>().params;
  const isMap = type === 'Location';
  // A swipe on the map must move the map, and not close the page.
  useEffect(() => navigation.setOptions({ gestureEnabled: !isMap }), [navigation, isMap]);
  return (
    <Page title={title} backgroundColor="white">
      {isMap ? <MapContent /> : <ZipCodeOrAddressContent />}
    </Page>
  );
}
