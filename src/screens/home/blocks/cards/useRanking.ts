/*
 * Loads the ranking details of the first account into the store and reads the position back from
 * there. The hook does not wait for the request: it returns what the store holds now, and renders
 * again once the position changes.
 */
import { useEffect } from 'react';

import { getDetailRanking } from '#/action/ranking';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { UserUpdateDetailRanking } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

const refreshRanking = memberAction('refreshRanking', async (_store, accountId: string) => {
  const detailRanking = await getDetailRanking(accountId);
  // A missing or empty answer produces no update action.
  return detailRanking?.length ? UserUpdateDetailRanking.of({ detailRanking }) : undefined;
});

/** The member's place in the first running ranking, asked for when the block appears; 0 without one. */
export function useRanking(): number {
  const dispatch = useAppDispatch();
  const accountId = useAppSelector(({ user }) => user.accounts?.[0]?.account.id);
  useEffect(() => {
    // Without an account id nothing is requested. A failed request is swallowed, so the caller
    // goes on with the position from the store.
    if (accountId) dispatch(refreshRanking(accountId)).catch(() => undefined);
  }, [accountId, dispatch]);
  return useAppSelector(({ user }) => user.detailRanking?.[0]?.position ?? 0);
}
