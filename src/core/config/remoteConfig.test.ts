/*
 * Checks how remote values become an update decision and what a caller gets when the answer is
 * late or fails. The platform's fetch and text lookup are mocked, while the choice of keys, the
 * defaults and the version comparison run for real. The active environment decides both the key
 * prefix and the fetch interval.
 */
import { AppInfo } from '#/core/appInfo';
import { remoteConfig } from '#/platform/remoteConfig';

import { ConfigLoader } from './ConfigLoader';
import { fetchRemoteConfig } from './remoteConfig';

const fetch = jest.spyOn(remoteConfig, 'fetch');

/**
 * Sets the loader's fields directly, so no change is announced. A missing key reads as an empty
 * text, which makes the default apply.
 */
function serve(active: string, values: { [key: string]: string }, hasNews = true): void {
  ConfigLoader.active = active;
  ConfigLoader.envs = [{ name: active, PLATFORM_CODE: 'SHOP' } as (typeof ConfigLoader.envs)[number]];
  fetch.mockResolvedValue(hasNews);
  jest.spyOn(remoteConfig, 'getText').mockImplementation((key) => values[key] ?? '');
}

// Parts compare as numbers, so 1.10 is newer than 1.9. Trailing zero parts are dropped first, so
// 1.2.0 equals 1.2.
test.each([
  ['1.10', '1.9', 'true', true],
  ['1.2.1', '1.2', 'true', true],
  ['1.2.0', '1.2', 'true', false],
  ['1.2', '1.2.0', 'true', false],
  ['', '1.2', 'true', false],
  ['2.0', '1.2', 'false', false],
])('remote %s against %s, enabled %s: update %s', async (version, installed, enabled, needUpdate) => {
  jest.replaceProperty(AppInfo, 'appVersion', installed);
  serve('pro', { force_update_enabled: enabled, force_update_current_version: version });
  await expect(fetchRemoteConfig()).resolves.toMatchObject({ needUpdate, message: 'Empty description' });
  expect(fetch).toHaveBeenLastCalledWith(3600);
});

test('outside production, keys begin with the platform code, and old values are not applied again', async () => {
  const values = {
    SHOP_resources: '[]',
    SHOP_subscription_count_down_time: '60',
    resources: 'of production',
  };
  serve('dev', values);
  await expect(fetchRemoteConfig()).resolves.toMatchObject({
    resourcesConfig: '[]',
    subscriptionCountDownTime: '60',
  });
  // Without news, only the update keys and the resource overrides are read, so the countdown is
  // absent although its value is still there.
  serve('dev', values, false);
  await expect(fetchRemoteConfig()).resolves.toMatchObject({
    resourcesConfig: '[]',
    subscriptionCountDownTime: undefined,
  });
});

test('without an answer, no update is needed', async () => {
  serve('dev', {});
  fetch.mockRejectedValue(new Error('offline'));
  await expect(fetchRemoteConfig()).resolves.toEqual({ needUpdate: false });
});

test('a caller with little patience gets the values of the last run first and the new ones later', async () => {
  serve('dev', {
    SHOP_force_update_enabled: 'true',
    SHOP_force_update_current_version: '99',
    SHOP_force_update_required: 'true',
    SHOP_subscription_count_down_time: '60',
  });
  // The promise runs its executor at once, so this already holds the resolver before the fetch is
  // called. The answer stays open until the test gives it.
  let answer = (_hasNews: boolean) => {};
  fetch.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const onLate = jest.fn();
  await expect(fetchRemoteConfig({ patience: 1, onLate })).resolves.toMatchObject({
    needUpdate: true,
    required: true,
    subscriptionCountDownTime: undefined,
  });
  expect(onLate).not.toHaveBeenCalled();
  answer(true);
  // Lets the promise steps between the answer and the late callback finish.
  await new Promise(setImmediate);
  expect(onLate).toHaveBeenCalledWith(expect.objectContaining({ subscriptionCountDownTime: '60' }));
});
