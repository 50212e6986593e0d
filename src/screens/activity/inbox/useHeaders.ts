import { useState } from 'react';

import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useMemberQuery } from '#/store/queries';

/**
 * Fetches new messages when the member pulls the list down, and by itself for an empty inbox or another account. The
 * regular fetch is the main screen's.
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
