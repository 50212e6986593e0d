/*
 * Checks which server and keys each environment gets, with and without deployment settings. Both
 * cases build the list through one helper that swaps `process.env`, and a hook puts the original
 * object back after each.
 */
import type { EnvironmentConfig } from '#/resource/environment';

const unchanged = process.env;
afterEach(() => {
  process.env = unchanged;
});

/**
 * The servers are chosen while the module is evaluated, so each call needs a fresh copy of it. A
 * cached one would keep the first call's settings.
 */
function environmentsWith(settings: Record<string, string>): EnvironmentConfig['envs'] {
  process.env = { ...unchanged, ...settings };
  let envs: EnvironmentConfig['envs'] = [];
  jest.isolateModules(() => {
    envs = require('./environments').environmentsFor('UMINEKO').envs;
  });
  return envs;
}

it("uses the page's own origin for the local platform", () => {
  const [dev, ...others] = environmentsWith({});
  expect(dev).toMatchObject({
    BASE_URL: `${location.origin}/server`,
    POLICY_URL: `${location.origin}/customer/p/UMINEKO/policy`,
  });
  expect(others).toEqual(['staging', 'demo', 'pro'].map((name) => ({ ...dev, name })));
});

it("sends the local platform's keys to no other server", () => {
  const [local] = environmentsWith({});
  const named = environmentsWith({
    EXPO_PUBLIC_TEST_ORIGIN: 'https://test.example',
    EXPO_PUBLIC_TEST_API_KEY: 'test-key',
    EXPO_PUBLIC_API_ORIGIN: 'https://api.example',
    EXPO_PUBLIC_CUSTOMER_ORIGIN: 'https://www.example',
  });

  // Demo has no origin here and follows test. Production's key is empty because only its origins
  // are set.
  expect(named.map(({ BASE_URL, X_API_KEY }) => [BASE_URL, X_API_KEY])).toEqual([
    ['https://test.example/server', 'test-key'],
    ['https://test.example/server', 'test-key'],
    ['https://test.example/server', 'test-key'],
    ['https://api.example', ''],
  ]);
  expect(named.map((env) => env.APPOINTMENT_KEY)).not.toContain(local?.APPOINTMENT_KEY);
  expect(named[3]?.ONLINE_SHOP_URL).toBe('https://www.example/views/shopping/products');
});
