import { R } from '#/resource/registry';
import { Splash } from '#/template/Splash';

import type { Edition } from './edition';

let inForce: Edition | undefined;

/** The splash calls this before the rest of the app is loaded. The second call does nothing. */
export function loadResources(edition: Edition): void {
  if (inForce === edition) return;
  inForce = edition;
  R.load(edition.resources);
  // The other templates are loaded later, with the app.
  Object.assign(Splash.Template, edition.resources.Layout?.splashLayout);
}
