import { Communication } from '#/core/communication';
import { Popup } from '#/core/handles/popup';
import { os } from '#/platform/os';
import { permissions } from '#/platform/permissions';
import type { PermissionKind, PermissionStatus } from '#/platform/permissions.types';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

const PermissionType = { CAMERA: 'Camera', SAVE_PHOTO: 'SavePhoto' } as const;

const kinds: { [kind: string]: { type: PermissionKind; message: LocaleKey } | undefined } = {
  Camera: { type: 'camera', message: 'camera_permission' },
  SavePhoto: { type: 'savePhotos', message: 'photo_permission' },
  PickPhoto: { type: 'photos', message: 'photo_permission' },
};

export interface PermissionRecord {
  title?: string;
  /** Absent if phones have no such permission. */
  type?: PermissionKind;
  message?: string;
  /** True reports a permanent refusal to the caller and not to the member. */
  manuallyHandleError?: boolean;
}
/** Called without an argument if the caller may continue. Otherwise the argument says what prevents it. */
export type PermissionCallback = (problem?: unknown) => void;

function recordOf(kind: string): PermissionRecord {
  const known = kinds[kind];
  return { title: '', type: known?.type, message: known && R.I18n.t(known.message) };
}

/** From this API level on, apps may add photos to the library without asking. */
const LEVEL_OF_FREE_SAVING = 33;

async function ask(type: PermissionKind): Promise<PermissionStatus> {
  const isFree = type === 'savePhotos' && os.name === 'android' && Number(os.version) >= LEVEL_OF_FREE_SAVING;
  return isFree ? 'granted' : permissions.request(type);
}

export const Permission = {
  PermissionType,

  /**
   * Asks for a permission if it is missing, and then calls back. After a simple refusal there is no callback at
   * all, so nothing may wait for it. iOS asks by itself when the camera or the photos are used.
   */
  async checkPermission(
    kind: string,
    callback: PermissionCallback,
    overrides?: Partial<PermissionRecord>,
  ): Promise<void> {
    const permission = { ...recordOf(kind), ...overrides };
    const { type } = permission;
    if (!type) return callback("Don't support this permission type");
    if (os.branch === 'ios') return callback();
    let answer: PermissionStatus;
    try {
      answer = await permissions.check(type);
      if (answer !== 'granted') answer = await ask(type);
    } catch (error) {
      return callback(error);
    }
    if (answer === 'granted') return callback();
    if (answer !== 'never_ask_again') return undefined;
    if (permission.manuallyHandleError) return callback(answer);
    return Permission.turnOnPermissionSetting(permission, callback);
  },

  /** Asks only if two or more permissions are missing. Calls back whatever the answers are: the camera asks again. */
  async checkMultiPermissions(kindsToCheck: readonly string[], callback: PermissionCallback): Promise<void> {
    const types = kindsToCheck.flatMap((kind) => recordOf(kind).type ?? []);
    if (os.branch !== 'ios') {
      const answers = await Promise.all(types.map((type) => permissions.check(type)));
      if (answers.filter((answer) => answer !== 'granted').length > 1) {
        // One question at a time: phones ignore a second one while the first is open.
        for (const type of types) await ask(type);
      }
    }
    callback();
  },

  /** Offers the app's page in the system settings, where the member can undo a permanent refusal. */
  turnOnPermissionSetting(
    permission: string | PermissionRecord | PermissionRecord[],
    callback?: PermissionCallback,
  ): void {
    const { title, message, settingText } = Permission.getTurnOnPermissionSetting(permission);
    Popup.show({
      title,
      message,
      options: [
        { text: R.I18n.t('btn_cancel'), style: 'cancel', onPress: () => callback?.('User did cancel') },
        { text: settingText, onPress: Communication.goToAppDetailSetting },
      ],
    });
  },

  getTurnOnPermissionSetting(permission: string | PermissionRecord | PermissionRecord[]): {
    title: string;
    message: string;
    settingText: string;
  } {
    const settingText = R.I18n.lookup('popup_setting_button') ?? R.I18n.t('setting');
    if (Array.isArray(permission)) {
      const message = permission.map((record, index) => `${index + 1}. ${record.message ?? ''} \n\n`).join('');
      return { title: R.I18n.t('title_multi_permission'), message, settingText };
    }
    const { title = '', message = '' } = typeof permission === 'string' ? recordOf(permission) : permission;
    return { title, message, settingText };
  },
};
