import type { UserState } from '../slices/user';

/** The account that the member has chosen, or their first one. Empty for visitors. */
export const currentAccountIdOf = ({ user }: { user: Pick<UserState, 'currentAccountId' | 'accounts'> }): string =>
  user.currentAccountId || user.accounts?.[0]?.account.id || '';
