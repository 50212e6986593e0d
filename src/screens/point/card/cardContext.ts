import { createContext, useContext } from 'react';

import type { PointAccountView } from '#/action/pointAccount';
import type { CmsContentItem } from '#/core/api/types/cms';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import type { PointValues } from '#/template/pointBlocks';

/** The account that a block draws. A visitor has none. */
export type ShownAccount = Partial<PointAccountView>;

/** Where the button of the retailer's shop leads: into the open shop, or to what the retailer says of it. */
export type OnlineShop = { isOpen: true } | { isOpen: false; content: CmsContentItem };

/** What one drawing of the card shows and offers. */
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
