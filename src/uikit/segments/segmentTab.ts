/*
 * Describes the tabs of a bar and picks the logo and label of a tab from fields that differ
 * between kinds of data.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import type { SegmentItemType } from '#/resource/enums';
import type { ImageAsset } from '#/resource/images';

type ServerText = string | null;

/** A brand, store or category as the server sends it. */
export interface SegmentTab {
  id?: ServerText;
  logoUrl?: ServerText;
  logoURL?: ServerText;
  mediaURL?: ServerText;
  namePublic?: ServerText;
  name?: ServerText;
  title?: ServerText;
}

/**
 * An empty string counts as missing, like null, so the next field is tried; with ?? it would win.
 */
export const logoOf = ({ logoUrl, logoURL, mediaURL }: SegmentTab) => logoUrl || logoURL || mediaURL || undefined;
/**
 * With namePublic '' and name 'A' the label is 'A'; with no text at all it is ''.
 */
export const labelOf = ({ namePublic, name, title }: SegmentTab) => namePublic || name || title || '';

/** Props of a bar of tabs. */
export interface SegmentBarProps {
  data: readonly SegmentTab[];
  selectedIndex: number;
  onItemPress: (index: number) => void;
  itemSegmentType?: SegmentItemType;
  isShowLogoBrand?: boolean;
  selectedSegementStyle?: StyleProp<ViewStyle>;
  placeholder?: ImageAsset;
}
