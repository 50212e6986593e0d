import { api } from '#/core/api/api';
import type { AccountEntry, Person } from '#/core/api/types/session';
import { Failure, refusal, SESSION_EXPIRED, unlessRefused } from '#/core/failure';
import { keepQuiet, watchSession } from '#/core/handles/session';
import { R } from '#/resource/registry';
import { type StateAction, UserRefreshAccountAction } from '#/store/actionTypes';
import { logFailure, type MemberAccess, memberAction, required } from '#/store/thunk';

import { getAvatar } from '../media';
import { fetchOnlineShoppingStatus } from '../stores/storeActions';
import { avatarFieldOf, lastCheckedInStoreOf } from './sessionRecords';
import { fetchStampLists } from './stamps';
import { refreshTierThemes, type TierThemes } from './tierThemes';

/** What the app knows of the member so far. It tells what has changed. */
interface KnownMember extends TierThemes {
  sessionId: string;
  personId?: string;
  accounts?: readonly AccountEntry[];
  retailers?: readonly { id: string }[];
}

/** In some editions, members belong to every retailer. The platform adds one account per request. */
async function joinMissingRetailers({ personId, accounts, retailers }: KnownMember): Promise<void> {
  if (!R.Constants.enableRegisterAllRetailers || !personId || !accounts || !retailers) return;
  if (retailers.length <= accounts.length) return;
  const missing = retailers.filter(({ id }) => !accounts.some(({ retailer }) => retailer.id === id));
  for (const { id } of missing) await unlessRefused(api.createAccountInPlatForm(personId, id));
}

/**
 * Whether the member has filled in the registration form. Undefined if the platform does not say: the stored value then
 * stays. A wrong "false" would sign the member out at the next start.
 */
function registrationOf(person: Person | undefined, [first]: readonly AccountEntry[]): boolean | undefined {
  const isJoined = R.Constants.enablePlatformRegisterFlow || (first ? first.customer?.dataRegistered : false);
  const answers = [person?.dataRegistered, isJoined];
  if (answers.includes(false)) return false;
  return answers.includes(undefined) ? undefined : true;
}

/** Fetches the member's current data. */
export async function fetchMember(known: KnownMember): Promise<StateAction<'REFRESH_ACCOUNT'>> {
  const { multiRetailer, isDynamicTier, fetchHistoryInPointView } = R.Constants;
  await joinMissingRetailers(known);
  const reply = await api.getSessionInfo(known.sessionId);
  const { accounts, person } = reply;
  if (!accounts) throw refusal(reply);
  // Members cannot lose their only account: the platform has mixed up the session.
  if (!multiRetailer && accounts.length === 0 && known.accounts?.length) throw new Failure('expired', SESSION_EXPIRED);

  return UserRefreshAccountAction.of({
    isDataRegistered: registrationOf(person, accounts),
    accounts,
    person,
    lastCheckedInStore: lastCheckedInStoreOf(accounts),
    ...(isDynamicTier && (await refreshTierThemes(accounts, known.accounts ?? [], known))),
    ...(fetchHistoryInPointView && { stampList: await fetchStampLists(accounts) }),
  });
}

/** Refreshes data that depends on the session. It must not delay the refresh or make it fail. */
function refreshCompanions({ dispatch, getState }: MemberAccess, accounts: AccountEntry[], person?: Person): void {
  const { avatarMediaId, retailerOnlineShoppingStatus } = getState().user;
  const isUnknownShop = ({ retailer }: AccountEntry) => !Object.hasOwn(retailerOnlineShoppingStatus, retailer.id);
  if (R.Constants.enableCallingOnlineShoppingAPI && accounts.some(isUnknownShop)) {
    void dispatch(fetchOnlineShoppingStatus(accounts));
  }
  const mediaId = avatarFieldOf(person)?.value;
  if ((mediaId || undefined) === avatarMediaId) return;
  getAvatar(mediaId || undefined).then(dispatch, (error: unknown) => logFailure('getAvatar', error));
}

/** Refreshes the member's data. If `isSilent` is false and the session has ended, the app asks for a new sign-in. */
export const getSessionInfo = memberAction('getSessionInfo', async (store, isSilent = true) => {
  const { user, store: stores } = store.getState();
  const sessionId = required(user.sessionId, 'UNKNOWN_SESSION');
  const person = required(user.person, 'PERSON_NOT_FOUND');
  const refresh = fetchMember({ ...user, sessionId, personId: person.id, retailers: stores.retailers });
  const action = await (isSilent ? keepQuiet(refresh) : watchSession(refresh));
  refreshCompanions(store, action.data.accounts ?? [], action.data.person);
  return action;
});
