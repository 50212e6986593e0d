import { StyleSheet } from 'react-native';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import type { PictureProps } from '#/platform/picture.types';
import { R } from '#/resource/registry';

/** A picture behind the whole page, on Android also behind the system's bars. */
export function PageBackground({ source }: Pick<PictureProps, 'source'>) {
  const { MAX_WIDTH: width, MAX_HEIGHT, SCREEN_HEIGHT } = R.Dimens;
  const height = os.branch === 'android' ? SCREEN_HEIGHT : MAX_HEIGHT;
  return <Picture source={source} resizeMode="cover" style={[styles.picture, { width, height }]} />;
}

const styles = StyleSheet.create({ picture: { left: 0, position: 'absolute', top: 0 } });
