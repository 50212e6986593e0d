import { Toast } from '#/core/handles/toast';
import { Permission } from '#/core/permission';
import { crypto } from '#/platform/crypto';
import { files } from '#/platform/files';
import { os } from '#/platform/os';
import { permissions } from '#/platform/permissions';
import { photoLibrary } from '#/platform/photoLibrary';
import { share } from '#/platform/share';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { logFailure } from '#/store/thunk';

const tell = (key: LocaleKey, backgroundColor?: string) => Toast.say(R.I18n.t(key), backgroundColor);

/** The phone's photo library takes only files with an extension. */
const PHOTO_NAME = /[^/]+\.[a-z0-9]+$/i;

/** Photos of different folders can have the same name, so each download gets a folder of its own. */
export async function downloadPhoto(url: string): Promise<string> {
  const [name] = PHOTO_NAME.exec(url) ?? [];
  if (!name) throw new Error('A photo without a file extension');
  return files.temporary.download(url, `photos/${crypto.randomUUID()}/${name}`);
}

const openSettings = () => Permission.turnOnPermissionSetting('PickPhoto');

/** Asks for the permission where the phone needs one, and tells the member if it is refused. */
async function maySave(): Promise<boolean> {
  // A simple refusal does not call back, so it is the default.
  let problem: unknown = 'refused';
  const take = (found?: unknown) => {
    problem = found;
  };
  await Permission.checkPermission(Permission.PermissionType.SAVE_PHOTO, take, { manuallyHandleError: true });
  if (problem === 'never_ask_again') openSettings();
  else if (problem !== undefined) tell('download_image_error');
  return problem === undefined;
}

/** iPhones ask while the photo is being saved. A refusal then looks like any other error. */
const isRefusedOnIPhone = async (): Promise<boolean> =>
  os.branch === 'ios' && !['granted', 'not-determined'].includes(await permissions.check('savePhotos'));

/** Saves a photo to the phone's library and tells the member the outcome. Returns whether it has been saved. */
export async function savePhoto(getFile: () => Promise<string>): Promise<boolean> {
  if (!(await maySave())) return false;
  try {
    await photoLibrary.save(await getFile());
    tell('download_image_success', 'green');
    return true;
  } catch (error) {
    logFailure('savePhoto', error);
    if (await isRefusedOnIPhone().catch(() => false)) openSettings();
    else tell('download_image_error');
    return false;
  }
}

/** Opens the share sheet. Returns whether that worked. */
export async function sharePhoto(getFile: () => Promise<string>): Promise<boolean> {
  let uri: string;
  try {
    uri = await getFile();
  } catch (error) {
    logFailure('sharePhoto', error);
    tell('download_image_error');
    return false;
  }
  try {
    await share.file(uri, { title: 'Send Photo' });
    return true;
  } catch (error) {
    logFailure('sharePhoto', error);
    tell('error_has_occurred');
    return false;
  }
}
