import { fetchAndActivate, getRemoteConfig, getString } from '@react-native-firebase/remote-config';

import type { RemoteValues } from './remoteConfig.types';

/** In milliseconds. The app's start waits for the values, and the library's own limit is a minute. */
const FETCH_LIMIT = 10_000;

export const remoteConfig: RemoteValues = {
  fetch(maxAgeSeconds) {
    const service = getRemoteConfig();
    service.settings = { minimumFetchIntervalMillis: maxAgeSeconds * 1000, fetchTimeoutMillis: FETCH_LIMIT };
    return fetchAndActivate(service);
  },
  getText: (key) => getString(getRemoteConfig(), key),
};
