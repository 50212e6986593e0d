/*
 * Gives components the store's `dispatch` under the store's own type.
 */
import { useDispatch } from 'react-redux';

import type { AppDispatch } from '#/core/handles/state';

export const useAppDispatch: () => AppDispatch = useDispatch as () => AppDispatch;
