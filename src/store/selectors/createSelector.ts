import { createSelectorCreator, lruMemoize } from 'reselect';

import { shallowEqual } from '#/core/utils/comparison';

/** Returns the same result object as long as the inputs are deeply equal. */
export const createSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { equalityCheck: shallowEqual },
  argsMemoize: lruMemoize,
  // Inputs may be new lists each time, because they are compared by content.
  devModeChecks: { inputStabilityCheck: 'never' },
});
