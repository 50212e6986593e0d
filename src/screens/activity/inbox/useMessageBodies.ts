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
 * Fetches the bodies of the messages one after the other, for the search and for reading offline. It stops when
 * `isWanted` returns false. A message that fails is tried again in the next run.
 */
export async function fetchBodies({ dispatch, getState }: AppStore, isWanted: () => boolean): Promise<void> {
  const failed = new Set<string>();
  const findNext = () =>
    Database.getMessages()
      .read()
      .find((message) => !Database.hasMessageBody(message.id) && !isDeleted(message) && !failed.has(message.id));
  for (let next = findNext(); next && isWanted(); next = findNext()) {
    const { id } = next;
    await sleep(BEFORE_EACH);
    // During a sign-out the platform would refuse the request.
    if (!isWanted() || isLeaving()) return;
    const { sessionId = '', inboxId = '' } = getState().user;
    // `false`: the member has not read it. The action logs failures itself.
    await dispatch(getMessageById(sessionId, inboxId, id, false)).catch(() => failed.add(id));
    // The answer may say that the message was deleted on another phone. Then the unread count is wrong.
    const isMiscounted = Database.getUnreadMessageCount() !== getState().inbox.numOfUnreadMessages;
    if (isMiscounted && isWanted()) dispatch(FetchMessagesAction.of({ messages: [] }));
    await sleep(AFTER_EACH);
  }
}

/** Runs while the phone is online, and starts again when new messages arrive. */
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
