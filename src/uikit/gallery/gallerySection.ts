import type { ComponentType } from 'react';

/** A control in all its states, for people and for screenshots. */
export interface GallerySection {
  /** Also part of the section's address: `/?gallery=Buttons` shows only the section with this name. */
  name: string;
  /** Shows every state with its name (see `State`). */
  Section: ComponentType;
}
