/*
 * Keeps the member's cards, which `memberSelector` builds from the accounts and the person at
 * sign-in, after registration and on a refresh. Sign-out and a change of app empty the list.
 */
import { shallowEqual } from '#/core/utils/comparison';
import type { MemberData } from '#/database/records/memberData';

import type { ActionData } from '../actionData';
import { memberSelector } from '../selectors/memberSelector';
import { createSlice } from './slice';

export interface StoreWistelState {
  /** One card for each of the member's accounts. */
  data: MemberData[];
}

const defaults: StoreWistelState = { data: [] };

/**
 * The selector also gets the cards held so far. If the result equals them, the old state object is
 * returned.
 */
function withCards(state: StoreWistelState, { accounts, person }: ActionData['REFRESH_ACCOUNT']) {
  const data = memberSelector({ accounts, person, previous: state.data });
  return shallowEqual(data, state.data) ? state : { data };
}

export const storeWistel = createSlice(() => defaults, {
  LOGGED_IN: withCards,
  FINISH_REGISTRATION: withCards,
  REFRESH_ACCOUNT: withCards,
  LOGGED_OUT: () => defaults,
  CHANGE_APP: () => defaults,
});
