import { ApiService } from '#/core/api/ApiService';
import { AuthenticationHolder } from '#/core/api/AuthenticationHolder';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { shallowEqual } from '#/core/utils/comparison';
import { signInProviders } from '#/platform/signIn';
import type { Environment, EnvironmentConfig } from '#/resource/environment';
import { LoadConfigAction } from '#/store/actionTypes';
import type { StoreAccess } from '#/store/thunk';

/** For every load and every switch. A token never goes to the server of another environment. */
function prepareClients(environment: Environment, { getState }: StoreAccess): void {
  const { jwtToken, sessionHome } = getState().user;
  const isHome = environment.name === sessionHome;
  AuthenticationHolder.authentication = jwtToken && isHome ? { credentials: jwtToken } : undefined;
  ApiService.init({ ...environment });
  signInProviders.google.configure({
    clientId: environment.GOOGLE_CLIENT_ID,
    webClientId: environment.GOOGLE_WEB_CLIENT_ID,
  });
}

/**
 * Makes the servers known: at first the edition's own, later those of the state. After an update with other servers
 * these take the places of the old ones; what a developer has added stays behind them.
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
