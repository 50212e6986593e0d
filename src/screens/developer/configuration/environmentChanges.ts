import { signOutAtOnce } from '#/action/signIn/signOut';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment } from '#/resource/environment';
import { ChangeEnvAction, LeftSessionEndedAction, UpdateEnvsAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';

const publishList = () => UpdateEnvsAction.of({ envs: ConfigLoader.envs });

/**
 * From now on, the environment's name may stand for another server. So the member is signed out at the old one first.
 * Failed sign-outs that still wait for a retry are dropped, because their tokens would go to the new server.
 */
const leaveServer =
  ({ name }: Environment): Thunk<void> =>
  (dispatch, getState) => {
    dispatch(signOutAtOnce());
    for (const session of getState().leftSessions.waiting) {
      if (session.environment === name) dispatch(LeftSessionEndedAction.of({ session }));
    }
  };

/** Takes effect at once. The member is signed out first, so that none of their data goes to the new server. */
export const selectEnvironment =
  (environment: Environment): Thunk<void> =>
  (dispatch) => {
    dispatch(signOutAtOnce());
    ConfigLoader.changeEnv(environment);
    dispatch(ChangeEnvAction.of({ active: environment.name }));
  };

export const addEnvironment =
  (environment: Environment): Thunk<void> =>
  (dispatch) => {
    ConfigLoader.add(environment);
    dispatch(publishList());
  };

export const editEnvironment =
  (environment: Environment, changed: Environment): Thunk<void> =>
  (dispatch) => {
    dispatch(leaveServer(environment));
    ConfigLoader.replace(environment, changed);
    dispatch(publishList());
    if (ConfigLoader.activeEnv() === changed) ConfigLoader.changeEnv(changed);
  };

/** Removes an environment that a developer has added. If it was active, the first one of the list becomes active. */
export const removeEnvironment =
  (environment: Environment): Thunk<void> =>
  (dispatch) => {
    if (!ConfigLoader.isAdded(environment)) return;
    const wasActive = ConfigLoader.activeEnv() === environment;
    dispatch(leaveServer(environment));
    ConfigLoader.remove(environment);
    dispatch(publishList());
    if (wasActive) dispatch(selectEnvironment(ConfigLoader.envs[0]!));
  };
