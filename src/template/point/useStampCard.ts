import { type ReactNode, useState } from 'react';

import type { StampsBlock } from '../pointBlocks';

/** The narrowest badge, before the stamp card has told the width of its own. */
const BADGE_WIDTH = 55;

interface StampCard {
  view: ReactNode;
  /** What a button leaves free when the badge with the page number stands beside it. */
  besideBadge: number;
}

/** A stamp card whose page badge stands beside the button below it. */
export function useStampCard(draw: (onPagingWidth: (width: number) => void) => StampsBlock | undefined): StampCard {
  const [badgeWidth, setBadgeWidth] = useState(BADGE_WIDTH);
  const stamps = draw(setBadgeWidth);
  return { view: stamps?.view, besideBadge: stamps?.showPaging ? badgeWidth + 16 : 0 };
}
