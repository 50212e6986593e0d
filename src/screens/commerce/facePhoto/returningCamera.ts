import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';

import type { FaceCameraParameters } from '../routes';

/** Leaves the camera with its pages, once there is a new photo. */
export const closeCamera: NonNullable<FaceCameraParameters['onCompleteUploadCamera']> = ({
  refreshURI,
  navigation,
}) => {
  if (refreshURI) navigation.getParent()?.goBack();
};

/** For a camera that leads back to the page that opened it. */
export const returningCamera = (): FaceCameraParameters => ({
  leftButtonIcon: R.IconName.ic_back,
  leftButtonHandler: NavigationService.goBack,
  onCompleteUploadCamera: closeCamera,
});
