import type { ReactNode } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';

export type PictureSource = number | string | { uri: string; headers?: { [name: string]: string } };
export interface PictureProps {
  source: PictureSource | null | undefined;
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center';
  /** Shown until the picture is there, and when it cannot be had. */
  placeholder?: PictureSource;
  tintColor?: string;
  /** What the picture shows; without it screen readers pass over it. */
  label?: string;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
  style?: StyleProp<ImageStyle>;
  testID?: string;
  children?: ReactNode;
}
/** Whether this is a picture that the app carries, typed as phones have them. Empty roles are none. */
export type IsOwnPicture = (source: unknown) => source is number;
/** Pixel size of a picture; rejects when it cannot be read. */
export type PictureSize = (source: PictureSource) => Promise<{ width: number; height: number }>;
