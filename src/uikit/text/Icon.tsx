import type { IconProps } from '#/resource/icon';
import { R } from '#/resource/registry';

/** A glyph of the edition's icon font. It says nothing to screen readers: what it stands on has the label. */
export const Icon = Object.assign(
  function Icon(props: IconProps) {
    return R.Icon ? <R.Icon {...props} /> : null;
  },
  { hasIcon: (name?: string): boolean => name !== undefined && (R.Icon?.hasIcon(name) ?? false) },
);
