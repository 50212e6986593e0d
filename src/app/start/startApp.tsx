import { loadTextFonts } from '#/core/fontLoader';
import { mountRoot } from '#/platform/root';

import type { Edition } from './edition';
import { Root } from './Root';

/**
 * The entry. Everything that this file imports is loaded before the first frame, so it only imports what the splash
 * needs. The app itself is loaded afterwards. `listResource` is for builds with several editions.
 */
export function startApp(edition: Edition, listResource?: readonly Edition[]): void {
  loadTextFonts();
  mountRoot(edition.name, () => <Root currentApp={edition} listResource={listResource} />);
}
