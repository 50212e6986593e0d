import { R } from '#/resource/registry';

export type Sizes = Partial<Record<'small' | 'normal' | 'large' | 'xlarge' | 'default', number>>;
/** A size in a layout tree: one number, or one for each class of devices. */
export type NodeSize = number | Sizes;

export const sizeFrom = (size: NodeSize, pick: (sizes: Sizes) => number | undefined): number =>
  typeof size === 'number' ? size : (pick(size) ?? 0);

export const lineColor = (): string => R.Colors.homeViewContentSeparateLine ?? R.Colors.brown;
