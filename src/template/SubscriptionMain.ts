import type { ReactNode } from 'react';

import type { SubscriptionCategory } from '#/core/api/types/shopping';
import type { SubscriptionMainLayout } from '#/resource/templateLayouts';
import type { ProductRecord, SubscriptionRecord, SubscriptionState } from '#/store/slices/subscription';

import type { Slot, TemplateEntry } from './template';

export interface SubscriptionMainState {
  /** A press is opening another page. */
  loading: boolean;
  /** What was pressed. */
  selectedCategoryId: string;
  selectedProductId: string;
  /** The card was used. Only for editions where members hold a single card. */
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

/** An object if the card was used. */
export type UseResult = object | undefined;

export interface SubscriptionMainActions {
  /** Returns the press handler of a use button. */
  useSubscriptionOnClicked: (
    card: SubscriptionRecord,
    category?: SubscriptionCategory,
    productId?: string,
    isCheckSubscriptionStoreStatus?: boolean,
  ) => () => void;
  categoryOnPress: (category: SubscriptionCategory) => void;
  productOnPress: (product: ProductRecord) => void;
  avatarOnPress: () => void;
  /** Uses the card at once. `card` is stored as it is given. */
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

/** The screen draws only the first two. Layouts that build on another layout use the others. */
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

/** Empty until the code of the member cards is loaded: `memberCards/layouts.ts` fills these tables. */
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
} satisfies TemplateEntry<SubscriptionMainSlots>;
