import { Image, type ImageSource } from 'expo-image';
import { useState } from 'react';
import { Image as BasicImage, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { IsOwnPicture, PictureProps, PictureSize, PictureSource } from './picture.types';

const fits = { contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down' } as const;

function keyOf(source: PictureSource | null | undefined): string | number | undefined {
  return typeof source === 'object' ? source?.uri : source;
}

export function Picture(props: PictureProps) {
  const { source, resizeMode = 'cover', placeholder, tintColor, label, style, testID, children } = props;
  const fit = fits[resizeMode];
  const key = keyOf(source);
  const [failed, setFailed] = useState<typeof key>();
  const shown: PictureSource | ImageSource | null | undefined = key && failed !== key ? source : placeholder;
  const image = (place: StyleProp<ImageStyle>) => (
    <Image
      source={shown}
      placeholder={placeholder}
      placeholderContentFit={fit}
      contentFit={fit}
      tintColor={tintColor}
      transition={null}
      accessible={label !== undefined}
      accessibilityLabel={label ?? ''}
      alt={label ?? ''}
      onLoad={({ source: { width, height } }) => {
        if (shown === source) props.onLoad?.({ width, height });
      }}
      onError={() => {
        if (shown !== source) return;
        setFailed(key);
        props.onError?.();
      }}
      style={place}
      testID={testID}
    />
  );
  if (!children) return image(style);
  return (
    <View style={style as StyleProp<ViewStyle>}>
      {image(StyleSheet.absoluteFill)}
      {children}
    </View>
  );
}

export const isOwnPicture: IsOwnPicture = (source): source is number => typeof source === 'number' && source !== 0;

export const pictureSize: PictureSize = async (source) => {
  if (typeof source === 'number') return pictureSize(BasicImage.resolveAssetSource(source));
  const { uri, headers = {} } = typeof source === 'string' ? { uri: source } : source;
  return BasicImage.getSizeWithHeaders(uri, headers);
};
