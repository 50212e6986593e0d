import type { EnvironmentConfig } from '#/resource/environment';
import type { AppResources } from '#/resource/registry';

/** What makes one app of the core: its name, its look and texts, and its servers. */
export interface Edition {
  /** Shown as the app's name; in lower case also the scheme of its links. */
  name: string;
  resources: AppResources;
  config: EnvironmentConfig;
  /** Shown where developers choose among several. */
  version?: string;
}

/** What the entry starts the app with. */
export interface Editions {
  currentApp: Edition;
  /** All that the build carries, when there is a choice. */
  listResource?: readonly Edition[];
  changeApp?: (appName: string) => void;
}
