/*
 * Runs the first-run pages in a stack of their own, with the drawer shell as one of them.
 * HomeScreen builds onStoreSelected and hands it down through screenProps, and each entry of
 * screens picks the part that its page gets. A chosen store goes to addFavoriteStore, and the page
 * that chose it learns the outcome through done.
 */
import type { NavigationProp } from '@react-navigation/native';
import { useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { addFavoriteStore } from '#/action/stores/favouriteStores';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { PlatformStore } from '#/core/api/types/store';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { Deeplink } from './Deeplink';
import { DrawerContainer, type DrawerContainerProps } from './DrawerContainer';

/** Called with a function that opens the main screen, or without one if the store could not be added. */
type StoreAdded = (openMainScreen?: () => void) => void;

/**
 * What the stack holds for all its pages: the callback for the search pages and the shell's own
 * props for the main screen.
 */
export interface FirstRunProps extends DrawerContainerProps {
  onStoreSelected: (store: PlatformStore, done?: StoreAdded) => void;
}

interface HomeScreenProps extends DrawerContainerProps {
  /** The root stack's navigation. */
  navigation: NavigationProp<Routes>;
}

function DrawerPage({ screenProps }: { screenProps: DrawerContainerProps }) {
  return <DrawerContainer {...screenProps} />;
}

/**
 * Both search pages get the callback alone, without the shell's props.
 */
const chooses = ({ onStoreSelected }: FirstRunProps) => ({ onStoreSelected });

const screens: Screens<FirstRunProps> = {
  HomeScreen: {},
  SearchAreaScreen: { passes: chooses },
  SearchMapScreen: { passes: chooses },
  MainScreen: {
    screen: DrawerPage,
    // Leaves out onStoreSelected, which the drawer has no use for.
    passes: ({ barStyle, currentTab }): DrawerContainerProps => ({ barStyle, currentTab }),
  },
};

/** The first-run screen of some editions. A new member chooses a favourite store here. */
export function HomeScreen({ navigation, barStyle, currentTab }: HomeScreenProps) {
  const dispatch = useAppDispatch();
  // A ref, because it changes at once. A state value would still be false for a second press
  // before the next render.
  const isAdding = useRef(false);

  const screenProps = useMemo<FirstRunProps>(() => {
    const onStoreSelected: FirstRunProps['onStoreSelected'] = async (store, done) => {
      // A store chosen during a running attempt is dropped, and its done is not called.
      if (isAdding.current) return;
      isAdding.current = true;
      // Turns a rejection into a value, so the lines below run in both cases and the lock is
      // released. The error is wrapped in an object, so that failure is truthy whatever was
      // thrown.
      const failure = await dispatch(addFavoriteStore(store)).then(
        () => undefined,
        (error: unknown) => ({ error }),
      );
      isAdding.current = false;
      if (failure) Toast.tellFailure(failure.error);
      // On success the page gets the function and decides itself when to open the main screen. On
      // failure it gets undefined and stays where it is, free to choose again.
      done?.(failure ? undefined : () => navigation.navigate('MainScreen'));
    };
    return { barStyle, currentTab, onStoreSelected };
  }, [barStyle, currentTab, dispatch, navigation]);

  return (
    <View style={styles.screen}>
      <ScreenStack
        screens={screens}
        screenProps={screenProps}
        options={{ cardStyle: { backgroundColor: R.Colors.athens_grey } }}
      />
      <Deeplink />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
