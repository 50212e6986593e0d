import { R } from '#/resource/registry';

import type { FaceCameraParameters } from '../routes';

/** What the opener said, and the way out where it said nothing. */
export interface CameraHost extends FaceCameraParameters {
  close: () => void;
}

/** The bar over both pages: 0 is the camera, 1 the photo. */
export function cameraBar(host: CameraHost, page: 0 | 1, goBack: () => void) {
  const { onBackHandler, leftButtonHandler, leftButtonIcon = page === 0 ? R.IconName.ic_close : undefined } = host;
  const leave = onBackHandler ?? leftButtonHandler ?? (page === 0 ? host.close : goBack);
  return { icon: leftButtonIcon, onBack: () => leave(page) };
}
