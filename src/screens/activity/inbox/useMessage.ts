import { useSyncExternalStore } from 'react';

import { getMessageById } from '#/action/inbox/inboxActions';
import { useAppStore } from '#/core/hooks/useAppStore';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import { useMemberQuery } from '#/store/queries';

/** Lets the page finish its opening animation first. */
const DELAY = 500;

const messages = Database.getMessages();

/** A message and its body. If the body is missing, it is fetched. The same request marks the message as read. */
export function useMessage(id: string) {
  const { dispatch, getState } = useAppStore();
  // Rows change in place, so only the list tells when to draw again.
  useSyncExternalStore(messages.subscribe, messages.read);
  const message = Database.getMessageById(id);
  const { subject = '', receivedTime = 0, readMark = false } = message ?? {};
  const { data: stored } = useMemberQuery({
    // Reads it again when the body is fetched in the background, or deleted because the platform has changed it.
    queryKey: ['storedMessage', id, Database.hasMessageBody(id)],
    queryFn: async () => (await Database.getMessageBody(id)) ?? '',
    networkMode: 'always',
    gcTime: 0,
  });
  const query = useMemberQuery({
    queryKey: ['message', id],
    queryFn: async () => {
      await sleep(DELAY);
      const { sessionId = '', inboxId = '' } = getState().user;
      const { readMarkLocal = true } = Database.getMessageById(id) ?? {};
      const { data } = await dispatch(getMessageById(sessionId, inboxId, id, readMarkLocal));
      return data.message?.mailContent ?? '';
    },
    enabled: stored !== undefined && (!stored.trim() || !readMark),
    // Once for each opening: the database keeps the body.
    staleTime: Infinity,
    gcTime: 0,
  });
  // A full phone shows the body without storing it.
  const content = (stored || query.data || '').trim();
  return { subject, receivedTime, content, query };
}
