/*
 * Shows the servers from the store as radio rows and lets a long press switch to one. The press
 * dispatches `selectEnvironment`, which changes the server at once; the new `active` name then
 * comes back through the store and moves the dot. The Save button is a separate step: it calls
 * `save` from the surrounding configuration context, and while that runs the rows and both top bar
 * buttons are disabled.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Page } from '#/uikit/page/Page';

import { type ConfigurationRoutes, useConfiguration } from './configuration';
import { selectEnvironment } from './environmentChanges';
import { environmentRow, EnvironmentTexts } from './EnvironmentTexts';
import { textButton } from './textButton';

/** A choice signs the member out, so a short touch is not enough. */
const HOLD = 1000;

/**
 * The outline stays when the row is not chosen, so only the dot inside comes and goes.
 */
function Ring({ isChosen }: { isChosen: boolean }) {
  const { primary } = R.Colors;
  return (
    <View style={[styles.ring, { borderColor: primary }]}>
      {isChosen && <View style={[styles.dot, { backgroundColor: primary }]} />}
    </View>
  );
}

/** The servers that the app can talk to; a long touch chooses one. */
export function EnvironmentList({ navigation }: StackScreenProps<ConfigurationRoutes, 'View'>) {
  const dispatch = useAppDispatch();
  // Read from the store and not from `ConfigLoader`, so that the page renders again when a changed
  // list is published.
  const envs = useAppSelector(({ config }) => config.envs);
  const active = useAppSelector(({ config }) => config.active);
  // Throws if no `ConfigurationContext` provider is above this page.
  const { save, isSaving } = useConfiguration();
  const line = { borderBottomColor: R.Colors.settingItemBorder };
  return (
    <Page
      title="Configuration"
      topBar={{
        leftButton: textButton('Save', save, isSaving),
        rightButton: textButton('Edit', () => navigation.navigate('Edit'), isSaving),
      }}
      scrolls="page"
    >
      {envs.map((environment) =>
        environment.name === 'pro' ? (
          <View key={environment.name} style={[environmentRow, line]}>
            <EnvironmentTexts environment={environment} />
          </View>
        ) : (
          <PressArea
            key={environment.name}
            role="radio"
            aria-checked={environment.name === active}
            disabled={isSaving}
            delayLongPress={HOLD}
            onLongPress={() => dispatch(selectEnvironment(environment))}
            style={[environmentRow, line]}
          >
            <EnvironmentTexts environment={environment} />
            <Ring isChosen={environment.name === active} />
          </PressArea>
        ),
      )}
    </Page>
  );
}

/**
 * The radius is half the side in both styles, 12 of 24 and 6 of 12, which makes them circles.
 */
const styles = StyleSheet.create({
  ring: { alignItems: 'center', borderRadius: 12, borderWidth: 2, height: 24, justifyContent: 'center', width: 24 },
  dot: { borderRadius: 6, height: 12, width: 12 },
});
