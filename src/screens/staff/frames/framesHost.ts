import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { CameraHandle, CameraViewProps } from '#/platform/camera.types';

import type { CameraFrame } from './useCameraFrames';

/** What the camera's buttons and frames, which stand below both pages, have to do with them. */
export interface FramesHost {
  frame?: CameraFrame;
  /** Of the photo that is being framed. */
  photo: string;
  facing: CameraViewProps['facing'];
  camera: RefObject<CameraHandle | null>;
  /** Whether the member lets the app use the camera. */
  onCameraAllowed: (isAllowed: boolean) => void;
  /** The photo under its frame. */
  composition: RefObject<View | null>;
  /** The page with the photo is in front, or no longer. */
  onStudio: (isInFront: boolean) => void;
}
