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
  /** Off stops the camera and frees it for others. */
  active: boolean;
  facing?: 'back' | 'front';
  codes?: CodeKind[];
  /** Called for each reading, so also repeatedly for a code that stays in view. */
  onCode?: (text: string, kind: CodeKind) => void;
  onReady?: () => void;
  onError?: (error: Error) => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
