/*
 * Checks when a permission request calls back, with what argument, and when it stays silent. The
 * platform's check and request are spies, so each case sets the phone's answers itself. The cases
 * need a platform branch other than iOS, where the code calls back without checking.
 */
import { registerPopup, type AlertPopup } from '#/core/handles/popup';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions.types';

import { Permission } from './permission';

const check = jest.spyOn(permissions, 'check');
const request = jest.spyOn(permissions, 'request');
beforeEach(() => jest.clearAllMocks());

// The last column lists the expected callback calls: [[]] is one call without an argument, which
// means go ahead, and [] is no call at all.
test.each<[string, PermissionStatus, PermissionStatus, object, unknown[][]]>([
  ['held', 'granted', 'denied', {}, [[]]],
  ['given when asked', 'not-determined', 'granted', {}, [[]]],
  ['refused this time', 'not-determined', 'denied', {}, []],
  ['refused for good', 'denied', 'never_ask_again', { manuallyHandleError: true }, [['never_ask_again']]],
])('a camera permission %s', async (_name, before, answer, overrides, calls) => {
  check.mockResolvedValue(before);
  request.mockResolvedValue(answer);
  const callback = jest.fn();
  await Permission.checkPermission('Camera', callback, overrides);
  expect(callback.mock.calls).toEqual(calls);
});

test('a refusal for good leads to the settings', async () => {
  check.mockResolvedValue('denied');
  request.mockResolvedValue('never_ask_again');
  const shown: AlertPopup[] = [];
  // Stands in for the popup on screen and records what would be shown, so the test can press a
  // button itself.
  const remove = registerPopup({
    isOpen: false,
    show: async (config) => void shown.push(config as AlertPopup),
    hide: () => undefined,
  });
  const callback = jest.fn();
  await Permission.checkPermission('Camera', callback);
  remove();
  expect(callback).not.toHaveBeenCalled();
  // The first option is the cancel button. Until it is pressed the caller hears nothing.
  shown[0]?.options?.[0]?.onPress?.();
  expect(callback).toHaveBeenCalledWith('User did cancel');
});

test.each<[PermissionStatus[], number]>([
  [['denied', 'granted'], 0],
  [['denied', 'denied'], 2],
])('of several permissions %j, %i are asked for, and the caller goes ahead', async (states, asked) => {
  // The checks start in the order of the kinds, so the first state goes to Camera and the second
  // to SavePhoto.
  states.forEach((state) => check.mockResolvedValueOnce(state));
  request.mockResolvedValue('denied');
  const callback = jest.fn();
  await Permission.checkMultiPermissions(['Camera', 'SavePhoto'], callback);
  // One missing permission stays below the threshold of two, so nothing is requested.
  expect(request).toHaveBeenCalledTimes(asked);
  expect(callback.mock.calls).toEqual([[]]);
});

test('an unknown kind of permission fails at once', async () => {
  const callback = jest.fn();
  await Permission.checkPermission('Contacts', callback);
  expect(callback).toHaveBeenCalledWith("Don't support this permission type");
});
