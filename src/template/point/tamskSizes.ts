import { R } from '#/resource/registry';

/** Height of the line that asks to earn points. */
const EARN_LINE = 30;

interface TamskSizes {
  stamps: number;
  bottom: number;
  top: number;
}

/** How the tier card and the stamps share the height. */
export function tamskSizes(): TamskSizes {
  const { MAX_WIDTH, MARGIN_LARGE, ButtonHeight, ContentHeight, isRatioEqualOrSmallerThanNormal } = R.Dimens;
  const { stampLayout, pointLayout } = R.Layout;
  const hasEarnLine = !pointLayout?.TamskHideEarnPointText;
  const width = Math.floor(MAX_WIDTH) - 2 * MARGIN_LARGE;
  const cell = Math.floor(width / 5) + (stampLayout?.borderWidth ?? 0);
  const spare = isRatioEqualOrSmallerThanNormal ? 22 : 16;
  const stamps = stampLayout?.containerSize?.height || 2 * cell + (hasEarnLine ? 0 : spare);
  const bottom = stamps + ButtonHeight + 2 * MARGIN_LARGE + (hasEarnLine ? EARN_LINE : 0);
  return { stamps, bottom, top: 0.6 * Math.min(MAX_WIDTH, ContentHeight - bottom) };
}

/** Size of the tier card: as high as its place allows, but no wider than the screen. */
export function tierCardSize(top: number, gap: number, heightOverWidth: number) {
  const height = top - gap;
  const width = Math.min(height / heightOverWidth, R.Dimens.MAX_WIDTH - 32);
  return { height: Math.min(height, width * heightOverWidth), width };
}
