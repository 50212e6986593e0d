import type { ReactNode } from 'react';

import type { SlotSet } from '#/resource/templateLayouts';

export type { SlotSet };

/** Draws one place of a screen. It reads its material afresh at each call and keeps none of it. */
export type Slot<Material extends unknown[] = []> = (...material: Material) => ReactNode;

/** What a screen hands to its slots under one name. Entries have only the names that their screen uses. */
type Shared<Name extends string, Material> = [Material] extends [never]
  ? unknown
  : { readonly [Key in Name]: Material };

/**
 * A screen whose arrangement the edition chooses. Before each draw the screen writes its building blocks, data
 * and callbacks into the shared tables; then it calls the slots of `Template.Layout`. Screens and slots keep
 * references to all these tables, so they are changed in place and never replaced.
 */
export type TemplateEntry<
  Components extends object = never,
  Values extends object = never,
  Actions extends object = never,
  Slots = SlotSet,
  Flags extends object = object,
> = {
  /** The edition's choice: the slots in use, any of which may be missing, and the display flags. */
  readonly Template: { Layout?: Partial<Slots> } & Flags;
  /** The variants on offer, each a whole set of slots. */
  readonly Layout: { readonly [variant: string]: Slots };
} & Shared<'Components', [Components] extends [never] ? never : Partial<Components>> &
  Shared<'Values', Values> &
  Shared<'Actions', [Actions] extends [never] ? never : Partial<Actions>>;
