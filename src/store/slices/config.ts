import type { Environment } from '#/resource/environment';

import { createSlice } from './slice';

export interface ConfigState {
  /** Shows the developers' configuration screen instead of the app. */
  isShowed: boolean;
  /** The edition's own environments as they were when `envs` was last built from them. */
  baseEnvs: Environment[];
  /** The edition's environments and those that a developer added. */
  envs: Environment[];
  /** Name of the environment in use. */
  active: string;
  /** The edition's name, in a build that contains several. */
  appName: string;
  isTransformer: boolean;
}

const defaults: ConfigState = {
  isShowed: false,
  baseEnvs: [],
  envs: [],
  active: 'dev',
  appName: '',
  isTransformer: false,
};

export const config = createSlice(() => defaults, {
  CHANGE_APP: (_state, { appName }) => ({ ...defaults, appName }),
  CHANGE_CONFIG: (state, { isTransformer }) => ({ ...state, isTransformer }),
  LOAD_CONFIG: (state, { baseEnvs = [], envs = [], active = defaults.active }) => ({
    ...state,
    baseEnvs,
    envs,
    active,
  }),
  TOGGLE_SHOW_CONFIGURATION: (state, { isShowed = false }) => ({ ...state, isShowed }),
  CHANGE_ENV: (state, { active = defaults.active }) => ({ ...state, active }),
  UPDATE_ENVS: (state, { envs = [] }) => ({ ...state, envs }),
});
