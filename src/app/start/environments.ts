import { initApi } from '#/core/api/api';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { shallowEqual } from '#/core/utils/comparison';
import { signInProviders } from '#/platform/signIn';
import type { Environment, EnvironmentConfig } from '#/resource/environment';
import { LoadConfigAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

/** Runs when the environments are loaded and at each change. A token is never sent to another environment. */
function prepareClients(environment: Environment, { getState }: StoreAccess): void {
  const { jwtToken, sessionHome } = getState().user;
  const isHome = environment.name === sessionHome;
  AuthenticationHolder.authentication = jwtToken && isHome ? { credentials: jwtToken } : undefined;
  initApi({ ...environment });
  signInProviders.google.configure({
    clientId: environment.GOOGLE_CLIENT_ID,
    webClientId: environment.GOOGLE_WEB_CLIENT_ID,
  });
}

/**
 * Loads the server environments. The first run takes them from the edition, later runs from the state. If an update of
 * the app brings other servers, they replace the old ones. Servers that a developer has added stay.
 */
export function loadEnvironments(table: EnvironmentConfig | undefined, store: StoreAccess): void {
  const kept = store.getState().config;
  const isFirstRun = kept.envs.length === 0;
  ConfigLoader.onChangeEnv = (environment) => prepareClients(environment, store);
  if (!table || (!isFirstRun && shallowEqual(kept.baseEnvs, table.envs))) {
    ConfigLoader.load(kept, false);
    return;
  }
  const added = kept.envs.slice(kept.baseEnvs.length || table.envs.length);
  const baseEnvs = [...table.envs];
  ConfigLoader.load({ envs: [...table.envs, ...added], baseEnvs, active: kept.active }, isFirstRun);
  store.dispatch(LoadConfigAction.of({ baseEnvs, envs: ConfigLoader.envs, active: ConfigLoader.active }));
}
