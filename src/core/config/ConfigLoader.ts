import { AppInfo } from '#/core/appInfo';
import type { Environment, EnvironmentConfig } from '#/resource/environment';

/** The edition's table, or what the state kept of it. */
interface StoredConfig extends EnvironmentConfig {
  baseEnvs?: Environment[];
}

/** The server environments: the edition's own first, then those that a developer added. */
export const ConfigLoader = {
  /** The edition's environments, which cannot be removed. */
  baseEnvs: [] as Environment[],
  envs: [] as Environment[],
  active: '',
  /** One for each installation; set by the start-up before the first request. */
  deviceKey: '',
  /** Called after every load and switch; the app root prepares the server client there. */
  onChangeEnv: undefined as ((environment: Environment) => void) | undefined,

  /** The state holds this very list: each change makes a new one, for the caller to store there as well. */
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

  /** Whether a developer added it: the edition's own cannot be removed. */
  isAdded(environment: Environment): boolean {
    return this.envs.indexOf(environment) >= this.baseEnvs.length;
  },

  remove(environment: Environment): void {
    if (this.isAdded(environment)) this.envs = this.envs.filter((each) => each !== environment);
  },

  /** The environment named `active`, else the first; none before the first load. */
  activeEnv(): Environment | undefined {
    return this.envs.find(({ name }) => name === this.active) ?? this.envs[0];
  },

  tellChange(): void {
    const environment = this.activeEnv();
    if (environment) this.onChangeEnv?.(environment);
  },
};
