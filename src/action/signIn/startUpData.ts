/*
 * Gathers the data for a member's first screens and returns it as store actions with a
 * registration record. The store list is fetched first, because the retailer, the form and the
 * favourites are chosen from it. `chooseFor` then follows one of two routes, with one form for the
 * whole platform or one for each retailer. Media, avatar and currency rules come last, side by
 * side. The module dispatches nothing itself, so the caller has to apply the actions.
 */
import { api } from '#/core/api/api';
import type { RegistrationField } from '#/core/api/types/registration';
import type { AccountEntry, Person } from '#/core/api/types/session';
import { unlessRefused } from '#/core/failure';
import { R } from '#/resource/registry';
import {
  ChangeRetailerAction,
  FetchStoreListAction,
  type StateAction,
  UserFetchFavoriteStoresAction,
} from '#/store/actionTypes';
import { accountOfRetailer } from '#/store/selectors/membership';
import { optional } from '#/store/thunk';

import { fetchValidationCurrenciesRulesAction, tipCurrencyIdOf } from '../currencyRules';
import { getAvatar } from '../media';
import { avatarFieldOf } from '../session/sessionRecords';
import { getAllFavouriteStoreAction } from '../stores/favouriteStores';
import { fetchRetailerMediaAction, fetchStoreListAction } from '../stores/storeList';

/**
 * May contain undefined where a step had no result, so test an entry before passing it to `match`.
 */
type Actions = readonly (StateAction | undefined)[];
type StoreList = StateAction<'FETCH_STORE_LIST'>['data'];

export interface SessionMember {
  sessionId: string;
  person: Person;
  accounts: AccountEntry[];
}

/** The state of the member's registration, and the account to start with. */
export interface Registration {
  isDataRegistered: boolean;
  customerData: RegistrationField[];
  accounts: AccountEntry[];
  currentAccountId?: string;
}

/**
 * Without `retailerSelected`, no change of retailer is made. `favourites` is set only for a
 * registered member on the platform route.
 */
interface Choice {
  registration: Registration;
  retailerSelected?: string;
  favourites?: Actions;
}

export const unregistered = (accounts: AccountEntry[]): Registration => ({
  isDataRegistered: false,
  customerData: [],
  accounts,
  currentAccountId: accounts[0]?.account.id,
});

/** The form of one retailer, with the member's answers. */
async function registrationAt(retailerId: string, member: SessionMember): Promise<Choice> {
  const reply = await api.getFieldsRegister(member.sessionId, '', retailerId);
  const { account, customer, retailer, checkedInStore } = reply;
  // With this request, the platform also creates a new member's account at the retailer.
  const isJoined = member.accounts.length === 0 && account && retailer;
  // Existing accounts win over the one in the reply. For a new member, the reply's account becomes
  // the whole list and so also the current account.
  const accounts = isJoined ? [{ account, customer, retailer, checkedInStore }] : member.accounts;
  // Registration counts as done only if both the customer at this retailer and the person are
  // marked so. One flag alone is not enough.
  return {
    registration: {
      ...unregistered(accounts),
      isDataRegistered: Boolean(customer?.dataRegistered && member.person.dataRegistered),
      customerData: customer?.data ?? [],
    },
    retailerSelected: accounts[0]?.retailer.id ?? retailerId,
  };
}

/** The platform has one form for all retailers. The member starts at the retailer of their first favourite store. */
async function registrationOnPlatform(member: SessionMember, { stores, retailers }: StoreList): Promise<Choice> {
  const { accounts, person, sessionId } = member;
  const [retailer] = retailers ?? [];
  // A refused form does not stop the start: `customerData` is then empty.
  const form = await unlessRefused(api.getFieldsRegisterInPlatform());
  const registration: Registration = {
    ...unregistered(accounts),
    isDataRegistered: Boolean(retailer && person.dataRegistered),
    customerData: form?.platform.registrationDefinition ?? [],
  };
  // Stays undefined if the list has no retailers, even when the member has accounts.
  const choice = { registration, retailerSelected: retailer && (accounts[0]?.retailer.id ?? retailer.id) };
  if (!registration.isDataRegistered) return choice;

  const favourites: Actions = (await getAllFavouriteStoreAction(sessionId, accounts)) ?? [];
  const fetched = favourites.find((action) => action !== undefined && UserFetchFavoriteStoresAction.match(action));
  const favourite = fetched?.data.favoriteStores?.[0];
  // Without a favourite or a store list, the first account's retailer stays selected.
  if (!favourite || !stores) return { ...choice, favourites };
  const store = stores.find(({ id }) => id === favourite.id);
  // For example, the first account is at r1 and the first favourite store belongs to r2: the
  // member then starts at r2, with the account found for r2.
  const retailerId = store ? store.retailerId : retailer?.id;
  registration.currentAccountId = accountOfRetailer(accounts, retailerId)?.id;
  return { registration, favourites, retailerSelected: store ? store.retailerId : choice.retailerSelected };
}

async function chooseFor(member: SessionMember, storeList: StoreList): Promise<Choice> {
  if (R.Constants.enablePlatformRegisterFlow) return registrationOnPlatform(member, storeList);
  const [retailer] = storeList.retailers ?? [];
  return retailer ? registrationAt(retailer.id, member) : { registration: unregistered(member.accounts) };
}

/** Loads everything that the first screens show to a member, besides the session. */
export async function loadStartUpData(member: SessionMember) {
  const { enableRetailerBackground, retailerMediaDisplayTypes } = R.Constants;
  const storeList: Actions = [await fetchStoreListAction(false, member.accounts[0]?.account.id)].flat();
  // Without a fetched list this is an empty object, and `chooseFor` continues as if there were no
  // retailers.
  const stores = storeList.find((action) => action !== undefined && FetchStoreListAction.match(action))?.data ?? {};
  const { registration, retailerSelected, favourites = [] } = await chooseFor(member, stores);
  const avatarMediaId = avatarFieldOf(member.person)?.value;
  // None of these needs another's result, so they run together. They must wait for `chooseFor`,
  // whose accounts decide the tip currency.
  const [media, avatar, currencyRules] = await Promise.all([
    enableRetailerBackground ? fetchRetailerMediaAction(stores.retailers ?? [], retailerMediaDisplayTypes) : [],
    avatarMediaId ? optional('Profile picture', getAvatar(avatarMediaId)) : undefined,
    optional('Currency rules', fetchValidationCurrenciesRulesAction(tipCurrencyIdOf(registration.accounts))),
  ]);
  const retailer = retailerSelected === undefined ? undefined : ChangeRetailerAction.of({ retailerSelected });
  const choices: Actions = [retailer, ...favourites, ...media, avatar];
  return { registration, storeList, choices, currencyRules };
}
