/** Rejection of a sign-in that the member broke off. */
export const SIGN_IN_CANCELLED = 'SIGN_IN_CANCELLED';
/** Rejection of a Facebook sign-in by a member who does not allow tracking, and the key of its text. */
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
