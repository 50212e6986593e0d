import { loadTextFonts, useFontsReady } from '#/core/fontLoader';
import { mountRoot } from '#/platform/root';

import { Root } from './Root';
import type { Edition } from './edition';

export function startApp(edition: Edition): void {
  loadTextFonts();
  mountRoot(edition.name, function AppRoot() {
    return useFontsReady() ? <Root currentApp={edition} /> : null;
  });
}
