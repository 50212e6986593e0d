/*
 * Draws a picture with expo-image and measures pictures. `usePictureAddress` gives the source to
 * try and a function that reports its failure. While it gives none, the placeholder becomes the
 * source itself, so the load and error handlers must tell the two apart.
 */
import { Image, type ImageSource } from 'expo-image';
import { Image as BasicImage, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { IsOwnPicture, PictureProps, PictureSize, PictureSource } from './picture.types';
import { usePictureAddress } from './pictureAddress';

/**
 * Translates React Native's names into those of expo-image. "scale-down" shrinks a picture that is
 * too large but never enlarges a small one.
 */
const fits = { contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down' } as const;

export function Picture(props: PictureProps) {
  const { source, resizeMode = 'cover', placeholder, tintColor, label, style, testID, children } = props;
  const fit = fits[resizeMode];
  const [wanted, fail] = usePictureAddress(source);
  const shown: PictureSource | ImageSource | undefined = wanted ?? placeholder;
  const image = (place: StyleProp<ImageStyle>) => (
    <Image
      source={shown}
      placeholder={placeholder}
      placeholderContentFit={fit}
      contentFit={fit}
      tintColor={tintColor}
      transition={null}
      // Without the memory, a picture is decoded again each time its row comes back.
      cachePolicy="memory-disk"
      accessible={label !== undefined}
      accessibilityLabel={label ?? ''}
      alt={label ?? ''}
      onLoad={({ source: { width, height } }) => {
        // A loaded placeholder must not be reported as the picture, nor its size.
        if (shown === source) props.onLoad?.({ width, height });
      }}
      onError={() => {
        // A placeholder that fails says nothing about the picture, so it must not call `fail`.
        if (shown !== source) return;
        fail();
        props.onError?.();
      }}
      style={place}
      testID={testID}
    />
  );
  // With children, the outer view takes the style and the picture fills it, lying beneath them.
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
  // Resolving the number gives an object with a `uri`, so the second call takes the path below.
  if (typeof source === 'number') return pictureSize(BasicImage.resolveAssetSource(source));
  const { uri, headers = {} } = typeof source === 'string' ? { uri: source } : source;
  return BasicImage.getSizeWithHeaders(uri, headers);
};
