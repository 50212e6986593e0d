import { Camera } from 'expo-camera';
import * as Location from 'expo-location';
import * as MediaLibrary from 'expo-media-library';
import * as Notifications from 'expo-notifications';
import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';

import type { PermissionKind, Permissions, PermissionStatus } from './permissions.types';

interface Answer {
  granted: boolean;
  status: string;
  canAskAgain: boolean;
}

/** Without "photo" the system would also ask for videos and music. */
const PHOTOS_ONLY: MediaLibrary.GranularPermission[] = ['photo'];

async function notifications(ask: boolean): Promise<Answer> {
  const answer = await (ask ? Notifications.requestPermissionsAsync() : Notifications.getPermissionsAsync());
  // iOS allows provisional notifications without asking the member. They count as allowed.
  const provisional = answer.ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL;
  return { ...answer, granted: answer.granted || provisional };
}

const askSystem: { [Kind in PermissionKind]: (ask: boolean) => Promise<Answer> } = {
  camera: (ask) => (ask ? Camera.requestCameraPermissionsAsync() : Camera.getCameraPermissionsAsync()),
  // The system's own photo picker needs no permission, because it only hands over the chosen photos.
  photos: async () => ({ granted: true, status: 'granted', canAskAgain: false }),
  savePhotos: (ask) =>
    ask ? MediaLibrary.requestPermissionsAsync(true, PHOTOS_ONLY) : MediaLibrary.getPermissionsAsync(true, PHOTOS_ONLY),
  location: (ask) => (ask ? Location.requestForegroundPermissionsAsync() : Location.getForegroundPermissionsAsync()),
  notifications,
  // Android always grants this without asking.
  tracking: (ask) => (ask ? requestTrackingPermissionsAsync() : getTrackingPermissionsAsync()),
};

function statusOf({ granted, status, canAskAgain }: Answer): PermissionStatus {
  if (granted) return 'granted';
  if (status === 'undetermined') return 'not-determined';
  return canAskAgain ? 'denied' : 'never_ask_again';
}

export const permissions: Permissions = {
  check: async (kind) => statusOf(await askSystem[kind](false)),
  request: async (kind) => statusOf(await askSystem[kind](true)),
};
