/** One server environment. Its credentials are kept in the secure store, apart from the rest. */
export interface Environment {
  /** 'pro' is production. */
  name: string;
  /** Chooses the protocol generation of the server client. */
  CONTENT_TYPE: string;
  /** Request paths, which begin with '/api/', follow it directly. */
  BASE_URL: string;
  PRIVACY_URL: string;
  POLICY_URL: string;
  /** Root of the chain's customer web site. */
  CUSTOMER_URL: string;
  /** The profile page also gets the member's first retailer. */
  EDIT_PROFILE_IN_RETAILER: boolean;
  /** Carried and compared, but read by nobody: `fetchAllStoresInSplash` of the constants decides. */
  FETCH_ALL_STORES_IN_SPLASHSCREEN: boolean;
  PLATFORM_CODE: string;
  X_AUTH_TOKEN: string;
  /** Sign-in client on iOS. */
  GOOGLE_CLIENT_ID: string;
  ONLINE_SHOP_URL: string;
  /** Centre of a map when neither the member's place nor a store's is known. */
  DEFAULT_LATITUDE: number;
  DEFAULT_LONGITUDE: number;
  /** Enciphers the member's data in booking links. Empty: such links must carry no member data. */
  APPOINTMENT_KEY: string;
  X_API_KEY: string;
  GOOGLE_WEB_CLIENT_ID: string;
}

export interface EnvironmentConfig {
  /** The first one serves when the active name matches none; stored ones are compared in order. */
  envs: Environment[];
  active: string;
}
