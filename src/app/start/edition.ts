import type { EnvironmentConfig } from '#/resource/environment';
import type { AppResources } from '#/resource/registry';

/** Turns the core into the app of one chain. */
export interface Edition {
  /** The app's name. In lower case, it is also the scheme of the app's links. */
  name: string;
  resources: AppResources;
  config: EnvironmentConfig;
  /** Shown to developers who choose between several editions. */
  version?: string;
}

export interface Editions {
  currentApp: Edition;
  /** Only for builds with several editions: all of them. */
  listResource?: readonly Edition[];
  changeApp?: (appName: string) => void;
}
