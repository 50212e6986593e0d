import type { SubscriptionCategory } from '#/core/api/types/shopping';
import type { SubscriptionDetailLayout } from '#/resource/templateLayouts';
import type { ProductRecord } from '#/store/slices/subscription';

import type { Slot, TemplateEntry } from './template';

export interface SubscriptionDetailValues {
  props: {
    /** The card on sale. */
    data?: ProductRecord;
    /** `section`: the category that the card was chosen from. */
    route?: { params?: { section?: SubscriptionCategory } };
    /** "use": the member holds the card. */
    screenProps?: { mode?: string };
  };
  /** `color`: of the page's texts. */
  state: { color?: string };
}

export interface SubscriptionDetailActions {
  /** Buys the card. */
  confirmAction: () => void;
  useAction: () => void;
}

export type SubscriptionDetailSlots = { Background?: Slot; ContentView?: Slot };

type Flags = Omit<SubscriptionDetailLayout, 'Layout'>;

/** Empty until the code of the member cards is loaded: `memberCards/layouts.ts` fills these tables. */
const Layout = {
  Default: {} as SubscriptionDetailSlots,
  DROVANE: {} as SubscriptionDetailSlots,
  GORVENT: {} as SubscriptionDetailSlots,
};

export const SubscriptionDetail = {
  Template: {
    Layout: Layout.Default,
    gorventUseSmallButton: false,
    gorventNoUnderLineForTitle: false,
    titleTextSize: 16,
    gorventLargeContent: false,
  } as Flags & { Layout?: SubscriptionDetailSlots },
  Layout,
  Values: { props: {}, state: {} } as SubscriptionDetailValues,
  Actions: {} as Partial<SubscriptionDetailActions>,
} satisfies TemplateEntry<SubscriptionDetailSlots>;
