import type { RegistrationField } from '#/core/api/types/registration';
import { checkEmail } from '#/core/utils/checks';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { firstAccount } from '#/store/selectors/membership';
import type { UserState } from '#/store/slices/user';

export interface ProfileRecord {
  /** How the member signs in: "Email", or the provider's name. */
  accountType: string;
  username?: string;
  /** The member number. Undefined if there are several retailers, since each has its own. */
  customerId?: string;
  /** The answers of the registration form that can be shown as text. */
  fields: RegistrationField[];
}

type Member = Pick<
  UserState,
  'providerId' | 'providerUserId' | 'emailAddress' | 'providerEmail' | 'displayName' | 'person' | 'accounts'
>;

/** The value of a picture is only its id at the platform. */
export const isReadable = ({ value, inputType }: RegistrationField): boolean => Boolean(value) && inputType !== 'IMAGE';

function signInOf(member: Member): Pick<ProfileRecord, 'accountType' | 'username'> {
  const { providerId = '', providerUserId, emailAddress, providerEmail, displayName } = member;
  const accountType = checkEmail(providerUserId ?? '') ? 'Email' : providerId;
  const isEmail = accountType === 'Email';
  // Apple gives the platform relay addresses that the members do not know.
  const isHidden = R.Layout.hideUserNameOnProfile ? !isEmail : accountType.toLowerCase() === 'apple';
  const username = (!isEmail && displayName) || emailAddress || providerEmail || undefined;
  return {
    accountType: accountType.charAt(0).toUpperCase() + accountType.slice(1),
    username: isHidden ? undefined : username,
  };
}

function answersOf(member: Member, retailerCount: number): Omit<ProfileRecord, 'accountType'> {
  const { multiRetailer, enablePlatformRegisterFlow, registerViaRetailer } = R.Constants;
  const { person } = member;
  const customer = firstAccount({ user: member })?.customer;
  const ofPerson = person?.data ?? [];
  if (multiRetailer && (enablePlatformRegisterFlow || registerViaRetailer)) return { fields: ofPerson };
  const id = cardNumberOf(member);
  // Without a number, the member has not joined yet, so there is nothing to show.
  if (!id) return { fields: [] };
  // If the platform and the retailer ask for the same thing, it is shown once.
  const ofCustomer = (customer?.data ?? []).filter((field) => !ofPerson.some((known) => known.id === field.id));
  return {
    customerId: retailerCount === 1 ? id : undefined,
    fields: person ? [...ofPerson, ...ofCustomer] : [],
  };
}

/** What the profile shows of a member. */
export function profileOf(member: Member, retailerCount: number): ProfileRecord {
  const { fields, ...answers } = answersOf(member, retailerCount);
  return { ...signInOf(member), ...answers, fields: fields.filter(isReadable) };
}
