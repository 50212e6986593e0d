import type { RegistrationField } from '#/core/api/types/registration';
import { checkEmail } from '#/core/utils/checks';
import { R } from '#/resource/registry';
import type { UserState } from '#/store/slices/user';

export interface ProfileRecord {
  /** How the member signs in: "Email", or the provider's name. */
  accountType: string;
  username?: string;
  /** The member number, where there is one retailer only that it can belong to. */
  customerId?: string;
  /** The answers of the registration form that can be read. */
  fields: RegistrationField[];
}

type Member = Pick<
  UserState,
  'providerId' | 'providerUserId' | 'emailAddress' | 'providerEmail' | 'displayName' | 'person' | 'accounts'
>;

/** Of a picture there is nothing to read but its number at the platform. */
export const isReadable = ({ value, inputType }: RegistrationField): boolean => Boolean(value) && inputType !== 'IMAGE';

function signInOf(member: Member): Pick<ProfileRecord, 'accountType' | 'username'> {
  const { providerId = '', providerUserId, emailAddress, providerEmail, displayName } = member;
  const accountType = checkEmail(providerUserId ?? '') ? 'Email' : providerId;
  const isEmail = accountType === 'Email';
  // Apple hands out addresses that the members do not know.
  const isHidden = R.Layout.hideUserNameOnProfile ? !isEmail : accountType.toLowerCase() === 'apple';
  const username = (!isEmail && displayName) || emailAddress || providerEmail || undefined;
  return {
    accountType: accountType.charAt(0).toUpperCase() + accountType.slice(1),
    username: isHidden ? undefined : username,
  };
}

function answersOf({ person, accounts }: Member, retailerCount: number): Omit<ProfileRecord, 'accountType'> {
  const { multiRetailer, enablePlatformRegisterFlow, registerViaRetailer } = R.Constants;
  const ofPerson = person?.data ?? [];
  if (multiRetailer && (enablePlatformRegisterFlow || registerViaRetailer)) return { fields: ofPerson };
  const customer = accounts?.[0]?.customer;
  const id = customer?.logicalIdStr || customer?.logicalId;
  // Without a number the member has not joined yet, and nothing of it is shown.
  if (!id) return { fields: [] };
  // A retailer that asks the same as the platform is answered the same.
  const ofCustomer = (customer?.data ?? []).filter((field) => !ofPerson.some((known) => known.id === field.id));
  return {
    customerId: retailerCount === 1 ? String(id) : undefined,
    fields: person ? [...ofPerson, ...ofCustomer] : [],
  };
}

/** What the profile shows of a member. */
export function profileOf(member: Member, retailerCount: number): ProfileRecord {
  const { fields, ...answers } = answersOf(member, retailerCount);
  return { ...signInOf(member), ...answers, fields: fields.filter(isReadable) };
}
