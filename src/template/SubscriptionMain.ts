import type { ReactNode } from 'react';

import type { SubscriptionCategory } from '#/core/api/types/shopping';
import type { SubscriptionMainLayout } from '#/resource/templateLayouts';
import type { ProductRecord, SubscriptionRecord, SubscriptionState } from '#/store/slices/subscription';

import type { Slot, TemplateEntry } from './template';

export interface SubscriptionMainState {
  /** A press is leading elsewhere. */
  loading: boolean;
  /** What was pressed. */
  selectedCategoryId: string;
  selectedProductId: string;
  /** Where members hold one card only: it was used. */
  isUsed: boolean;
  /** Products whose countdown runs. */
  usedProductIds: readonly string[];
}

export interface SubscriptionMainValues {
  props: {
    user?: { isLoggedIn: boolean };
    subscription?: Pick<SubscriptionState, 'listCategory' | 'listSubscription' | 'listProduct'>;
    /** The card that the member is showing at the till. */
    selectedSubscription?: SubscriptionRecord & { productId: string };
  };
  state: SubscriptionMainState;
}

/** Anything but nothing: the card was used. */
export type UseResult = object | undefined;

export interface SubscriptionMainActions {
  /** Answers what a press on a use button does. */
  useSubscriptionOnClicked: (
    card: SubscriptionRecord,
    category?: SubscriptionCategory,
    productId?: string,
    isCheckSubscriptionStoreStatus?: boolean,
  ) => () => void;
  categoryOnPress: (category: SubscriptionCategory) => void;
  productOnPress: (product: ProductRecord) => void;
  avatarOnPress: () => void;
  /** Uses the card at once, and stores it as it is given. */
  useSubscription: (
    card: SubscriptionRecord,
    onSuccess?: () => void,
    onFail?: () => void,
    storeId?: string,
    productId?: string,
  ) => Promise<UseResult>;
  /** Shows the card again while the product is in use. */
  showUsingPopup: (card: SubscriptionRecord, productId: string) => void;
  checkRemainSecond: (begin: number) => number;
  onFinishCountDown: (second?: number) => void;
  fetchData: () => Promise<void>;
  startProduct: (product: { id: string }) => void;
  endProduct: (product: { id: string }) => void;
}

export interface CountDownSlotProps {
  startTime: number;
  keyId: string;
  onStart?: () => void;
  onFinish?: () => void;
  useVirtualWrapper?: boolean;
  fontSize?: number;
  isHideUnderline?: boolean;
}

/** The screen draws the first two; the others are for layouts that build on one another. */
export type SubscriptionMainSlots = {
  Background?: Slot;
  ContentView?: Slot;
  Avatar?: Slot;
  SubscriptionView?: Slot<[card: SubscriptionRecord, product: ProductRecord | undefined, isUsing?: boolean]>;
  UsedBackground?: Slot<[image: string | undefined]>;
  ProductList?: Slot<[products: readonly ProductRecord[]]>;
  ProductItem?: Slot<[product: ProductRecord, index: number]>;
  countDownView?: (props: CountDownSlotProps) => ReactNode;
};

type Flags = Omit<SubscriptionMainLayout, 'Layout'>;

/** Empty until `memberCards/layouts.ts` has come with the code of the cards. */
const Layout = {
  Default: {} as SubscriptionMainSlots,
  GORVENT: {} as SubscriptionMainSlots,
  LURVO: {} as SubscriptionMainSlots,
  MARLUNE: {} as SubscriptionMainSlots,
};

export const nothingPressed: SubscriptionMainState = {
  loading: false,
  selectedCategoryId: '',
  selectedProductId: '',
  isUsed: false,
  usedProductIds: [],
};

export const SubscriptionMain = {
  Template: {
    Layout: Layout.Default,
    gorventLargeContent: false,
    gorventUseBlurViewBackground: false,
    gorventNoUnderLineForTitle: false,
    gorventUseCustomAvatar: false,
    titleTextSize: 16,
  } as Flags & { Layout?: SubscriptionMainSlots },
  Layout,
  Values: { props: {}, state: nothingPressed } as SubscriptionMainValues,
  Actions: {} as Partial<SubscriptionMainActions>,
} satisfies TemplateEntry<never, SubscriptionMainValues, SubscriptionMainActions, SubscriptionMainSlots, Flags>;
