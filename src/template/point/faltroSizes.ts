import { R } from '#/resource/registry';

/** The heights of the bottom part and of the band with the tier card, and the size of that card. */
export function faltroSizes(ratio: number) {
  const { MAX_WIDTH, MARGIN_MEDIUM, ContentHeight, isRatioEqualOrSmallerThanNormal } = R.Dimens;
  const bottom = isRatioEqualOrSmallerThanNormal ? 224 : 256;
  const widest = MAX_WIDTH - 2 * MARGIN_MEDIUM;
  const share = 0.55 * (ContentHeight - bottom);
  const band = share * ratio < widest ? share : widest - (ratio - 1) * share;
  const height = Math.min(band, widest / ratio);
  return { bottom, band, card: { height, width: height * ratio } };
}
