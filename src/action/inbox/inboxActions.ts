import { api } from '#/core/api/api';
import type { MessageStatusChange } from '#/core/api/types/inbox';
import { Database } from '#/database/Database';
import {
  FetchMessagesAction,
  MarkAllReadMessagesAction,
  type StateAction,
  UpdateMessageAction,
  UpdateStatusMessagesAction,
} from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { changesSince } from '#/store/inboxRows';
import { noteMember } from '#/store/signedInMember';
import { logFailure, memberAction } from '#/store/thunk';

import { type MessageBody, parseMessageBody } from './messageBody';

/**
 * Fetches the headers that are newer than `since`, by default newer than the last fetch. `since` is server time in
 * milliseconds.
 */
export const fetchMessageHeaders = memberAction(
  'fetchMessageHeaders',
  async ({ getState }, sessionId: string, inboxId: string, since?: number) => {
    const fromTime = changesSince(since || getState().inbox.lastFetchInboxTime);
    const { lastModifiedTime, messages, senders } = await api.fetchMessageHeaders(sessionId, inboxId, fromTime);
    return FetchMessagesAction.of({ lastFetchInboxTime: lastModifiedTime, messages, senders });
  },
);

/** An unreadable body is stored as a blank: messages with an empty body would be fetched again and again. */
function readBody(mail: string | undefined): MessageBody {
  const blank = { mailContent: ' ', searchContent: ' ' };
  try {
    const body = parseMessageBody(mail ?? '');
    return body.mailContent ? body : blank;
  } catch (error) {
    logFailure('parseMessageBody', error);
    return blank;
  }
}

/**
 * Fetches and stores a message with its body. With `markAsRead`, the server marks it as read. Otherwise the message is
 * only stored for later and stays unread.
 */
export const getMessageById =
  (
    sessionId: string,
    inboxId: string,
    messageId: string,
    markAsRead: boolean,
  ): Thunk<Promise<StateAction<'UPDATE_MESSAGE'>>> =>
  async (dispatch, getState) => {
    const { isLoggedIn } = getState().user;
    const isStillSignedIn = noteMember();
    try {
      const reply = await api.getMessageById(sessionId, inboxId, messageId, markAsRead);
      const message = { ...reply, id: messageId, ...readBody(reply.mailContent) };
      const action = UpdateMessageAction.of({ message, searchContent: message.searchContent });
      if (!isLoggedIn || !isStillSignedIn()) return action;
      if (markAsRead) dispatch(action);
      else if (!Database.updateMessage(message)) logFailure('getMessageById', 'The message could not be saved');
      return action;
    } catch (error) {
      logFailure('getMessageById', error);
      throw error;
    }
  };

export const deleteMessage = memberAction(
  'deleteMessage',
  async (_store, sessionId: string, inboxId: string, messageId: string) => {
    const reply = await api.deleteMessage(sessionId, inboxId, messageId);
    return UpdateMessageAction.of({ message: { ...reply, id: messageId } });
  },
);

export const markAllReadEmail = memberAction('markAllReadEmail', async () => {
  const { message } = await api.markAllReadEmail();
  return MarkAllReadMessagesAction.of({ message });
});

/** The marks on this phone that the server does not know yet, newest message first. */
function unsentMarks(): MessageStatusChange[] {
  return Database.getMessages()
    .read()
    .flatMap(({ id, readMark, readMarkLocal, deleted, deletedLocal }): MessageStatusChange[] => {
      // One change per message: a deletion is sent with the next call.
      if (readMarkLocal && !readMark) return [{ id, value: 'READ' }];
      return deletedLocal && !deleted ? [{ id, value: 'DELETED' }] : [];
    });
}

const sendMarks = memberAction(
  'updateStatusMessages',
  async (_store, inboxId: string, changes: MessageStatusChange[]) => {
    return UpdateStatusMessagesAction.of({ messages: await api.updateStatusMessages(inboxId, changes) });
  },
);

/** Resolves with null if the server knows all marks already. */
export const updateStatusMessages =
  (): Thunk<Promise<StateAction<'UPDATE_STATUS_MESSAGES'> | 'INBOX_NOT_FOUND' | null>> =>
  async (dispatch, getState) => {
    const { inboxId } = getState().user;
    if (!inboxId) return 'INBOX_NOT_FOUND';
    const changes = unsentMarks();
    return changes.length > 0 ? dispatch(sendMarks(inboxId, changes)) : null;
  };
