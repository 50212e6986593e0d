import type { ComponentType } from 'react';

import type { HiddenWhen } from '#/resource/homeLayout';

/**
 * A block of the editions' layout trees: the component that draws it, and the properties that the app gives it.
 * `homeBlocks.ts` lists all blocks by name.
 */
export interface HomeBlock {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each block knows its own properties
  component: ComponentType<any>;
  /**
   * A hook that reads the block's properties from the state. It runs inside the block: if it selects single values, a
   * change redraws only this block. Properties from the tree override them.
   */
  useProps?: () => object;
  /** Replaces the list of the tree's node. */
  hiddenWhens?: readonly HiddenWhen[];
}

export type HomeBlockTable = { readonly [name: string]: HomeBlock };

/** Makes a block. The compiler checks that `useProps` returns only properties of the component. */
export function block<Props extends object, Given extends Partial<Props>>(
  component: ComponentType<Props>,
  useProps?: () => Given & { [Name in Exclude<keyof Given, keyof Props>]: never },
  hiddenWhens?: readonly HiddenWhen[],
): HomeBlock {
  return { component, useProps, hiddenWhens };
}
