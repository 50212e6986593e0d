import type { ReactNode } from 'react';

import type { SlotSet } from '#/resource/templateLayouts';

export type { SlotSet };

/** Draws one place of a screen. It reads the shared tables at each call and keeps nothing of them. */
export type Slot<Material extends unknown[] = []> = (...material: Material) => ReactNode;

/** A table that the screen shares with its slots. An entry has only the tables that its screen uses. */
type Shared<Name extends string, Material> = [Material] extends [never]
  ? unknown
  : { readonly [Key in Name]: Material };

/**
 * A screen whose arrangement the edition chooses. Before each draw, the screen writes its building blocks, data and
 * callbacks into the shared tables. Then it calls the slots of `Template.Layout`. Screens and slots keep references to
 * these tables, so change them in place and never replace them.
 */
export type TemplateEntry<
  Components extends object = never,
  Values extends object = never,
  Actions extends object = never,
  Slots = SlotSet,
  Flags extends object = object,
> = {
  /** The edition's choice: the display flags and the slots, of which any may be missing. */
  readonly Template: { Layout?: Partial<Slots> } & Flags;
  /** The variants on offer, each a whole set of slots. */
  readonly Layout: { readonly [variant: string]: Slots };
} & Shared<'Components', [Components] extends [never] ? never : Partial<Components>> &
  Shared<'Values', Values> &
  Shared<'Actions', [Actions] extends [never] ? never : Partial<Actions>>;
