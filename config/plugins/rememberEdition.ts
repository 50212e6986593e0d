import { type ConfigPlugin, withDangerousMod } from 'expo/config-plugins';

import { rememberEdition } from '../buildSettings';

/** Notes in both native projects which edition they are for, so that the bundler stops at another. */
const withEdition: ConfigPlugin = (config) =>
  (['android', 'ios'] as const).reduce(
    (changed, platform) =>
      withDangerousMod(changed, [
        platform,
        (project) => {
          rememberEdition(project.modRequest.platformProjectRoot);
          return project;
        },
      ]),
    config,
  );

export default withEdition;
