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

  /** Keeps the list of `config` itself, so that the developer screens and the loader see one list. */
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
    this.envs.push(environment);
  },

  remove(environment: Environment): void {
    const position = this.envs.indexOf(environment);
    if (position >= this.baseEnvs.length) this.envs.splice(position, 1);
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
