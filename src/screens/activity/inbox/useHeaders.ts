import { useCallback, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { useConnectionCheck } from '#/app/gate/shell';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import type { AppStore } from '#/store/store';

/**
 * Fetches new messages when the member pulls the list down, and by itself for an empty inbox or another account. The
 * regular fetch is the main screen's.
 */
export function useHeaders(): { isRefreshing: boolean; refresh: () => void } {
  const { dispatch, getState } = useStore() as AppStore;
  const [isRefreshing, setRefreshing] = useState(false);
  const isRunning = useRef(false);
  const checkConnection = useConnectionCheck();

  const refresh = useCallback(async () => {
    if (isRunning.current || !checkConnection()) return;
    isRunning.current = true;
    setRefreshing(true);
    const { sessionId = '', inboxId = '' } = getState().user;
    try {
      await dispatch(fetchMessageHeaders(sessionId, inboxId));
    } catch (error) {
      Toast.show({ message: ErrorMessageFactory.get(error) });
    }
    isRunning.current = false;
    setRefreshing(false);
  }, [checkConnection, dispatch, getState]);

  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const accountCount = useAppSelector(({ user }) => user.accounts?.length);
  const knownCount = useRef(accountCount);
  useMemberEffect(() => {
    if (!isConnected) return;
    const isOther = knownCount.current !== accountCount;
    knownCount.current = accountCount;
    if (isOther || Database.getMessages().length === 0) void refresh();
  }, [accountCount, isConnected]);

  return { isRefreshing, refresh: () => void refresh() };
}
