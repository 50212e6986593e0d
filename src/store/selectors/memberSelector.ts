import type { AccountEntry, Person } from '#/core/api/types/session';
import type { MemberData } from '#/database/records/memberData';

import { createSelector } from './createSelector';
import { parseAccountToMemberData } from './parseAccountToMemberData';

interface Member {
  accounts?: AccountEntry[];
  person?: Person;
  /** The cards held so far. */
  previous: MemberData[];
}

/** Gives the same list again as soon as accounts and cards have settled. */
export const memberSelector = createSelector(
  [
    ({ accounts }: Member) => accounts,
    ({ person }: Member) => person?.dataRegistered,
    ({ previous }: Member) => previous,
  ],
  (accounts, registered, previous) => parseAccountToMemberData(accounts, previous, registered ?? false),
);
