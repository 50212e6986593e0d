import { CmsLinker } from '#/action/cms/cmsLinker';
import { editionInForce } from '#/core/appInfo';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';
import { T } from '#/template/registry';

import type { Edition, Editions } from './edition';
import { loadEnvironments } from './environments';
import { loadResources } from './loadResources';

/** The edition that was chosen in an earlier run. If the build no longer has it, the entry's edition. */
function choose({ currentApp, listResource }: Editions, appName: string): Edition {
  return listResource?.find(({ name }) => name === appName) ?? currentApp;
}

/** Applies the edition's resources, layouts and servers. */
export function loadEdition(editions: Editions, store: StoreAccess): Edition {
  const edition = choose(editions, store.getState().config.appName);
  editionInForce.name = edition.name;
  loadResources(edition);
  T.load(edition.resources.Layout);
  CmsLinker.setup(R);
  loadEnvironments(edition.config, store);
  return edition;
}
