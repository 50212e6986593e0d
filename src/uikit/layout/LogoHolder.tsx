import { useState } from 'react';
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import type { PictureProps, PictureSource } from '#/platform/picture.types';

export interface LogoHolderProps extends Pick<PictureProps, 'resizeMode' | 'label' | 'testID'> {
  source?: { uri?: string | null } | number | null;
  /** Shown until the picture has loaded. */
  thumbnail?: number;
  /** Style of the box that holds picture and thumbnail. */
  style?: StyleProp<ViewStyle>;
  logoPlaceholderBackground?: string;
}

function sourceToLoad(source: LogoHolderProps['source']): PictureSource | null {
  if (typeof source === 'number') return source || null;
  return source?.uri ? { uri: source.uri } : null;
}

/** A picture with a placeholder until it has loaded. */
export function LogoHolder(props: LogoHolderProps) {
  const { thumbnail, style, logoPlaceholderBackground: backgroundColor = '#F5F5F5', ...picture } = props;
  const source = sourceToLoad(props.source);
  const key = typeof source === 'object' ? source?.uri : source;
  const [loaded, setLoaded] = useState<typeof key>();
  const isCovered = Boolean(thumbnail) && (!source || loaded !== key);
  const cover = isCovered && <Picture source={thumbnail} resizeMode="contain" style={styles.thumbnail} />;
  if (!source) return <View style={[styles.box, style, styles.cover, { backgroundColor }]}>{cover}</View>;
  return (
    <View style={[styles.box, style, isCovered && { backgroundColor }]}>
      {/* The key gives each picture its own view, so that a late `onLoad` of the last one does not count for it. */}
      <Picture key={key} {...picture} source={source} onLoad={() => setLoaded(key)} style={StyleSheet.absoluteFill} />
      {cover && <View style={[StyleSheet.absoluteFill, styles.cover, { backgroundColor }]}>{cover}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  cover: { alignItems: 'center', justifyContent: 'center' },
  thumbnail: { height: '100%', maxHeight: 64, maxWidth: 64, width: '100%' },
});
