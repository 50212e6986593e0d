import { memo } from 'react';
import { type ImageStyle, PixelRatio, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { shallowEqual } from '#/core/utils/comparison';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Icon } from '#/uikit/text/Icon';

import type { HomeCmsItem } from '../../homeCms.types';

const ICON_SIZE = 64;

interface CMSCardProps {
  cms: HomeCmsItem;
  style?: StyleProp<ViewStyle>;
  borderRadius?: number;
  onPress?: (item: HomeCmsItem) => void;
  /** Glyph or picture that stands in a content without one. */
  iconPlaceholder?: string;
  testID?: string;
}

function Placeholder({ name = R.IconName.ic_home }: { name?: string }) {
  if (Icon.hasIcon(name)) return <Icon name={name} size={ICON_SIZE} color={R.Colors.campaignLogoHolder} />;
  const picture = (R.Images as { [name: string]: number | undefined })[name];
  return picture ? <Picture source={picture} resizeMode="contain" style={styles.icon as ImageStyle} /> : null;
}

/** A content as a picture to press. */
export const CMSCard = memo(function CMSCard(props: CMSCardProps) {
  const { cms, borderRadius, onPress, testID } = props;
  const { homeViewCMSItemBackgroundForShadow: backgroundColor } = R.Colors;
  const look: StyleProp<ViewStyle> = [styles.card, { backgroundColor }, R.Layout.cmsShadowStyle, props.style];
  const { borderWidth = 0, borderColor, ...card } = StyleSheet.flatten(look);
  const border = { borderColor, borderRadius, borderWidth: PixelRatio.roundToNearestPixel(borderWidth) };
  return (
    <PressArea label={cms.title} disabled={!onPress} onPress={() => onPress?.(cms)} style={card} testID={testID}>
      {cms.mediaURL ? (
        <Picture source={cms.mediaURL} style={[styles.picture, border as ImageStyle]} />
      ) : (
        <View style={[styles.picture, styles.empty, border, { backgroundColor: R.Colors.sectionBackground }]}>
          <Placeholder name={props.iconPlaceholder} />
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
  icon: { height: ICON_SIZE, width: ICON_SIZE },
});
