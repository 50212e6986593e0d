import type { IconProps } from '#/resource/icon';
import { R } from '#/resource/registry';

/** An icon of the edition's icon font. Screen readers ignore it, so the control around it needs a label. */
export const Icon = Object.assign(
  function Icon(props: IconProps) {
    return R.Icon ? <R.Icon {...props} /> : null;
  },
  { hasIcon: (name?: string): boolean => name !== undefined && (R.Icon?.hasIcon(name) ?? false) },
);
