import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';

import type { MountRoot } from './root.types';

export const mountRoot: MountRoot = (name, component) => {
  AppRegistry.registerComponent(name, () => component);
  // The generated native projects look for the component under Expo's own name.
  registerRootComponent(component);
};
