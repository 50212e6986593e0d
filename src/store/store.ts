import { applyMiddleware, legacy_createStore as createStore, type Store } from 'redux';

import { type AppDispatch as Dispatch, stages } from './dispatch';
import { persist, type Persistor } from './persistence';
import { reducers } from './rootReducer';
import type { RootState } from './slices/slices';

// In this block, `AppDispatch` would mean that module's own type. The alias `Dispatch` avoids this.
declare module '#/core/handles/state' {
  interface StoreTypes {
    state: RootState;
    dispatch: Dispatch;
  }
}

export type AppStore = Store<RootState> & { dispatch: Dispatch };

export function configureStore(rootReducer: typeof reducers): { store: AppStore; persistor: Persistor } {
  const store = createStore(rootReducer as never, applyMiddleware(...stages)) as AppStore;
  return { store, persistor: persist(store) };
}

/** The app's only store. */
export const { store, persistor } = configureStore(reducers);

export const getAppState = (): RootState => store.getState();
