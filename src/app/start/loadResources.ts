import { R } from '#/resource/registry';
import { Splash } from '#/template/Splash';

import type { Edition } from './edition';

let inForce: Edition | undefined;

/** The splash needs the edition's resources before the rest of the app is there, which then finds them loaded. */
export function loadResources(edition: Edition): void {
  if (inForce === edition) return;
  inForce = edition;
  R.load(edition.resources);
  // The other templates come with the app.
  Object.assign(Splash.Template, edition.resources.Layout?.splashLayout);
}
