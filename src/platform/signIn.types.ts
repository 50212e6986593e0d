/** The error message of a sign-in that the member has cancelled. */
export const SIGN_IN_CANCELLED = 'SIGN_IN_CANCELLED';
/** The error message of a Facebook sign-in if the member does not allow tracking. It is also a locale key. */
export const TRACKING_REFUSED = 'TRACKING_REFUSED';

export interface ProviderAccount {
  userId: string;
  email?: string;
  displayName?: string;
  accessToken?: string;
  idToken?: string;
  /** Facebook's identifier across the apps of one business. */
  tokenForBusiness?: string;
}
export interface ProviderSignIn {
  signIn(): Promise<ProviderAccount>;
  signOut(): Promise<void>;
}
export interface SignInProviders {
  google: ProviderSignIn & { configure(options: { clientId?: string; webClientId?: string }): void };
  facebook: ProviderSignIn;
  line: ProviderSignIn;
  apple: ProviderSignIn & { isAvailable(): Promise<boolean> };
}
