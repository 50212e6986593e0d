import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import type { PlatformStore } from '#/core/api/types/store';
import { hasTab } from '#/core/navigation/tabs';
import type { StoreButtonFeature } from '#/resource/enums';
import { R } from '#/resource/registry';
import { shoppingStoreEnableDelivery, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';

/** What a store's buttons depend on beside the store. */
export interface FeatureFacts {
  store: PlatformStore;
  /** Of the signed-in member; empty for visitors. */
  accountId: string;
  /** A booking page for all stores, which wins over their own. */
  bookingURL: string;
}

interface FeatureFace {
  title: string;
  /** Beneath a glyph, where there is less place. */
  shortTitle?: string;
  icon?: string;
  color?: string;
}

interface Feature {
  isAvailable: (facts: FeatureFacts) => boolean;
  face: (facts: FeatureFacts) => FeatureFace;
}

/** A store orders either through the app, while it takes orders, or on a page of its own. */
const takesOrders = (isThroughApp: boolean, { receiving }: PlatformStore, ownPage: string | undefined): boolean =>
  isThroughApp ? Boolean(receiving) : Boolean(ownPage);

export const features: Record<StoreButtonFeature, Feature> = {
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
    isAvailable: ({ store, accountId }) => Boolean(store.id && accountId),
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

/** Those of the configured kinds that this store offers this member, in their order. */
export const availableFeatures = (kinds: readonly StoreButtonFeature[], facts: FeatureFacts): StoreButtonFeature[] =>
  // Remote values may name kinds that do not exist.
  kinds.filter((kind) => features[kind]?.isAvailable(facts));
