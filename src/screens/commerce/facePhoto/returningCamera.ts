import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';

import type { FaceCameraParameters } from '../routes';

/** Closes the camera with both its pages once there is a new photo. */
export const closeCamera: NonNullable<FaceCameraParameters['onCompleteUploadCamera']> = ({
  refreshURI,
  navigation,
}) => {
  if (refreshURI) navigation.getParent()?.goBack();
};

/** Parameters of a camera that returns to the page that opened it. */
export const returningCamera = (): FaceCameraParameters => ({
  leftButtonIcon: R.IconName.ic_back,
  leftButtonHandler: NavigationService.goBack,
  onCompleteUploadCamera: closeCamera,
});
