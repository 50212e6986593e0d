import { CmsLinker } from '#/action/cms/cmsLinker';
import { AppInfo, editionInForce } from '#/core/appInfo';
import { getLogger } from '#/core/log/AppLogger';
import { R } from '#/resource/registry';
import type { StoreAccess } from '#/store/thunk';
import { T } from '#/template/registry';

import type { Edition, Editions } from './edition';
import { faultsOfEdition } from './editionFaults';
import { loadEnvironments } from './environments';
import { loadResources } from './loadResources';

/** The edition that was chosen in an earlier run. If the build no longer has it, the entry's edition. */
function choose({ currentApp, listResource }: Editions, appName: string): Edition {
  return listResource?.find(({ name }) => name === appName) ?? currentApp;
}

/** Tells developers what is wrong with an edition, in the console and in the app's own log. */
function tellFaults({ resources }: Edition): void {
  for (const fault of faultsOfEdition(resources)) {
    console.warn(fault);
    getLogger().warn(fault);
  }
}

/** Applies the edition's resources, layouts and servers. */
export function loadEdition(editions: Editions, store: StoreAccess): Edition {
  const edition = choose(editions, store.getState().config.appName);
  editionInForce.name = edition.name;
  loadResources(edition);
  T.load(edition.resources.Layout);
  if (AppInfo.flavor.toLowerCase() !== 'pro') tellFaults(edition);
  CmsLinker.setup(R);
  loadEnvironments(edition.config, store);
  return edition;
}
