import { signOutAtOnce } from '#/action/signIn/signOut';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import type { Environment } from '#/resource/environment';
import { ChangeEnvAction, LeftSessionEndedAction, UpdateEnvsAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';

const publishList = () => UpdateEnvsAction.of({ envs: ConfigLoader.envs });

/**
 * From here on the environment's name may stand for another server, so the member's session is ended at the one that
 * gave it. Sessions that could not be ended yet are given up: their tokens would go to the new one.
 */
const leaveServer =
  ({ name }: Environment): Thunk<void> =>
  (dispatch, getState) => {
    dispatch(signOutAtOnce());
    for (const session of getState().leftSessions.waiting) {
      if (session.environment === name) dispatch(LeftSessionEndedAction.of({ session }));
    }
  };

/** In force at once. The member signs out first: nothing of them goes to a server that a developer chooses. */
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

/** Only what a developer added can be removed. When it was in use, the first of the list takes its place. */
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
