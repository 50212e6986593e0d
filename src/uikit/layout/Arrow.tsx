/*
 * Draws a small arrow icon that points right unless only `left` is set.
 */
import type { StyleProp, TextStyle } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

interface ArrowProps {
  style?: StyleProp<TextStyle>;
  /** Takes precedence over `left`, and is the default. */
  right?: boolean;
  left?: boolean;
}

export function Arrow({ style, right = false, left = false }: ArrowProps) {
  // With both flags set, or neither, the result is the arrow to the right.
  const name = left && !right ? R.IconName.ic_back : R.IconName.ic_next;
  return <Icon name={name} size={16} color={R.Colors.light_black} style={style} />;
}
