import { useEffect, useState } from 'react';
import { useStore } from 'react-redux';

import { getMessageById } from '#/action/inbox/inboxActions';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import type { AppStore } from '#/store/store';

/** So that the page has come to rest. */
const DELAY = 500;

const read = (id: string) => {
  const { subject = '', mailContent = '', receivedTime = 0 } = Database.getMessageById(id) ?? {};
  return { subject, receivedTime, content: mailContent.trim() };
};

export interface ShownMessage extends ReturnType<typeof read> {
  isLoading: boolean;
  /** Why there is nothing to read. */
  failure?: string;
}

/** A message with what it says, which may still have to be fetched. The server learns by the way that it is read. */
export function useMessage(id: string): ShownMessage & { retry: () => void } {
  const { dispatch, getState } = useStore() as AppStore;
  const [shown, setShown] = useState({ id, ...read(id), isLoading: true, failure: undefined as string | undefined });
  const [attempt, setAttempt] = useState(0);
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);

  useEffect(() => {
    let isWanted = true;
    const show = (state: { isLoading: boolean; failure?: string }) => {
      if (!isWanted) return;
      setShown({ id, ...read(id), failure: undefined, ...state });
    };
    const load = async () => {
      const { mailContent = '', readMark, readMarkLocal = true } = Database.getMessageById(id) ?? {};
      const hasContent = mailContent.trim() !== '';
      show({ isLoading: !hasContent });
      if (hasContent && readMark) return;
      await sleep(DELAY);
      if (!isWanted) return;
      const { sessionId = '', inboxId = '' } = getState().user;
      try {
        await dispatch(getMessageById(sessionId, inboxId, id, readMarkLocal));
        show({ isLoading: false });
      } catch (error) {
        show({ isLoading: false, failure: ErrorMessageFactory.get(error) });
      }
    };
    void load();
    return () => {
      isWanted = false;
    };
    // A new connection is a reason to try again.
  }, [id, attempt, isConnected, dispatch, getState]);

  const retry = () => setAttempt((count) => count + 1);
  // The route may have changed to another message a moment ago.
  return shown.id === id ? { ...shown, retry } : { ...read(id), isLoading: true, retry };
}
