import { type ReactNode, useState } from 'react';

import type { StampsBlock } from '../pointBlocks';

/** Width of the narrowest badge. It counts until the stamp card has measured its own. */
const BADGE_WIDTH = 55;

interface StampCard {
  view: ReactNode;
  /** Space that a button leaves free for the page badge beside it. */
  besideBadge: number;
}

/** A stamp card whose page badge stands beside the button below it. */
export function useStampCard(draw: (onPagingWidth: (width: number) => void) => StampsBlock | undefined): StampCard {
  const [badgeWidth, setBadgeWidth] = useState(BADGE_WIDTH);
  const stamps = draw(setBadgeWidth);
  return { view: stamps?.view, besideBadge: stamps?.showPaging ? badgeWidth + 16 : 0 };
}
