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

const tell = (key: LocaleKey, backgroundColor?: string) => Toast.show({ message: R.I18n.t(key), backgroundColor });

/** Only what ends in a file extension is a photo to a phone's library. */
const PHOTO_NAME = /[^/]+\.[a-z0-9]+$/i;

/** Photos of different folders are called the same: each gets a place of its own. */
export async function downloadPhoto(url: string): Promise<string> {
  const [name] = PHOTO_NAME.exec(url) ?? [];
  if (!name) throw new Error('A photo without a file extension');
  return files.temporary.download(url, `photos/${crypto.randomUUID()}/${name}`);
}

const openSettings = () => Permission.turnOnPermissionSetting('PickPhoto');

/** Asks the member where the phone wants it, and says so when it may not be. */
async function maySave(): Promise<boolean> {
  // Who refuses for once gets no call back.
  let problem: unknown = 'refused';
  const take = (found?: unknown) => {
    problem = found;
  };
  await Permission.checkPermission(Permission.PermissionType.SAVE_PHOTO, take, { manuallyHandleError: true });
  if (problem === 'never_ask_again') openSettings();
  else if (problem !== undefined) tell('download_image_error');
  return problem === undefined;
}

/** iPhones ask when the photo is saved, and then fail as with any other trouble. */
const isKeptOut = async (): Promise<boolean> =>
  os.branch === 'ios' && !['granted', 'not-determined'].includes(await permissions.check('savePhotos'));

/** Puts a photo into the phone's library. However it ends, the member is told; the answer is whether it is there. */
export async function savePhoto(getFile: () => Promise<string>): Promise<boolean> {
  if (!(await maySave())) return false;
  try {
    await photoLibrary.save(await getFile());
    tell('download_image_success', 'green');
    return true;
  } catch (error) {
    logFailure('savePhoto', error);
    if (await isKeptOut().catch(() => false)) openSettings();
    else tell('download_image_error');
    return false;
  }
}

/** Opens the share sheet, and answers whether it could be. */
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
