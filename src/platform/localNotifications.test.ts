/*
 * Checks which picture `localNotifications.show` attaches on iOS and Android, depending on how the
 * download ends. The download and the scheduling are mocked, and each row lists the picture
 * expected in each scheduling attempt, in order.
 */
import { scheduleNotificationAsync } from 'expo-notifications';
import { Platform } from 'react-native';

import { files } from './files';
import { localNotifications } from './localNotifications.ts';

jest.mock('expo-notifications', () => ({
  AndroidNotificationPriority: {},
  setNotificationHandler: () => undefined,
  scheduleNotificationAsync: jest.fn(),
}));

const image = 'https://cdn.example/beer.png?w=800';
const file = 'file:///cache/beer.png';
const never = new Promise<string>(() => undefined);
const refused = Promise.reject(new Error('refused'));
// This promise is rejected before its test uses it. Without a handler, Node would report an
// unhandled rejection.
refused.catch(() => undefined);

test.each([
  ['iPhones show it from a file', 'ios', Promise.resolve(file), true, [file]],
  ['iPhones do not wait for it forever', 'ios', never, true, [undefined]],
  ['iPhones show none if it cannot be loaded', 'ios', refused, true, [undefined]],
  ['iPhones show none if the file is not a picture', 'ios', Promise.resolve(file), false, [file, undefined]],
  ['Android shows none', 'android', Promise.resolve(file), true, [undefined]],
] as const)('the picture of a notification: %s', async (_case, system, download, isPicture, expected) => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', system as never);
  jest.spyOn(files.temporary, 'download').mockReturnValue(download);
  const schedule = jest.mocked(scheduleNotificationAsync).mockReset().mockResolvedValue('id');
  // Only the first attempt fails. The second must come without the picture and succeed, hence
  // `[file, undefined]`.
  if (!isPicture) schedule.mockRejectedValueOnce(new Error('Failed to schedule notification'));

  const shown = localNotifications.show({ title: 'Beer', body: '', image });
  // Moves the fake clock, so that giving up on `never` takes no real time.
  await jest.advanceTimersByTimeAsync(5000);
  expect(await shown).toBe('id');
  const pictures = schedule.mock.calls.map(([{ content }]) => content.attachments?.[0]?.url);
  expect(pictures).toEqual(expected);
});
