import { useSyncExternalStore } from 'react';

import type { PointAccountView } from '#/store/selectors/pointAccount';
import { usePointAccounts } from '#/uikit/points/PointAccounts';

/**
 * A value of the member's first account. Some blocks always show that account, whichever one is selected. Select texts
 * and numbers, as with `useCurrentAccount`.
 */
export function useFirstAccount<Value>(select: (account: PointAccountView | undefined) => Value): Value {
  const accounts = usePointAccounts();
  return useSyncExternalStore(accounts.subscribe, () => select(accounts.get().data[0]));
}
