import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

import type { Routes } from '#/core/navigation/routes';
import { HomeView } from '#/uikit/stores/HomeView';

/** Asks a new member for a first favourite store. */
export function FirstRunHome() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  return <HomeView navigation={navigation} />;
}
