import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import type { Routes } from '#/core/navigation/routes';
import { Database } from '#/database/Database';
import type { MessageRow } from '#/database/records/inbox';
import { useEffectEvent } from '#/platform/useEffectEvent';

import { isDeleted } from './messageList';

/**
 * Opens the message that the list's route waits for, once it arrives: a notification can be faster than its message. The
 * wait ends when the member leaves the list. If they do something else on it, call the returned function.
 */
export function useAwaitedMessage(parameters: Routes['MainInbox'], open: (message: MessageRow) => void): () => void {
  const awaited = useRef<string>(undefined);
  const look = useEffectEvent(() => {
    const message = Database.getMessageById(awaited.current ?? '');
    if (!message) return;
    awaited.current = undefined;
    if (!isDeleted(message)) open(message);
  });
  useEffect(() => Database.getMessages().subscribe(() => look()), []);
  useEffect(() => {
    awaited.current = parameters?.awaited;
    look();
  }, [parameters]);

  const stopWaiting = useCallback(() => {
    awaited.current = undefined;
  }, []);
  // The member may be at the till by then, with their code on the screen.
  useFocusEffect(useCallback(() => stopWaiting, [stopWaiting]));
  return stopWaiting;
}
