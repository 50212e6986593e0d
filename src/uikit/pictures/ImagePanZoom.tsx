import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ResumableZoom, type ResumableZoomProps } from 'react-native-zoom-toolkit';

import { Picture, pictureSize } from '#/platform/picture';

import { coverSize, type Size } from './pictureFit';

interface ImagePanZoomProps extends Omit<ResumableZoomProps, 'children' | 'minScale'> {
  uri: string;
  cropWidth: number;
  cropHeight: number;
}

/** A photo that members move and zoom behind a frame. It always fills the frame. */
export function ImagePanZoom({ uri, cropWidth, cropHeight, ...others }: ImagePanZoomProps) {
  const [photo, setPhoto] = useState<Size & { uri: string }>();
  useEffect(() => {
    let isWanted = true;
    pictureSize(uri).then(
      (size) => isWanted && setPhoto({ ...size, uri }),
      // The frame stays empty.
      () => undefined,
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);

  const frame = { width: cropWidth, height: cropHeight };
  return (
    <View style={[frame, styles.frame]}>
      {photo && (
        <ResumableZoom key={photo.uri} {...others}>
          {/* Takes no touches: browsers would let a mouse drag the picture itself away. */}
          <View style={[coverSize(photo, frame), styles.untouched]}>
            <Picture source={photo.uri} style={styles.picture} />
          </View>
        </ResumableZoom>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  untouched: { pointerEvents: 'none' },
  picture: { height: '100%', width: '100%' },
});
