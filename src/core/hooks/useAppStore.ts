import { useStore } from 'react-redux';
import type { Store } from 'redux';

import type { AppDispatch, AppState } from '#/core/handles/state';

/** For callbacks that read the state when they run. What a component draws comes from `useAppSelector`. */
export const useAppStore = useStore as () => Store<AppState> & { dispatch: AppDispatch };
