import type { AccountEntry, Person } from '#/core/api/types/session';
import type { MemberData } from '#/database/records/memberData';

import { createSelector } from './createSelector';
import { parseAccountToMemberData } from './parseAccountToMemberData';

interface Member {
  accounts?: AccountEntry[];
  person?: Person;
  /** The cards before this change. */
  previous: MemberData[];
}

/** Returns the same list object once accounts and cards no longer change. */
export const memberSelector = createSelector(
  [
    ({ accounts }: Member) => accounts,
    ({ person }: Member) => person?.dataRegistered,
    ({ previous }: Member) => previous,
  ],
  (accounts, registered, previous) => parseAccountToMemberData(accounts, previous, registered ?? false),
);
