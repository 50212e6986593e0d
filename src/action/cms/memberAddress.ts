import { matchSomeRegex } from '#/core/utils/checks';
import { mapParamsToUrl } from '#/core/utils/links';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import type { RootState } from '#/store/slices/slices';

/** Values for the placeholders in an address. */
export interface MemberInAddress {
  user_name: string;
  user_id: string;
}

export const isForMembers = (url: string): boolean => matchSomeRegex(R.Constants.CMSBeRequiredLogin, url);

export const memberOf = (user: RootState['user']): MemberInAddress | undefined =>
  user.isLoggedIn ? { user_name: user.person?.name ?? '', user_id: cardNumberOf(user) } : undefined;

/** Fills the member's name and number into an address that asks for them. */
export const addressFor = (address: string, member: MemberInAddress | undefined): string =>
  member && isForMembers(address) ? mapParamsToUrl(address, { ...member }) : address;
