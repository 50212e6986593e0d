import { loadTextFonts } from '#/core/fontLoader';
import { mountRoot } from '#/platform/root';

import type { Edition } from './edition';
import { Root } from './Root';

/**
 * The entry. All that this file imports is loaded before the first frame, so it is no more than the splash needs; the
 * app itself follows behind it. A build that carries several editions gives the list of them.
 */
export function startApp(edition: Edition, listResource?: readonly Edition[]): void {
  loadTextFonts();
  mountRoot(edition.name, () => <Root currentApp={edition} listResource={listResource} />);
}
