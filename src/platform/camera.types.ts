import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type CodeKind = 'qr' | 'ean13';
export interface TakenPhoto {
  uri: string;
  width: number;
  height: number;
}
export interface CameraHandle {
  takePhoto(): Promise<TakenPhoto>;
}
export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  /** False stops the camera and frees it for other apps. */
  active: boolean;
  facing?: 'back' | 'front';
  codes?: CodeKind[];
  /** Called for each reading, so repeatedly for a code that stays in view. */
  onCode?: (text: string, kind: CodeKind) => void;
  onReady?: () => void;
  onError?: (error: Error) => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
