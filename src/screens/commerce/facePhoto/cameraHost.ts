import { R } from '#/resource/registry';

import type { FaceCameraParameters } from '../routes';

/** The opener's parameters. `close` is the way out if the opener gave none. */
export interface CameraHost extends FaceCameraParameters {
  close: () => void;
}

/** The button in the top bar. Page 0 is the camera, page 1 the photo. */
export function cameraBar(host: CameraHost, page: 0 | 1, goBack: () => void) {
  const { onBackHandler, leftButtonHandler, leftButtonIcon = page === 0 ? R.IconName.ic_close : undefined } = host;
  const leave = onBackHandler ?? leftButtonHandler ?? (page === 0 ? host.close : goBack);
  return { icon: leftButtonIcon, onBack: () => leave(page) };
}
