import { type PopupConfig, registerPopup } from '#/core/handles/popup';
import { registerToast } from '#/core/handles/toast';
import { files } from '#/platform/files';
import { permissions } from '#/platform/permissions';
import type { PermissionStatus } from '#/platform/permissions.types';
import { photoLibrary } from '#/platform/photoLibrary';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { downloadPhoto, savePhoto } from './photos';

/**
 * Collects toasts and popups alike, so a test sees the words whichever way they were shown.
 */
const told: unknown[] = [];
registerToast({ show: ({ message }) => void told.push(message), hide: () => undefined });
registerPopup({
  isOpen: false,
  hide: () => undefined,
  show: async (config) => void told.push((config as PopupConfig & { message: string }).message),
});
// Restores the spies but does not empty `told`, so the test below clears it itself.
afterEach(() => jest.restoreAllMocks());

const t = (key: LocaleKey) => R.I18n.t(key);

// Each row holds the case, the permission's status, the library's behaviour, the expected result
// and the expected words. No behaviour means that the library must not be reached.
test.each<[string, PermissionStatus, (() => Promise<void>) | undefined, boolean, string]>([
  ['saved', 'granted', async () => undefined, true, t('download_image_success')],
  ['not saved', 'granted', () => Promise.reject(new Error('full')), false, t('download_image_error')],
  ['refused once', 'denied', undefined, false, t('download_image_error')],
  ['refused for good', 'never_ask_again', undefined, false, t('photo_permission')],
])('the member is told about a photo that is %s', async (_case, status, save, isThere, words) => {
  told.length = 0;
  jest.spyOn(permissions, 'check').mockResolvedValue(status);
  // Asking gives the same status as checking, so a refusal stays a refusal.
  jest.spyOn(permissions, 'request').mockResolvedValue(status);
  const saving = jest.spyOn(photoLibrary, 'save').mockImplementation(save ?? (async () => undefined));
  expect(await savePhoto(async () => 'file:///1.jpg')).toBe(isThere);
  expect(saving).toHaveBeenCalledTimes(save ? 1 : 0);
  expect(told).toEqual([words]);
});

test('photos with the same name do not overwrite each other, and no address leads out of the folder', async () => {
  // Returns the name it was given, which makes the chosen path visible to the test.
  const download = jest.spyOn(files.temporary, 'download').mockImplementation(async (_url, name) => name);
  const names = await Promise.all(
    ['/a/photo.jpg', '/b/photo.jpg'].map((path) => downloadPhoto(`https://a.example${path}`)),
  );
  expect(new Set(names).size).toBe(2);
  expect(names.every((name) => name.endsWith('/photo.jpg'))).toBe(true);
  // None of these ends in a name with a dot and letters or digits: the third has an extension, but
  // a query follows it.
  for (const url of ['', 'https://a.example/photo', 'https://a.example/1.jpg?size=2', 'https://a.example/..']) {
    await expect(downloadPhoto(url)).rejects.toThrow();
  }
  // Still the two calls from above, so the rejected addresses did not get as far as a download.
  expect(download).toHaveBeenCalledTimes(2);
});
