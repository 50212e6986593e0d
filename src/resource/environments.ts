/*
 * Turns the deployment's `EXPO_PUBLIC_` variables into the four server environments of an edition.
 * The variables are read once, when the module loads, and settle which addresses and keys dev,
 * staging, demo and pro use. Demo falls back to the test server, while test and production fall
 * back to the local platform. Later calls only combine these choices with a platform code.
 */
import type { Environment, EnvironmentConfig } from '#/resource/environment';
import { previewOrigin } from '#/resource/previewOrigin';

type Addresses = Pick<Environment, 'BASE_URL' | 'CUSTOMER_URL'>;
type Credentials = Pick<
  Environment,
  'X_AUTH_TOKEN' | 'X_API_KEY' | 'APPOINTMENT_KEY' | 'GOOGLE_CLIENT_ID' | 'GOOGLE_WEB_CLIENT_ID'
>;

const onOneOrigin = (origin: string): Addresses => ({
  BASE_URL: `${origin}/server`,
  CUSTOMER_URL: `${origin}/customer`,
});

/** The local platform. Its keys only work there, so they are never sent to another server. */
const preview: Addresses & Credentials = {
  ...onOneOrigin(previewOrigin),
  X_AUTH_TOKEN: 'pvw',
  X_API_KEY: '5d0c1a7e-3b52-4f86-9a4d-0e7b6c21f938',
  APPOINTMENT_KEY: 'PreviewOnly7qWk2ZtR9mXc4LhB8vNs3',
  GOOGLE_CLIENT_ID: '1000000000001-previewphone00000000000000000000.preview.invalid',
  GOOGLE_WEB_CLIENT_ID: '1000000000001-previewweb0000000000000000000000.preview.invalid',
};

/**
 * Expo puts `EXPO_PUBLIC_` values into the bundle only where the full name is written out, so a
 * loop over computed names would not work in a build. A missing value becomes an empty string, not
 * the local platform's key.
 */
const testCredentials: Credentials = {
  X_AUTH_TOKEN: process.env.EXPO_PUBLIC_TEST_AUTH_TOKEN ?? '',
  X_API_KEY: process.env.EXPO_PUBLIC_TEST_API_KEY ?? '',
  APPOINTMENT_KEY: process.env.EXPO_PUBLIC_TEST_APPOINTMENT_KEY ?? '',
  GOOGLE_CLIENT_ID: process.env.EXPO_PUBLIC_TEST_GOOGLE_CLIENT_ID ?? '',
  GOOGLE_WEB_CLIENT_ID: process.env.EXPO_PUBLIC_TEST_GOOGLE_WEB_CLIENT_ID ?? '',
};

const testOrigin = process.env.EXPO_PUBLIC_TEST_ORIGIN;
const test = testOrigin ? { ...onOneOrigin(testOrigin), ...testCredentials } : preview;

const demoOrigin = process.env.EXPO_PUBLIC_DEMO_ORIGIN;
/**
 * A separate demo server still gets the test credentials. Without one, demo equals test, which may
 * itself be the local platform.
 */
const demo = demoOrigin ? { ...onOneOrigin(demoOrigin), ...testCredentials } : test;

const apiOrigin = process.env.EXPO_PUBLIC_API_ORIGIN;
/**
 * Origin and keys are chosen together, so the local keys can't end up beside this origin.
 * `BASE_URL` takes the origin as it is, without '/server'.
 */
const production: Addresses & Credentials = apiOrigin
  ? {
      BASE_URL: apiOrigin,
      CUSTOMER_URL: process.env.EXPO_PUBLIC_CUSTOMER_ORIGIN ?? apiOrigin,
      X_AUTH_TOKEN: process.env.EXPO_PUBLIC_AUTH_TOKEN ?? '',
      X_API_KEY: process.env.EXPO_PUBLIC_API_KEY ?? '',
      APPOINTMENT_KEY: process.env.EXPO_PUBLIC_APPOINTMENT_KEY ?? '',
      GOOGLE_CLIENT_ID: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID ?? '',
      GOOGLE_WEB_CLIENT_ID: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '',
    }
  : preview;

/**
 * The policy pages carry the platform code in their path: 'UMINEKO' gives '/p/UMINEKO/policy'
 * after `CUSTOMER_URL`.
 */
function environment(name: string, server: Addresses & Credentials, platformCode: string): Environment {
  return {
    name,
    CONTENT_TYPE: 'application/vnd.vantari-v4.1+json',
    BASE_URL: server.BASE_URL,
    PRIVACY_URL: `${server.CUSTOMER_URL}/p/${platformCode}/privacy`,
    POLICY_URL: `${server.CUSTOMER_URL}/p/${platformCode}/policy`,
    CUSTOMER_URL: server.CUSTOMER_URL,
    EDIT_PROFILE_IN_RETAILER: false,
    FETCH_ALL_STORES_IN_SPLASHSCREEN: true,
    PLATFORM_CODE: platformCode,
    X_AUTH_TOKEN: server.X_AUTH_TOKEN,
    GOOGLE_CLIENT_ID: server.GOOGLE_CLIENT_ID,
    ONLINE_SHOP_URL: `${server.CUSTOMER_URL}/views/shopping/products`,
    DEFAULT_LATITUDE: 35.682735,
    DEFAULT_LONGITUDE: 139.7637,
    APPOINTMENT_KEY: server.APPOINTMENT_KEY,
    X_API_KEY: server.X_API_KEY,
    GOOGLE_WEB_CLIENT_ID: server.GOOGLE_WEB_CLIENT_ID,
  };
}

/**
 * An edition's servers, as the settings of the deployment name them. `platformCode` is the chain's code on the loyalty
 * platform. 'dev' and 'staging' share one server and differ only in name.
 */
export const environmentsFor = (platformCode: string): EnvironmentConfig => ({
  envs: [
    environment('dev', test, platformCode),
    environment('staging', test, platformCode),
    environment('demo', demo, platformCode),
    environment('pro', production, platformCode),
  ],
  active: 'dev',
});
