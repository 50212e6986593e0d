import { AppInfo } from '#/core/appInfo';
import type { Environment, EnvironmentConfig } from '#/resource/environment';

/** The edition's table, or the copy of it in the stored state. */
interface StoredConfig extends EnvironmentConfig {
  baseEnvs?: Environment[];
}

/** The server environments: the edition's own first, then those that a developer added. */
export const ConfigLoader = {
  /** The edition's environments, which cannot be removed. */
  baseEnvs: [] as Environment[],
  envs: [] as Environment[],
  active: '',
  /** Unique for each installation. It is set before the first request. */
  deviceKey: '',
  /** Called after every load and switch; the app root prepares the server client there. */
  onChangeEnv: undefined as ((environment: Environment) => void) | undefined,

  /**
   * The application state holds this same array, so no change may happen in place. Each change makes a new array,
   * which the caller also has to store in the state. Only editions pass `forcedActive`: the environment to begin with.
   */
  load(config: StoredConfig, firstRun: boolean, forcedActive = ''): void {
    this.envs = config.envs;
    if (config.baseEnvs) this.baseEnvs = config.baseEnvs;
    if (firstRun || forcedActive) this.baseEnvs = [...config.envs];
    this.active = forcedActive || (firstRun ? AppInfo.flavor.toLowerCase() : config.active);
    this.tellChange();
  },

  changeEnv(environment: Environment): void {
    this.active = environment.name;
    this.tellChange();
  },

  add(environment: Environment): void {
    this.envs = [...this.envs, environment];
  },

  replace(environment: Environment, changed: Environment): void {
    this.envs = this.envs.map((each) => (each === environment ? changed : each));
  },

  /** Whether a developer added it. Only added environments can be removed. */
  isAdded(environment: Environment): boolean {
    return this.envs.indexOf(environment) >= this.baseEnvs.length;
  },

  remove(environment: Environment): void {
    if (this.isAdded(environment)) this.envs = this.envs.filter((each) => each !== environment);
  },

  /** The environment named `active`, otherwise the first. Undefined before the first load. */
  activeEnv(): Environment | undefined {
    return this.envs.find(({ name }) => name === this.active) ?? this.envs[0];
  },

  tellChange(): void {
    const environment = this.activeEnv();
    if (environment) this.onChangeEnv?.(environment);
  },
};
