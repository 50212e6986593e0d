import { type ReactNode, useEffect, useState } from 'react';
import { Provider } from 'react-redux';

import { getLogger } from '#/core/log/AppLogger';
import { persistor, store } from '#/store/store';

import { AppContainer } from './AppContainer';
import type { Editions } from './edition';
import { settleDeviceKey } from './startUp/deviceKey';

// From here, since a part of the app that is loaded by itself would take what both need into the first one.
export { recordCrash } from '#/core/log/recordCrash';
export { startPlain } from './plainStart';

interface PlatformProps extends Editions {
  children?: ReactNode;
}

/** Both before the first request. What cannot be read is no reason to keep the member out. */
const restored = Promise.all([persistor.ready, settleDeviceKey()]).catch((error: unknown) =>
  getLogger().error('The last state cannot be restored', error),
);

/** Holds everything back until the last run's state is there. */
export function Platform({ children, ...container }: PlatformProps) {
  const [isRestored, setRestored] = useState(false);
  useEffect(() => {
    void restored.then(() => setRestored(true));
  }, []);
  if (!isRestored) return null;
  return (
    <Provider store={store}>
      <AppContainer {...container} />
      {children}
    </Provider>
  );
}
