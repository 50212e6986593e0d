/*
 * Draws a picture in the browser as an `img` that fills a clipping box. If `usePictureAddress`
 * gives no address, the placeholder's address is used instead; while the wanted picture loads, the
 * placeholder lies behind it as a CSS background. With a tint, the `img` turns transparent but
 * stays in the page, so its load and error events still arrive, and a coloured area masked by the
 * picture is what one sees.
 */
import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { IsOwnPicture, PictureProps, PictureSize, PictureSource } from './picture.types';
import { usePictureAddress } from './pictureAddress';

const fits = { contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down' } as const;
/** The same for pictures in a CSS background or mask. */
const sizes = { contain: 'contain', cover: 'cover', stretch: '100% 100%', center: 'auto' } as const;
const fill = { position: 'absolute', inset: 0, height: '100%', width: '100%' } as const;

/** The app's own pictures are numbers only on phones. In browsers they have an address. */
const addressOf = (source: PictureSource | null | undefined): string | undefined =>
  (typeof source === 'object' ? source?.uri : typeof source === 'string' && source) || undefined;

export function Picture(props: PictureProps) {
  const { source, resizeMode = 'cover', placeholder, tintColor, label, style, testID, children } = props;
  const [wanted, fail] = usePictureAddress(addressOf(source));
  const substitute = addressOf(placeholder);
  // Holds the address that has loaded, not just a yes or no. When the source changes, the two
  // differ again and the placeholder returns without a reset.
  const [loaded, setLoaded] = useState<string>();
  const shown = wanted ?? substitute;
  // The quotes from `JSON.stringify` keep brackets and quotes in an address from ending `url()`
  // early: `a(1).png` becomes `url("a(1).png")`.
  const laid = (address: string) => `url(${JSON.stringify(address)}) center / ${sizes[resizeMode]} no-repeat`;
  return (
    <View testID={testID} style={[styles.box, style as StyleProp<ViewStyle>]}>
      {shown && (
        <img
          src={shown}
          alt={label ?? ''}
          draggable={false}
          loading="lazy"
          onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) => {
            // Without a placeholder there is no background to take away, so the extra render is
            // spared.
            if (substitute) setLoaded(shown);
            // The `img` may be showing the placeholder, whose size is not the picture's.
            if (shown === wanted) props.onLoad?.({ width, height });
          }}
          onError={() => {
            // Only the wanted address may be marked as failed, not the placeholder's.
            if (shown !== wanted) return;
            fail();
            props.onError?.();
          }}
          style={{
            ...fill,
            objectFit: fits[resizeMode],
            opacity: tintColor ? 0 : undefined,
            background: substitute && loaded !== shown ? laid(substitute) : undefined,
          }}
        />
      )}
      {shown && tintColor && <div style={{ ...fill, backgroundColor: tintColor, mask: laid(shown) }} />}
      {children}
    </View>
  );
}

/** In browsers, only the app's own pictures come with their size. */
export const isOwnPicture: IsOwnPicture = (source): source is number =>
  typeof source === 'object' && source !== null && 'uri' in source && 'width' in source;

export const pictureSize: PictureSize = async (source) => {
  const address = addressOf(source);
  // A number has no address here, so it rejects just as an empty text does.
  if (!address) throw new Error('No picture');
  return new Promise((resolve, reject) => {
    Image.getSize(address, (width, height) => resolve({ width, height }), reject);
  });
};

/**
 * The picture and the tint fill the box to its corners, so rounded corners from `style` only show
 * because the box clips them.
 */
const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
