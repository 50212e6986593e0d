import { useCallback, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { useConnectionCheck } from '#/app/gate/shell';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { Failure } from '#/core/failure';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import type { AppStore } from '#/store/store';
import { useListFailure } from '#/uikit/lists/useListFailure';

/**
 * Fetches new messages when the member pulls the list down, and by itself for an empty inbox or another account. The
 * regular fetch is the main screen's.
 */
export function useHeaders(hasMessages: boolean) {
  const { dispatch, getState } = useStore() as AppStore;
  const [isRefreshing, setRefreshing] = useState(false);
  const isRunning = useRef(false);
  const checkConnection = useConnectionCheck();
  const [failure, note] = useListFailure(hasMessages);

  const refresh = useCallback(async () => {
    if (isRunning.current) return;
    if (!checkConnection()) return note(new Failure('unreachable', 'error_no_internet_connection'));
    isRunning.current = true;
    setRefreshing(true);
    const { sessionId = '', inboxId = '' } = getState().user;
    try {
      await dispatch(fetchMessageHeaders(sessionId, inboxId));
      note();
    } catch (error) {
      note(error);
    }
    isRunning.current = false;
    setRefreshing(false);
  }, [checkConnection, dispatch, getState, note]);

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const accountCount = useAppSelector(({ user }) => user.accounts?.length);
  const knownCount = useRef(accountCount);
  useMemberEffect(() => {
    if (!isConnected) return note(new Failure('unreachable', 'error_no_internet_connection'));
    note();
    const isOther = knownCount.current !== accountCount;
    knownCount.current = accountCount;
    if (isOther || Database.getMessages().length === 0) void refresh();
  }, [accountCount, isConnected, note]);

  return { isRefreshing, failure, refresh: useCallback(() => void refresh(), [refresh]) };
}
