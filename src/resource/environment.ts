/** One server environment. Its credentials are kept in the secure store, apart from the rest. */
export interface Environment {
  /** 'pro' is production. */
  name: string;
  /** Decides whether the server client speaks the older or the newer protocol. */
  CONTENT_TYPE: string;
  /** Request paths start with '/api/' and are appended to this. */
  BASE_URL: string;
  PRIVACY_URL: string;
  POLICY_URL: string;
  /** Root of the chain's customer web site. */
  CUSTOMER_URL: string;
  /** If true, the profile page also gets the id of the member's first retailer. */
  EDIT_PROFILE_IN_RETAILER: boolean;
  /** Has no effect. `fetchAllStoresInSplash` in `Constants` decides instead. */
  FETCH_ALL_STORES_IN_SPLASHSCREEN: boolean;
  PLATFORM_CODE: string;
  X_AUTH_TOKEN: string;
  /** Google sign-in client for iOS. */
  GOOGLE_CLIENT_ID: string;
  ONLINE_SHOP_URL: string;
  /** Centre of a map when neither the member's location nor a store's is known. */
  DEFAULT_LATITUDE: number;
  DEFAULT_LONGITUDE: number;
  /** Encrypts the member's data in booking links. If empty, these links must not carry any. */
  APPOINTMENT_KEY: string;
  X_API_KEY: string;
  GOOGLE_WEB_CLIENT_ID: string;
}

export interface EnvironmentConfig {
  /**
   * If no name matches `active`, the app uses the first one. If the list or its order changes, the app replaces its
   * stored copy.
   */
  envs: Environment[];
  active: string;
}
