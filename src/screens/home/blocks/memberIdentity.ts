import { useAppSelector } from '#/core/hooks/useAppSelector';
import { cardNumberOf } from '#/store/selectors/cardNumber';

export const useIsSignedIn = (): boolean => useAppSelector(({ user }) => user.isLoggedIn);

/** The name that the member registered with; empty before that. */
export const useMemberName = (): string =>
  useAppSelector(({ user }) => user.person?.data?.find(({ displayStyle }) => displayStyle === 'NAME')?.value ?? '');

/** The member number of this account, or of the first one. */
export const useMemberNumber = (accountId?: string): string =>
  useAppSelector(({ user }) => cardNumberOf(user, accountId));
