import type { ReactNode } from 'react';

/** Draws one place of a screen. It reads the shared tables at each call and keeps nothing of them. */
export type Slot<Material extends unknown[] = []> = (...material: Material) => ReactNode;

/**
 * A screen whose arrangement the edition chooses. Before each draw, the screen writes its building blocks, data and
 * callbacks into the shared tables. Then it calls the slots of `Template.Layout`. Screens and slots keep references to
 * these tables, so change them in place and never replace them.
 */
export interface TemplateEntry<Slots> {
  /** The edition's choice: the display flags and the slots, of which any may be missing. */
  readonly Template: { Layout?: Partial<Slots> };
  /** The variants on offer, each a whole set of slots. */
  readonly Layout: { readonly [variant: string]: Slots };
  // The shared tables that the screen uses.
  readonly Components?: object;
  readonly Values?: object;
  readonly Actions?: object;
}
