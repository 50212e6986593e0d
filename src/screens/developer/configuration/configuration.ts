import { createContext, useContext } from 'react';

import type { Environment } from '#/resource/environment';
import type { AppResources } from '#/resource/registry';

/** One of the editions that a build carries. */
export interface EditionEntry {
  name: string;
  resources: AppResources;
  version?: string;
}

/** The pages of the configuration screen. The app's own routes do not know them. */
export type ConfigurationRoutes = {
  App: undefined;
  View: undefined;
  Edit: undefined;
  /** Without `item`, the page adds a new environment. */
  Detail: { item?: Environment };
};

export interface Configuration {
  listResource?: readonly EditionEntry[];
  /** The running edition. Undefined before the first choice. */
  currentApp?: EditionEntry;
  /** The edition that is chosen here. It runs from the next start on. */
  activedApp?: EditionEntry;
  changeApp: (edition: EditionEntry) => void;
  /** Signs the member out and starts the app with what was chosen. */
  save: () => void;
  isSaving: boolean;
}

export const ConfigurationContext = createContext<Configuration | null>(null);

export function useConfiguration(): Configuration {
  const configuration = useContext(ConfigurationContext);
  if (!configuration) throw new Error('No configuration screen around');
  return configuration;
}
