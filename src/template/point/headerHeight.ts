import { R } from '#/resource/registry';

/** Height of the card's top block. */
export function headerHeight(): number {
  const { ContentHeight, ButtonHeight, MARGIN_MEDIUM, PointViewHeaderRatio } = R.Dimens;
  return (ContentHeight - ButtonHeight - 2 * MARGIN_MEDIUM) * PointViewHeaderRatio;
}
