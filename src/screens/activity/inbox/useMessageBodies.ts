import { useRef } from 'react';

import { getMessageById } from '#/action/inbox/inboxActions';
import { isLeaving } from '#/action/signIn/signOut';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import { FetchMessagesAction } from '#/store/actionTypes';
import type { AppStore } from '#/store/store';

import { isDeleted } from './messageList';

const BEFORE_EACH = 1000;
const AFTER_EACH = 2000;

/**
 * Fetches what the messages say, one after the other, so that the search finds it and they can be read without a
 * network. `isWanted` is asked before each step. One that cannot be had waits for the next run.
 */
export async function fetchBodies({ dispatch, getState }: AppStore, isWanted: () => boolean): Promise<void> {
  const failed = new Set<string>();
  const findNext = () =>
    Database.getMessages()
      .read()
      .find((message) => !message.mailContent && !isDeleted(message) && !failed.has(message.id));
  for (let next = findNext(); next && isWanted(); next = findNext()) {
    const { id } = next;
    await sleep(BEFORE_EACH);
    // The platform would refuse it to a member who is being signed out.
    if (!isWanted() || isLeaving()) return;
    const { sessionId = '', inboxId = '' } = getState().user;
    // Not as read; the action logs its failures.
    await dispatch(getMessageById(sessionId, inboxId, id, false)).catch(() => failed.add(id));
    // The answer may tell that it was deleted on another phone.
    const isMiscounted = Database.getUnreadMessageCount() !== getState().inbox.numOfUnreadMessages;
    if (isMiscounted && isWanted()) dispatch(FetchMessagesAction.of({ messages: [] }));
    await sleep(AFTER_EACH);
  }
}

/** Runs while there is a network, and anew when there are new messages. */
export function useMessageBodies(): void {
  const store = useAppStore();
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const newest = useAppSelector(({ inbox }) => inbox.lastFetchInboxTime);
  const lastRun = useRef<Promise<unknown>>(Promise.resolve());
  useMemberEffect(() => {
    if (!isConnected) return undefined;
    let isWanted = true;
    lastRun.current = lastRun.current.then(() => fetchBodies(store, () => isWanted));
    return () => {
      isWanted = false;
    };
  }, [isConnected, newest, store]);
}
