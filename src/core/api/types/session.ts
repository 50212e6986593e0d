import type { RegistrationField } from './registration';
import type { ApiResponse } from './response';
import type { CheckedInStore } from './store';
import type { TierInfo } from './tier';

export interface EmailCredentials {
  email: string;
  password: string;
}

export type SocialProvider = 'Facebook' | 'Google' | 'Line' | 'Apple';

/** What a sign-in provider told the app about the member. */
export interface SocialSignInRequest {
  providerId?: SocialProvider;
  providerUserId?: string;
  providerEmail?: string;
  displayName?: string;
  password?: string;
  emailAddress?: string;
  accessToken?: string;
  idToken?: string;
  tokenForBusiness?: string;
}

/** The provider's account is joined to an address and password that the member typed. */
export type SocialConnectRequest = SocialSignInRequest;

/** The JWT comes from the newer generation, the session id from the older. */
export interface SignInResponse extends ApiResponse {
  jwtToken?: string;
  sessionId?: string;
}

/** Sign-up and sign-in of the newer generation share one body. */
export interface AuthBody {
  platformCode: string;
  /** "platform" for e-mail, else the sign-in provider in lower case. */
  provider: string;
  userId?: string;
  password?: string;
  emailAddress?: string;
  accessToken?: string;
  idToken?: string;
  tokenForBusiness?: string;
}

export interface Person {
  id: string;
  inboxId?: string;
  name?: string;
  dataRegistered?: boolean;
  data?: RegistrationField[];
}

export interface SocialAccount {
  providerEmail?: string;
  /** In lower case, unlike the requests. */
  providerId?: string;
  providerUserId?: string;
}

/** A currency that a retailer rewards in: priority 1 is the main one, 2 counts visits. */
export interface RewardCurrency {
  id: string;
  priority?: number;
  unitShort?: string;
  unitLong?: string;
  displayName?: string;
  mediaURL?: string;
}

export interface RewardBalance {
  currency: RewardCurrency;
  redeemableBalance?: number;
  earnedBalance?: number;
  /** Year, month and day joined by hyphens, optionally a blank and a time. */
  nextExpirationDate?: string;
}

export interface Account {
  id: string;
  purchaseCount?: number;
  rewardsBalance?: RewardBalance[];
  tierInfo?: TierInfo;
  lastPurchaseDate?: string;
}

/** The member as one retailer knows them. */
export interface Customer {
  id?: string;
  name?: string;
  logicalId?: string | number;
  /** The member number to show; `logicalId` stands in when it is absent. */
  logicalIdStr?: string;
  dataRegistered?: boolean;
  finishRegistrationData?: boolean;
  data?: RegistrationField[];
}

export interface RewardRule {
  ruleType?: 'EARN' | 'REDEEM' | (string & {});
  ruleStrategy?: string;
  /** JSON text with `rate`; may be malformed. */
  ruleSettings?: string;
  ruleTexts?: {
    RULE_SHORT_TEXT1?: string;
    RULE_SHORT_TEXT?: string;
    RULE_DETAILED_TEXT?: string;
  };
  note?: string;
  rulesText?: string[];
}

export interface RetailerCurrencyRule {
  priority?: number;
  currency?: RewardCurrency;
  rewardRules?: RewardRule[];
}

/** A retailer as a member's account shows it. */
export interface AccountRetailer {
  id: string;
  namePublic?: string;
  fromName?: string;
  logoUrl?: string;
  hexColor?: string;
  tierInfoUrl?: string;
  /** Set when the retailer recomputes tiers on a schedule. */
  tierScheduleTime?: string | string[];
  totalStores?: number;
  currencyRules?: RetailerCurrencyRule[];
}

/** A member's membership with one retailer. */
export interface AccountEntry {
  account: Account;
  customer?: Customer;
  retailer: AccountRetailer;
  checkedInStore?: CheckedInStore;
}

export interface SessionInfo extends ApiResponse {
  person?: Person;
  accounts?: AccountEntry[];
  socialAccount?: SocialAccount;
}

/** An account entry when the member has joined the retailer, else only its form. */
export interface RegistrationFieldsResponse extends ApiResponse, Partial<AccountEntry> {}

export interface PinResponse extends ApiResponse {
  pin?: string;
  /** Seconds from making the PIN to its end. */
  maxLifeCycle?: number;
  remainingSeconds?: number;
}

/** `status` 0: checked in; 30: no such PIN; any other: not used yet. */
export interface PinStatusResponse extends ApiResponse {
  checkedInStore?: CheckedInStore;
  customer?: Customer;
  retailer?: AccountRetailer;
}

export interface JwtResponse extends ApiResponse {
  jwtToken?: string;
}

export interface QrJwtResponse extends JwtResponse {
  /** Seconds for which the code is valid. */
  expiration?: number;
}

export interface PushSettingBody {
  personId: string;
  notificationSubscription: boolean;
  settingForDeviceOnly: true;
}
