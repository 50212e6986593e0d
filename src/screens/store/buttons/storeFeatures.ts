import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import type { PlatformStore } from '#/core/api/types/store';
import { hasTab } from '#/core/navigation/tabs';
import type { StoreButtonFeature } from '#/resource/enums';
import { R } from '#/resource/registry';
import { shoppingStoreEnableDelivery, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';

/** What a store's buttons depend on. */
export interface FeatureFacts {
  store: PlatformStore;
  /** False for visitors. */
  hasAccount: boolean;
  /** The member's account with the store's retailer, or ''. An order needs it. */
  accountId: string;
  /** The member's booking page for all stores, or ''. It replaces the booking pages of the stores. */
  bookingURL: string;
}

interface FeatureFace {
  title: string;
  /** For the place below an icon, which is narrow. */
  shortTitle?: string;
  icon?: string;
  color?: string;
}

interface Feature {
  isAvailable: (facts: FeatureFacts) => boolean;
  face: (facts: FeatureFacts) => FeatureFace;
}

/** Stores that use the app's ordering must be open for orders. The others need an order page of their own. */
const takesOrders = (isThroughApp: boolean, { receiving }: PlatformStore, ownPage: string | undefined): boolean =>
  isThroughApp ? Boolean(receiving) : Boolean(ownPage);

export const storeFeatures: Record<StoreButtonFeature, Feature> = {
  phone: {
    isAvailable: ({ store }) => Boolean(store.phone),
    face: ({ store }) => ({
      title: store.phone ?? '',
      shortTitle: R.I18n.t('phone_button'),
      icon: R.IconName.ic_call,
      color: R.Colors.storeCallButton,
    }),
  },
  email: {
    isAvailable: ({ store }) => Boolean(store.emailAddressPublic),
    face: ({ store }) => ({
      title: (!R.Layout.useDefaultLabelForStoreEmailButton && store.emailAddressPublic) || R.I18n.t('email_button'),
      shortTitle: R.I18n.t('email_button'),
      icon: R.IconName.ic_mail_to,
      color: R.Colors.storeEmailButton,
    }),
  },
  reserve: {
    isAvailable: ({ store, bookingURL }) => Boolean(bookingURL || store.reservationUrl),
    face: ({ bookingURL }) => ({
      title: R.I18n.t(bookingURL ? 'btn_takeOut' : 'btn_reserve'),
      icon: R.IconName.ic_reserve,
      color: R.Colors.storeReserveButton,
    }),
  },
  take_out: {
    isAvailable: ({ store, accountId }) =>
      R.Constants.useMultipleTakeout
        ? takesOrders(shoppingStoreEnableTakeout(store), store, store.takeoutUrl)
        : Boolean(store.takeoutUrl) || TakeOutScheduleHelper.checkEnableTakeOutSetting(store, accountId),
    face: () => ({
      title: R.I18n.t('btn_takeOut'),
      icon: R.IconName.ic_take_out,
      color: R.Colors.storeTakeOutButton,
    }),
  },
  home: {
    isAvailable: ({ store }) => Boolean(store.websiteUrl),
    face: () => ({
      title: R.I18n.t('home_website'),
      icon: R.IconName.ic_store_home,
      color: R.Colors.storeWebsiteButton,
    }),
  },
  delivery: {
    isAvailable: ({ store }) =>
      hasTab('DELIVERY')
        ? takesOrders(shoppingStoreEnableDelivery(store), store, store.deliveryUrl)
        : Boolean(store.deliveryUrl),
    face: () => ({
      title: R.I18n.t('btn_delivery'),
      icon: R.IconName.ic_delivery,
      color: R.Colors.storeDeliveryButton,
    }),
  },
  tip: {
    isAvailable: ({ store, hasAccount }) => Boolean(store.id) && hasAccount,
    face: () => ({
      title: R.I18n.t('staff_list'),
      icon: R.IconName.ic_tip_staff,
      color: R.Colors.storeTipButton ?? R.Colors.tipEnableButton,
    }),
  },
  staff_introduce: {
    isAvailable: () => true,
    face: () => ({
      title: R.I18n.t('store_staff_introduce_button'),
      icon: R.IconName.ic_staff_introduce,
      color: R.Colors.storeStaffIntroduceButton,
    }),
  },
  thank_you: {
    isAvailable: () => true,
    face: () => ({ title: R.I18n.t('store_thank_you'), color: R.Colors.primary }),
  },
};

/** The configured buttons that this store offers to this member, in the same order. */
export const availableFeatures = (kinds: readonly StoreButtonFeature[], facts: FeatureFacts): StoreButtonFeature[] =>
  // Remote values may contain unknown kinds.
  kinds.filter((kind) => storeFeatures[kind]?.isAvailable(facts));
