import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';

import type { CameraFrame } from './useCameraFrames';

/** The chosen frame over a picture. Touches go through it to the picture. */
export function FrameLayer({ frame }: { frame?: CameraFrame }) {
  return (
    <View style={styles.layer}>
      {frame && <Picture source={frame.uri} resizeMode="cover" style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
