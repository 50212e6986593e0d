/*
 * Supplies the two parts of a splash screen, background and logo, by calling functions that others
 * put into the shared `Components` table. `Humvar` keeps the background of `Default` and replaces
 * only the logo.
 */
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

/**
 * Filled in place from outside. Until then the slots return `undefined` and draw nothing.
 */
const Components: Partial<SplashComponents> = {};

const Default: SplashSlots = {
  Background: () => Components.viewBackground?.(),
  Logo: () => Components.viewBaseLogo?.(),
};

/**
 * Each name is both a key of `R.Animation` and the React key of its cell, so names must differ.
 * The cells share the height evenly: two names give each one half.
 */
const stackedAnimations = ['anim_splash_01', 'anim_splash_02'] as const;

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
} satisfies TemplateEntry<SplashSlots>;

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'stretch' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
