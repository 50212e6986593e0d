import type { ComponentType } from 'react';

import type { HiddenWhen } from '#/resource/homeLayout';

/**
 * A word of the editions' layout trees: what it draws, and what the app gives it. One file of `blocks/` a block or a
 * family of them; `homeBlocks.ts` puts the table together.
 */
export interface HomeBlock {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each block knows its own properties
  component: ComponentType<any>;
  /**
   * The block's own reading of the state, run within the block: select single values, and nothing else is drawn again
   * when they change. What a tree's node says wins.
   */
  useProps?: () => object;
  /** Wins over the node's own list. */
  hiddenWhens?: readonly HiddenWhen[];
}

export type HomeBlockTable = { readonly [name: string]: HomeBlock };

/** Checks that the app gives a block properties that it has. */
export function block<Props extends object>(
  component: ComponentType<Props>,
  useProps?: () => Partial<Props>,
  hiddenWhens?: readonly HiddenWhen[],
): HomeBlock {
  return { component, useProps, hiddenWhens };
}
