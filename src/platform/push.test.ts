/*
 * Tests the push module against a mocked messaging library, with the test deciding when the
 * initial message resolves and when a tap is reported.
 */
import type { RemoteMessage } from '@react-native-firebase/messaging';

import { push } from './push.ts';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockPhone: { kept: Promise<RemoteMessage | null>; tell: (message: RemoteMessage) => void } = {
  kept: Promise.resolve(null),
  tell: () => undefined,
};
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => undefined,
  getInitialNotification: () => mockPhone.kept,
  onNotificationOpenedApp: (_messaging: unknown, listener: typeof mockPhone.tell) => {
    mockPhone.tell = listener;
  },
}));

const settled = () => new Promise(setImmediate);

test('each tap is followed once, and the tap that started the app is always the initial message', async () => {
  const tap = (messageId: string) => ({ messageId }) as RemoteMessage;
  const opened: unknown[] = [];
  let answer: (message: RemoteMessage) => void = () => undefined;
  mockPhone.kept = new Promise((resolve) => (answer = resolve));
  push.onOpened(({ messageId }) => opened.push(messageId));
  const initial = push.initialMessage();
  // The tap arrives while the initial message is still pending. The listener has to wait, so
  // `initialMessage` takes the id 'start' first and `opened` never receives it.
  mockPhone.tell(tap('start'));
  await settled();
  answer(tap('start'));
  expect(await initial).toMatchObject({ messageId: 'start' });

  mockPhone.tell(tap('later'));
  await settled();
  expect(opened).toEqual(['later']);
  // The app's root is mounted again.
  mockPhone.kept = Promise.resolve(tap('later'));
  // The listener has already followed 'later', so the same id gives null here.
  expect(await push.initialMessage()).toBeNull();
});
