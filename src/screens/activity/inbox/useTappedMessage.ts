import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Database } from '#/database/Database';
import { OpenedFromTrayAction } from '#/store/actionTypes';

import { isDeleted } from './messageList';

interface Inbox {
  isGated: boolean;
  open: (message: { id: string; fromId: string; readMarkLocal: boolean }) => void;
  /** Back to the list. */
  close: () => void;
}

/**
 * Opens the message of a tapped notification. One that has yet to arrive is awaited on the list, until the member leaves
 * it or does something else there: for that, call the function that this gives.
 */
export function useTappedMessage({ isGated, open, close }: Inbox): () => void {
  const dispatch = useAppDispatch();
  const notification = useAppSelector((state) => state.notification);
  const awaited = useRef<string>(undefined);
  const latest = useRef({ open, close });
  useEffect(() => {
    latest.current = { open, close };
  });

  const look = useCallback(() => {
    const message = awaited.current === undefined ? undefined : Database.getMessageById(awaited.current);
    if (!message) return;
    awaited.current = undefined;
    if (isDeleted(message)) latest.current.close();
    else latest.current.open(message);
  }, []);
  useEffect(() => Database.getMessages().subscribe(look), [look]);

  useEffect(() => {
    const { openedFromTray, notif } = notification;
    if (isGated || !openedFromTray || !notif.id || notif.referenceType) return;
    dispatch(OpenedFromTrayAction.of({ openedFromTray: false, notif: {} }));
    awaited.current = notif.messageId || undefined;
    look();
    if (awaited.current !== undefined || !notif.messageId) latest.current.close();
  }, [dispatch, isGated, look, notification]);

  const stopWaiting = useCallback(() => {
    awaited.current = undefined;
  }, []);
  // A message that comes later must not call anybody away from the till.
  useFocusEffect(useCallback(() => stopWaiting, [stopWaiting]));
  return stopWaiting;
}
