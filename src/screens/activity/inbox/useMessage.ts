import { useSyncExternalStore } from 'react';

import { getMessageById } from '#/action/inbox/inboxActions';
import { useAppStore } from '#/core/hooks/useAppStore';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import { useMemberQuery } from '#/store/queries';

/** So that the page has come to rest. */
const DELAY = 500;

const messages = Database.getMessages();

/** A message with what it says, which may still have to be fetched. The server learns by the way that it is read. */
export function useMessage(id: string) {
  const { dispatch, getState } = useAppStore();
  // Rows change in place, so the list has to tell when.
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
    // The database keeps it.
    gcTime: 0,
  });
  return { subject, receivedTime, content, query };
}
