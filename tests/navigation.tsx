/**
 * The real app, with one more page that shows what the navigation library reports to it. Tests can also reach the app's
 * state and layouts.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

import { mainStackScreens, tabScreens } from '#/app/shell/screens';
import { startApp } from '#/app/start/startApp';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import { getAppState } from '#/store/store';
import { T } from '#/template/registry';
import { edition } from '#edition';

declare global {
  interface Window {
    navigationService: typeof NavigationService;
    transitions: string[];
    appState: typeof getAppState;
    /** Changes layouts as an edition does. Only views that are drawn afterwards use them. */
    loadLayouts: typeof T.load;
  }
}
window.appState = getAppState;
window.loadLayouts = T.load;
window.navigationService = NavigationService;
window.transitions = [];

function probe(name: string) {
  return function Probe() {
    const navigation = useNavigation<StackNavigationProp<Routes>>();
    const [settled, setSettled] = useState(false);
    useTransitionEnd(() => setSettled(true));
    useEffect(
      () =>
        navigation.addListener('transitionEnd', ({ data }) => {
          window.transitions.push(`${name} ${data.closing ? 'closed' : 'opened'}`);
        }),
      [navigation],
    );
    return <Text>{`${name} ${settled ? 'settled' : 'moving'}`}</Text>;
  };
}
mainStackScreens.ImageView = { screen: probe('page') };
tabScreens.POINT!.OnlineShoppingScreen = { screen: probe('page of the tab') };

startApp(edition);
