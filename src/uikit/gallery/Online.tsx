import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

const online = legacy_createStore(() => ({ connection: { isConnected: true } }));

/** For controls that read from the state whether there is a connection. */
export const Online = ({ children }: { children: ReactNode }) => <Provider store={online}>{children}</Provider>;
