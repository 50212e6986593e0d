import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { R } from '#/resource/registry';

export interface SpinnerProps extends Pick<ActivityIndicatorProps, 'color' | 'size' | 'style'> {
  /** What a screen reader says. */
  label?: string;
}

/** Stands where something is on its way. Inside a control that tells of being busy itself, hide it with `aria-hidden`. */
export function Spinner({
  label = R.I18n.t('loading'),
  size = 'large',
  color = R.Colors.primary,
  style,
}: SpinnerProps) {
  return <ActivityIndicator aria-label={label} size={size} color={color} style={style} />;
}
