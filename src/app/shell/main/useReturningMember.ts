import { useEffect, useRef } from 'react';

import { returningMembers } from '#/action/session/expiredSession';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { positionOf, switchTab } from '#/core/navigation/tabs';
import { closeLayers } from '#/uikit/popups/Layer';

import type { MainController } from './MainController';

/** Members who sign in again because their session has ended go on in the tab where they were. */
export function useReturningMember({ access, handle }: Pick<MainController, 'access' | 'handle'>): void {
  const left = useRef<{ id: string; tab: number }>(undefined);
  useEffect(
    () =>
      returningMembers.add((id) => {
        left.current = { id, tab: access.currentTab() };
        // What lies over the tabs shows the member's own, and would cover the way to the sign-in.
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
    // Whoever has gone to another tab meanwhile wants to be there.
    const hasStayed = access.currentTab() === positionOf('DEFAULT_NOT_LOGIN');
    if (last.id === memberId && hasStayed) switchTab(last.tab);
  }, [access, memberId]);
}
