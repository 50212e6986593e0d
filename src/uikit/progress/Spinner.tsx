import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { R } from '#/resource/registry';

export interface SpinnerProps extends Pick<ActivityIndicatorProps, 'color' | 'size' | 'style'> {
  /** What a screen reader says. */
  label?: string;
}

/** Shown while something is loading. Buttons with `aria-busy` use an `ActivityIndicator` with `aria-hidden` instead. */
export function Spinner({
  label = R.I18n.t('loading'),
  size = 'large',
  color = R.Colors.primary,
  style,
}: SpinnerProps) {
  return <ActivityIndicator aria-label={label} size={size} color={color} style={style} />;
}
