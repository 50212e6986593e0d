import type { SubscriptionCategory } from '#/core/api/types/shopping';
import type { ProductRecord } from '#/store/slices/subscription';

import type { Slot, TemplateEntry } from './template';

/** A category with the cards that are sold in it. */
export type CardSection = SubscriptionCategory & { data: ProductRecord[] };

export interface SubscriptionListActions {
  onProductPress: (product: ProductRecord, section: SubscriptionCategory) => void;
}

export type SubscriptionListSlots = { Background?: Slot; ContentView?: Slot<[sections: CardSection[]]> };
type Values = { props: object; state: object };

/** Empty until the code of the member cards is loaded: `memberCards/layouts.ts` fills these tables. */
const Layout = { Default: {} as SubscriptionListSlots, DROVANE: {} as SubscriptionListSlots };

export const SubscriptionList = {
  Template: { Layout: Layout.Default } as { Layout?: SubscriptionListSlots },
  Layout,
  Values: { props: {}, state: {} } as Values,
  Actions: {} as Partial<SubscriptionListActions>,
} satisfies TemplateEntry<SubscriptionListSlots>;
