import type { PointLayout } from '#/resource/templateLayouts';

/** How the point card is arranged. */
export const Point = {
  Template: {} as PointLayout,
};
