import {
  dateText,
  either,
  flag,
  jsonText,
  listOf,
  needed,
  number,
  only,
  record,
  text,
  type Typed,
  word,
} from './readers';
import { registrationField } from './registration';
import { answer, reply } from './response';
import { checkedInStore, retailer } from './store';
import { tierInfo } from './tier';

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

/** Links the provider's account to the e-mail address and password that the member typed. */
export type SocialConnectRequest = SocialSignInRequest;

/** The JWT comes from the newer generation, the session id from the older. */
export const signInAnswer = answer({ jwtToken: text, sessionId: text });
export type SignInResponse = Typed<typeof signInAnswer>;

/** Sign-up and sign-in of the newer generation share one body. */
export interface AuthBody {
  platformCode: string;
  /** "platform" for e-mail, otherwise the sign-in provider in lower case. */
  provider: string;
  userId?: string;
  password?: string;
  emailAddress?: string;
  accessToken?: string;
  idToken?: string;
  tokenForBusiness?: string;
}

const person = record({
  id: needed(text),
  inboxId: text,
  name: text,
  dataRegistered: flag,
  data: listOf(registrationField),
});
export type Person = Typed<typeof person>;

const socialAccount = record({
  providerEmail: text,
  /** In lower case, unlike the requests. */
  providerId: text,
  providerUserId: text,
});

/** A currency of a retailer's rewards. Priority 1 is the main currency, priority 2 counts visits. */
const rewardCurrency = record({
  id: needed(text),
  priority: number,
  unitShort: text,
  unitLong: text,
  displayName: text,
  mediaURL: text,
});
export type RewardCurrency = Typed<typeof rewardCurrency>;

const rewardBalance = record({
  currency: needed(rewardCurrency),
  redeemableBalance: number,
  earnedBalance: number,
  /** Year, month and day with hyphens, optionally followed by a space and a time. */
  nextExpirationDate: dateText,
});
export type RewardBalance = Typed<typeof rewardBalance>;

const account = record({
  id: needed(text),
  purchaseCount: number,
  rewardsBalance: listOf(rewardBalance),
  tierInfo,
  lastPurchaseDate: dateText,
});
export type Account = Typed<typeof account>;

/** The member as one retailer knows them. */
const customer = record({
  id: text,
  name: text,
  logicalId: only('string', 'number'),
  /** The member number to show. If it is absent, `logicalId` is shown. */
  logicalIdStr: text,
  dataRegistered: flag,
  finishRegistrationData: flag,
  data: listOf(registrationField),
});
export type Customer = Typed<typeof customer>;

const rewardRule = record({
  ruleType: word<'EARN' | 'REDEEM'>(),
  ruleStrategy: text,
  /** JSON text with `rate`; may be malformed. */
  ruleSettings: jsonText,
  ruleTexts: record({ RULE_SHORT_TEXT1: text, RULE_SHORT_TEXT: text, RULE_DETAILED_TEXT: text }),
  note: text,
  rulesText: listOf(text),
});

const retailerCurrencyRule = record({ priority: number, currency: rewardCurrency, rewardRules: listOf(rewardRule) });

/** A retailer as a member's account shows it. */
const accountRetailer = record({
  ...retailer,
  /** Set when the retailer recomputes tiers on a schedule. */
  tierScheduleTime: either(dateText, listOf(dateText)),
  totalStores: number,
  currencyRules: listOf(retailerCurrencyRule),
});
export type AccountRetailer = Typed<typeof accountRetailer>;

/** A member's membership with one retailer. */
const accountEntry = record({
  account: needed(account),
  customer,
  retailer: needed(accountRetailer),
  checkedInStore,
});
export type AccountEntry = Typed<typeof accountEntry>;

export const sessionInfo = answer({ person, accounts: listOf(accountEntry) }, { socialAccount });
export type SessionInfo = Typed<typeof sessionInfo>;

/** An account entry if the member has joined the retailer, otherwise only the registration form. */
export const registrationForm = answer({ customer }, { account, retailer: accountRetailer, checkedInStore });

export const newPin = answer(
  { pin: text },
  {
    /** The PIN's whole lifetime in seconds. */
    maxLifeCycle: number,
    remainingSeconds: number,
  },
);

/** `status` 0: checked in; 30: no such PIN; any other: not used yet. */
export const pinStatus = reply({ checkedInStore, customer, retailer: accountRetailer });

export const tokenAnswer = answer({ jwtToken: text });
export const qrTokenAnswer = answer(
  { jwtToken: text },
  {
    /** Seconds for which the code is valid. */
    expiration: number,
  },
);

export interface PushSettingBody {
  personId: string;
  notificationSubscription: boolean;
  settingForDeviceOnly: true;
}
