/*
 * Splits the measured content height into a top and a bottom part, then gives the stamps what the
 * bottom part has left after its other items.
 */
import { R } from '#/resource/registry';

import { Values } from './material';

/** How the tier panel, the slogan, the stamps and the button share the card's measured height. */
export function pluvastSizes() {
  const { isSmallHeight, isSmallWidth, MARGIN_LARGE, ButtonHeight } = R.Dimens;
  const hasFullInfo = Boolean(R.Layout.pointLayout?.PluvastShowFullInfoRank);
  const { contentHeight = 0, sloganHeight = 0 } = Values.state;
  const gap = isSmallHeight ? 4 : isSmallWidth ? 8 : 16;
  const share = (isSmallHeight ? 0.38 : 0.41) + (hasFullInfo ? 0.07 : 0);
  // Example: height 610, margin 16, button 48, slogan 20, no small screen, no full info: top 234,
  // bottom 360, others 128, stamps 232.
  const top = Math.floor(contentHeight * share) - MARGIN_LARGE;
  const bottom = contentHeight > 0 ? contentHeight - top - MARGIN_LARGE : 0;
  const others = (isSmallHeight ? 4 : MARGIN_LARGE) + ButtonHeight + gap + sloganHeight + (hasFullInfo ? 0 : 12 + gap);
  return {
    top,
    bottom,
    stamps: Math.max(0, bottom - others),
    gap,
    belowButton: 2 * gap,
    sloganHeight,
    hasFullInfo,
  };
}
