import { useState } from 'react';

import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useMemberQuery } from '#/store/queries';

/**
 * Fetches new messages when the member pulls the list down. It also fetches by itself if the inbox is empty, or if the
 * member has got another account. The regular fetch is done by the main screen.
 */
export function useHeaders(isEmpty: boolean) {
  const { dispatch, getState } = useAppStore();
  const accountCount = useAppSelector(({ user }) => user.accounts?.length);
  const [firstCount] = useState(accountCount);
  return useMemberQuery({
    queryKey: ['messages', accountCount],
    queryFn: () => {
      const { sessionId = '', inboxId = '' } = getState().user;
      return dispatch(fetchMessageHeaders(sessionId, inboxId));
    },
    staleTime: Infinity,
    enabled: isEmpty || accountCount !== firstCount,
  });
}
