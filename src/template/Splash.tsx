import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { AnimationAsset } from '#/resource/animations';
import { R } from '#/resource/registry';

import type { Slot, TemplateEntry } from './template';

export interface SplashComponents {
  viewBackground: () => ReactNode;
  viewBaseLogo: () => ReactNode;
  /** Plays once. The splash goes on as soon as the first animation ends. */
  lottieView: (animation: AnimationAsset | undefined) => ReactNode;
}
export type SplashSlots = {
  Background: Slot;
  Logo: Slot;
};

const Components: Partial<SplashComponents> = {};

const Default: SplashSlots = {
  Background: () => Components.viewBackground?.(),
  Logo: () => Components.viewBaseLogo?.(),
};

/** Read before any edition is loaded. An edition can fill these two places, but not add more. */
const stackedAnimations = Object.keys(R.Animation).filter((name): name is `anim_splash_0${1 | 2}` =>
  name.startsWith('anim_splash_0'),
);

/** Several animations, one above the other. */
const Humvar: SplashSlots = {
  ...Default,
  Logo: () => (
    <View style={styles.column}>
      {stackedAnimations.map((name) => (
        <View key={name} style={styles.cell}>
          {Components.lottieView?.(R.Animation[name])}
        </View>
      ))}
    </View>
  ),
};

const Layout = { Default, Humvar };

export const Splash = {
  Template: { Layout: Default } as { Layout?: Partial<SplashSlots> },
  Layout,
  Components,
} satisfies TemplateEntry<SplashComponents, never, never, SplashSlots>;

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'stretch' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
