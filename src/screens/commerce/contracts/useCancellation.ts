import { useRef, useState } from 'react';

import { cancelAutoRenewSubscription, fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import { patiently } from '#/core/api/patiently';
import { askUntilKnown } from '#/core/askUntilKnown';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import { queryClient } from '#/store/queries';
import { firstAccountId } from '#/store/selectors/membership';

/** Cancels the renewal of a contract. Calls `onEnd` once the platform has done so. */
export function useCancellation(onEnd: () => void) {
  const { dispatch, getState } = useAppStore();
  const isOnline = useConnectionCheck();
  const [isCancelling, setCancelling] = useState(false);
  const isRunning = useRef(false);

  const refetch = () =>
    dispatch(fetchSubscriptions()).catch(() => {
      // The page would still show the ended contract. It now fetches again, and tells if that fails.
      void queryClient.invalidateQueries({ queryKey: ['contracts'] });
    });
  const isEnded = (contractId: string) =>
    getState().subscription.listSubscription.find(({ id }) => id === contractId)?.renewOnExpiration === false;

  const run = async (accountId: string, contractId: string) => {
    const ask = () => cancelAutoRenewSubscription(accountId, contractId);
    const answer = await askUntilKnown(() => patiently(ask, () => true), false);
    // The answer was lost: the platform's list tells whether the contract has ended.
    if (answer.kind === 'unknown') await refetch();
    if (answer.kind !== 'done' && !isEnded(contractId)) {
      Toast.tellFailure(answer.error);
      return;
    }
    onEnd();
    await refetch();
  };
  const cancel = async (contractId: string) => {
    const accountId = firstAccountId(getState());
    if (isRunning.current || !isOnline() || !accountId) return;
    isRunning.current = true;
    setCancelling(true);
    await run(accountId, contractId);
    isRunning.current = false;
    setCancelling(false);
  };
  return { cancel, isCancelling };
}
