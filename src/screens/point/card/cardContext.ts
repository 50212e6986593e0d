import { createContext, useContext } from 'react';

import type { CmsContentItem } from '#/core/api/types/cms';
import type { PointAccountView } from '#/store/selectors/pointAccount';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import type { PointValues } from '#/template/pointBlocks';

/** The account that a block shows. It is empty for visitors. */
export type ShownAccount = Partial<PointAccountView>;

/** The retailer's online shop. While it is closed, the shop button opens `content` instead. */
export type OnlineShop = { isOpen: true } | { isOpen: false; content: CmsContentItem };

/** What the blocks of the card show, and what they can do. */
export interface Card extends PointValues {
  subscriptions: readonly SubscriptionRecord[];
  products: readonly ProductRecord[];
  onlineShop?: OnlineShop;
  selectAccount: (index: number) => void;
  onSloganHeight: (height: number) => void;
}

const CardContext = createContext<Card | undefined>(undefined);

export const CardProvider = CardContext.Provider;

export function useCard(): Card {
  const card = useContext(CardContext);
  if (!card) throw new Error('Only within the point card');
  return card;
}
