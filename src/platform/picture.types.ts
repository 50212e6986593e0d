import type { ReactNode } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';

export type PictureSource = number | string | { uri: string; headers?: { [name: string]: string } };
export interface PictureProps {
  source: PictureSource | null | undefined;
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center';
  /** Shown until the picture has loaded, and if it cannot be loaded. */
  placeholder?: PictureSource;
  tintColor?: string;
  /** Describes the picture. Without it, screen readers skip the picture. */
  label?: string;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
  style?: StyleProp<ImageStyle>;
  testID?: string;
  children?: ReactNode;
}
/**
 * Whether this is one of the app's own pictures. False for a role of the edition that has no picture. The type is
 * the one on phones.
 */
export type IsOwnPicture = (source: unknown) => source is number;
/** The pixel size of a picture. Rejects if the picture cannot be read. */
export type PictureSize = (source: PictureSource) => Promise<{ width: number; height: number }>;
