import type { ComponentType } from 'react';

/** A control of the kit in all its states, for the eye and for screenshots. */
export interface GallerySection {
  /** Names the section and its address: `/?gallery=Buttons` draws it alone. */
  name: string;
  /** Draws every state with its name beside it (see `State`). */
  Section: ComponentType;
}
