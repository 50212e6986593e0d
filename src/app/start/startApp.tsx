import { loadTextFonts, useFontsReady } from '#/core/fontLoader';
import { mountRoot } from '#/platform/root';

import { Root } from './Root';
import type { Edition } from './edition';

/**
 * The entry. What this file and its imports load comes before the first frame, so it is no more than the picture that
 * the frame shows; the app itself follows.
 */
export function startApp(edition: Edition): void {
  loadTextFonts();
  mountRoot(edition.name, function AppRoot() {
    return useFontsReady() ? <Root currentApp={edition} /> : null;
  });
}
