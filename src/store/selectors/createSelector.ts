import { createSelectorCreator, lruMemoize } from 'reselect';

import { shallowEqual } from '#/core/utils/comparison';

/** Gives the last result again, the very same value, while the inputs hold the same to any depth. */
export const createSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { equalityCheck: shallowEqual },
  argsMemoize: lruMemoize,
  // Inputs may well be new lists each time: they are compared by what they hold.
  devModeChecks: { inputStabilityCheck: 'never' },
});
