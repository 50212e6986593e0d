import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { CameraHandle, CameraViewProps } from '#/platform/camera.types';

import type { CameraFrame } from './useCameraFrames';

/** Connects the two pages of the camera with the frames and buttons below them. */
export interface FramesHost {
  frame?: CameraFrame;
  /** Address of the photo in the frame. Empty before the first photo. */
  photo: string;
  facing: CameraViewProps['facing'];
  camera: RefObject<CameraHandle | null>;
  /** Whether the member lets the app use the camera. */
  onCameraAllowed: (isAllowed: boolean) => void;
  /** The view that holds the photo and its frame. It is saved as one picture. */
  composition: RefObject<View | null>;
  /** Called when the page with the photo comes to the front or leaves it. */
  onStudio: (isInFront: boolean) => void;
}
