/*
 * Gives components `useSelector` with the state already typed.
 */
import { useSelector } from 'react-redux';

import type { AppState } from '#/core/handles/state';

export const useAppSelector = useSelector.withTypes<AppState>();
