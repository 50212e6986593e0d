import * as NetInfo from '@react-native-community/netinfo';

import type { Connectivity } from './connectivity.types';

// The app only needs to know whether there is a network. Without this, the library also sends requests to an
// outside server now and then.
NetInfo.configure({ reachabilityShouldRun: () => false });

const isOnline = (state: NetInfo.NetInfoState) => state.isConnected === true;

export const connectivity: Connectivity = {
  isOnline: async () => isOnline(await NetInfo.fetch()),
  subscribe(listener) {
    let last: boolean | undefined;
    return NetInfo.addEventListener((state) => {
      // The library also reports a new signal strength or kind of network.
      if (isOnline(state) === last) return;
      last = isOnline(state);
      listener(last);
    });
  },
};
