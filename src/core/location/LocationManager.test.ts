/*
 * These tests drive the location manager through mocked permission answers, position reads and
 * popups, and check what reaches the store, the settings and the listeners. The manager keeps its
 * listeners, its running watch and its popup lock at module level, so what one test leaves behind
 * is still there for the next. The spies are shared as well: clearing them before each test drops
 * their recorded calls but keeps the answers set with mockResolvedValue.
 */
import { registerPopup, type AlertPopup } from '#/core/handles/popup';
import { links } from '#/platform/links';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions.types';
import { position } from '#/platform/position';

import { LocationManager } from './LocationManager';

const read = jest.spyOn(position, 'current');
const ask = jest.spyOn(permissions, 'request');
beforeEach(() => jest.clearAllMocks());

// On iOS these answers are left for the position read to report, so both cases hold for the other
// platforms only.
test.each<[PermissionStatus, unknown]>([
  ['never_ask_again', { code: 4, message: 'never_ask_again' }],
  ['denied', { code: 1, message: 'denied' }],
])('after the answer %s no position is read', async (answer, error) => {
  ask.mockResolvedValue(answer);
  const dispatch = jest.fn();
  await expect(LocationManager.performGetCurrentLocation()(dispatch)).rejects.toEqual(error);
  // The caller and the store must get the same error: a refusal is dispatched first and thrown
  // afterwards.
  expect(dispatch).toHaveBeenCalledWith({ type: 'REFRESH_USER_LOCATION', data: { error } });
  expect(read).not.toHaveBeenCalled();
});

test('a position is stored, and otherwise the error', async () => {
  ask.mockResolvedValue('granted');
  const dispatch = jest.fn();
  const tokyo = { latitude: 35.68, longitude: 139.76 };
  read.mockResolvedValueOnce(tokyo);
  await expect(LocationManager.performGetCurrentLocation()(dispatch)).resolves.toEqual(tokyo);
  read.mockRejectedValueOnce({ code: 2, message: 'off' });
  await expect(LocationManager.performGetCurrentLocation()(dispatch)).rejects.toEqual({
    code: 2,
    message: 'off',
  });
  expect(dispatch.mock.calls.map(([action]) => action.data)).toEqual([
    { location: tokyo },
    { error: { code: 2, message: 'off' } },
  ]);
});

test('one popup at a time leads to the settings that help', () => {
  jest.useFakeTimers();
  const openSettings = jest.spyOn(links, 'openSettings').mockResolvedValue();
  // No popup is registered yet, so this call must leave the lock open. Otherwise the loop below
  // would show nothing.
  LocationManager.showAlertLocationService({ code: 2, message: '' });
  const shown: AlertPopup[] = [];
  const remove = registerPopup({
    isOpen: false,
    show: async (config) => void shown.push(config as AlertPopup),
    hide: () => undefined,
  });
  // Six calls give three popups, because the second call of each round meets the lock. Rounds one
  // and three press the settings button: code 2 opens the location settings, code 4 the app's own
  // page. Round two is dismissed and opens nothing.
  for (const code of [2, 2, 4]) {
    LocationManager.showAlertLocationService({ code, message: '' });
    LocationManager.showAlertLocationService({ code, message: '' });
    // The second is closed with the back button, the others by their first button.
    if (shown.length === 2) shown[1]?._onDismiss?.();
    else shown.at(-1)?.options?.[0]?.onPress?.();
    // The button releases the lock only after its delay of 300 ms, so without this step the next
    // round would be ignored.
    jest.advanceTimersByTime(300);
  }
  remove();
  jest.useRealTimers();
  expect(shown).toHaveLength(3);
  expect(openSettings.mock.calls).toEqual([['location'], ['app']]);
});

test('updates run while there are a listener and the permission, and reach the first listener of a name', async () => {
  const stop = jest.fn();
  const watch = jest.spyOn(position, 'watch').mockReturnValue(stop);
  const [first, second] = [jest.fn(), jest.fn()];
  await LocationManager.listening('map', first);
  await LocationManager.listening('map', second);
  const [tell, refuse] = watch.mock.calls[0]!;
  tell({ latitude: 1, longitude: 2 });
  expect(first).toHaveBeenCalledWith({ latitude: 1, longitude: 2, permissionStatus: 4 });

  // Code 1 ends the watch but keeps the listener, so the successful read below starts a second
  // watch. Removing the only name then stops that one too: two starts and two stops in all.
  refuse({ code: 1, message: 'refused' });
  ask.mockResolvedValue('granted');
  read.mockResolvedValueOnce({ latitude: 1, longitude: 2 });
  await LocationManager.performGetCurrentLocation()(jest.fn());
  expect([watch, stop].map((mock) => mock.mock.calls.length)).toEqual([2, 1]);
  LocationManager.unlistening('map');
  expect([first, second, stop].map((mock) => mock.mock.calls.length)).toEqual([1, 0, 2]);
});
