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
  const { subject = '', receivedTime = 0, mailContent = '', readMark = false, readMarkLocal = true } = message ?? {};
  const content = mailContent.trim();
  const query = useMemberQuery({
    queryKey: ['message', id],
    queryFn: async () => {
      await sleep(DELAY);
      const { sessionId = '', inboxId = '' } = getState().user;
      return dispatch(getMessageById(sessionId, inboxId, id, readMarkLocal));
    },
    enabled: !content || !readMark,
    // The database keeps the body.
    gcTime: 0,
  });
  return { subject, receivedTime, content, query };
}
