/*
 * Lists the servers from the store as rows that swipe open to a delete button. A press on a row
 * opens the form with that server, and "Add" opens it empty. The rows register their handles in a
 * map, through which the page keeps at most one row open and closes them all when it loses focus.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { SwipeRow, type SwipeRowHandle } from '#/uikit/lists/SwipeRow';
import { Page } from '#/uikit/page/Page';
import { Icon } from '#/uikit/text/Icon';

import type { ConfigurationRoutes } from './configuration';
import { removeEnvironment } from './environmentChanges';
import { environmentRow, EnvironmentTexts } from './EnvironmentTexts';
import { textButton } from './textButton';

/**
 * Used for the swipe distance and for the button's width, so an open row uncovers exactly the
 * button.
 */
const OPEN_WIDTH = 75;
const deleting = [{ name: 'delete', label: 'Delete' }];

/** Adds, changes and removes servers. */
export function EnvironmentEditList({ navigation }: StackScreenProps<ConfigurationRoutes, 'Edit'>) {
  const dispatch = useAppDispatch();
  const envs = useAppSelector(({ config }) => config.envs);
  // Handles of the mounted rows by server name. The map from the first render is kept, and
  // changing it causes no render.
  const rows = useRef(new Map<string, SwipeRowHandle>()).current;
  // Closes the rows except the named one. If `a` is open and `b` opens, `closeRows('b')` closes
  // `a`; without a name, every row closes.
  const closeRows = useCallback(
    (except?: string) => rows.forEach((row, name) => name !== except && row.close()),
    [rows],
  );
  // `addListener` returns the function that removes the listener, and the effect passes it on as
  // its cleanup.
  useEffect(() => navigation.addListener('blur', () => closeRows()), [closeRows, navigation]);

  // Reached from the button behind the row and from the row's accessible action alike.
  const remove = (environment: Environment) => {
    closeRows();
    dispatch(removeEnvironment(environment));
  };
  return (
    <Page
      title="Edit"
      topBar={{ rightButton: textButton('Add', () => navigation.navigate('Detail', {})) }}
      scrolls="page"
    >
      {envs.map((environment) => {
        // The name is both React's key and the key of the map, so it has to be unique: a second
        // row of the same name would replace the first one's handle. The row named `pro` has no
        // press handler and does not open the form.
        const { name } = environment;
        return (
          <SwipeRow
            key={name}
            ref={(row) => {
              // This ref is a new function at each render, so React runs the old cleanup and then
              // registers the row again. The cleanup also drops the handle of a removed server.
              if (row) rows.set(name, row);
              return () => void rows.delete(name);
            }}
            openWidth={OPEN_WIDTH}
            onOpen={() => closeRows(name)}
            onPress={name === 'pro' ? undefined : () => navigation.navigate('Detail', { item: environment })}
            actions={deleting}
            onAction={() => remove(environment)}
            behind={
              <PressArea
                isFinal
                label="Delete"
                onPress={() => remove(environment)}
                style={[styles.delete, { backgroundColor: R.Colors.deleteMessageButton }]}
              >
                <Icon name={R.IconName.ic_trash} size={24} color={R.Colors.white} />
              </PressArea>
            }
          >
            <View style={[environmentRow, { borderBottomColor: R.Colors.settingItemBorder }]}>
              <EnvironmentTexts environment={environment} />
            </View>
          </SwipeRow>
        );
      })}
    </Page>
  );
}

/**
 * Pinned to the right edge and stretched from top to bottom, so the button takes the height of its
 * row.
 */
const styles = StyleSheet.create({
  delete: {
    alignItems: 'center',
    bottom: 0,
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    top: 0,
    width: OPEN_WIDTH,
  },
});
