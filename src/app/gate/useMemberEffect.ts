import { type DependencyList, type EffectCallback, useEffect } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';

/**
 * An effect for work that needs a signed-in member, such as a screen's first fetch. It runs after the sign-in and is
 * cleaned up at the sign-out. Screens behind the login gate are mounted for visitors too, so a plain effect would run
 * too early.
 */
export function useMemberEffect(effect: EffectCallback, dependencies: DependencyList): void {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  useEffect(
    () => (isLoggedIn ? effect() : undefined),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the caller names what the effect depends on
    [isLoggedIn, ...dependencies],
  );
}
