/*
 * Shows one content as a pressable card that its picture fills, or a placeholder with icon and
 * title while there is no picture address. The caller's style is merged with the defaults and then
 * divided: the border goes to the picture, the rest to the pressable area around it. The component
 * renders again only when shallowEqual finds a difference in its props.
 */
import { memo } from 'react';
import { type ImageStyle, PixelRatio, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { shallowEqual } from '#/core/utils/comparison';
import { Picture } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { MissingPicture } from '#/uikit/pictures/MissingPicture';

import type { HomeCmsItem } from '../../homeCms.types';

interface CMSCardProps {
  cms: HomeCmsItem;
  style?: StyleProp<ViewStyle>;
  /**
   * Rounds the picture or placeholder only. A radius in the style rounds the card around it, so a
   * caller who wants both to match passes both.
   */
  borderRadius?: number;
  onPress?: (item: HomeCmsItem) => void;
  /** Icon or picture for a content that has no picture of its own. */
  iconPlaceholder?: string;
  testID?: string;
}

/** A button with a content's picture. */
export const CMSCard = memo(function CMSCard(props: CMSCardProps) {
  const { cms, borderRadius, onPress, iconPlaceholder = R.IconName.ic_home, testID } = props;
  // The error handler goes back to the picture, so that the hook hears of a failed load.
  const [picture, onError] = usePictureAddress(cms.mediaURL);
  const { homeViewCMSItemBackgroundForShadow: backgroundColor, sectionBackground: ground } = R.Colors;
  const look: StyleProp<ViewStyle> = [styles.card, { backgroundColor }, R.Layout.cmsShadowStyle, props.style];
  // Flattening is needed to take single values out of nested styles; later entries win, so the
  // caller's style overrides the defaults.
  const { borderWidth = 0, borderColor, ...card } = StyleSheet.flatten(look);
  // Rounded to whole device pixels: at a pixel ratio of 3, a width of 1.4 becomes 4 pixels, or
  // about 1.33.
  const border = { borderColor, borderRadius, borderWidth: PixelRatio.roundToNearestPixel(borderWidth) };
  return (
    <PressArea label={cms.title} disabled={!onPress} onPress={() => onPress?.(cms)} style={card} testID={testID}>
      {picture ? (
        <Picture source={picture} onError={onError} style={[styles.picture, border as ImageStyle]} />
      ) : (
        <View style={[styles.picture, styles.empty, border, { backgroundColor: ground }]}>
          <MissingPicture
            icon={iconPlaceholder}
            color={R.Colors.campaignLogoHolder}
            title={cms.title}
            ground={ground}
          />
        </View>
      )}
    </PressArea>
  );
}, shallowEqual);

const styles = StyleSheet.create({
  card: {
    borderRadius: 8,
    elevation: 8,
    flex: 1,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
  },
  picture: { flex: 1, overflow: 'hidden' },
  empty: { alignItems: 'center', justifyContent: 'center' },
});
