import { StyleSheet } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

/** The chain's picture behind the whole page. */
export const PictureGround = () => <Picture source={R.Images.bg_point_view} style={StyleSheet.absoluteFill} />;
