import { useEffect, useRef } from 'react';

import { returningMembers } from '#/action/session/expiredSession';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { positionOf, switchTab } from '#/core/navigation/tabs';
import { closeLayers } from '#/uikit/popups/Layer';

import type { MainController } from './MainController';

/** After a session has expired and the member has signed in again, this opens the tab where they were. */
export function useReturningMember({ access, handle }: Pick<MainController, 'access' | 'handle'>): void {
  const left = useRef<{ id: string; tab: number }>(undefined);
  useEffect(
    () =>
      returningMembers.add((id) => {
        left.current = { id, tab: access.currentTab() };
        // Layers and pages show the member's data, and would cover the sign-in prompt.
        closeLayers();
        handle.comeToFront();
      }),
    [access, handle],
  );

  const memberId = useAppSelector(({ user }) => (user.isLoggedIn ? user.id : undefined));
  useEffect(() => {
    const { current: last } = left;
    if (!memberId || !last) return;
    left.current = undefined;
    // The member may have chosen another tab in the meantime.
    const hasStayed = access.currentTab() === positionOf('DEFAULT_NOT_LOGIN');
    if (last.id === memberId && hasStayed) switchTab(last.tab);
  }, [access, memberId]);
}
