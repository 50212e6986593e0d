/**
 * Names the permissions and the states they can be in; `check` and `request` both answer with such
 * a state.
 */
export type PermissionKind = 'camera' | 'photos' | 'savePhotos' | 'location' | 'notifications' | 'tracking';
export type PermissionStatus = 'granted' | 'denied' | 'never_ask_again' | 'not-determined';
export interface Permissions {
  check(kind: PermissionKind): Promise<PermissionStatus>;
  request(kind: PermissionKind): Promise<PermissionStatus>;
}
