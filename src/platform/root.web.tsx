/*
 * Titles the page, starts `listenToKeys` and renders the component in strict mode into the element
 * `root`, which the page must contain.
 */
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';

import { listenToKeys } from './keys.web';
import type { MountRoot } from './root.types';

export const mountRoot: MountRoot = (name, Component) => {
  document.title = name;
  listenToKeys();
  createRoot(document.getElementById('root')!).render(
    <StrictMode>
      <Component />
    </StrictMode>,
  );
};
