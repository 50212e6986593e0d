/*
 * Declares the pages for giving tips and for browsing staff photos, once for the type checker and
 * once as a value. The module augmentation merges the parameter types into the shared
 * RouteParameters, so navigation to these names is checked at compile time, while staffRoutes is
 * the object that exists at run time. Names such as TipStaff have a type here but no entry in that
 * object, because TipScreen and TipFlow put their inner pages in stacks of their own.
 */
import type { FeatureRoutes } from '#/app/gate/feature';
import type { FoundAccount } from '#/core/api/types/account';
import type { GalleryFolder } from '#/core/api/types/media';
import type { AccountEntry } from '#/core/api/types/session';
import type { PlatformStore } from '#/core/api/types/store';
import type { StoreRecord } from '#/database/records/store';
import type { AreaGroup } from '#/uikit/stores/areaGroups';

/**
 * The account is required here, so whoever opens such a page has to find it first, as the staff
 * list does before it navigates.
 */
type TipStaffParameters = {
  selectedStaff: FoundAccount;
  selectedStore: PlatformStore;
  accountInfo: AccountEntry;
};

declare module '#/core/navigation/routes' {
  interface RouteParameters {
    /**
     * The undefined in the union lets the flow open without parameters, so its page has to supply
     * defaults.
     */
    TipFlow: { navTitle?: string; noUseGuildForScanQR?: boolean } | undefined;
    TipScreen:
      | {
          selectedStore?: PlatformStore;
          /** Called after a tip, instead of going back. */
          popToTop?: () => void;
        }
      | undefined;
    TipStoreList: undefined;
    TipStaffList: { selectedStore?: PlatformStore } | undefined;
    TipStaff: TipStaffParameters;
    TipFriendSearch: undefined;
    TipFriendInput: { user: FoundAccount };
    StaffGalleryFlow: { screen: 'GalleryStoreDetail'; params: { store: PlatformStore } } | undefined;
    GalleryAreaList: undefined;
    GalleryStoreList: { area?: AreaGroup<StoreRecord>; title?: string } | undefined;
    GalleryStoreDetail: { store: PlatformStore };
    GalleryStaff: { staff: FoundAccount; store: PlatformStore };
    GalleryTipStaff: TipStaffParameters;
    GalleryImageViewer: { images: string[]; activeIndex: number };
    PhotoGalleryFlow: undefined;
    GalleryFolderList: undefined;
    GalleryFolderDetail: { staffId: string; folder: GalleryFolder };
    Torvessa: undefined;
    Capture: undefined;
    Studio: undefined;
  }
}

export const staffRoutes: FeatureRoutes = {
  pages: { PhotoGalleryFlow: {}, StaffGalleryFlow: {}, TipFlow: {}, TipScreen: {}, Torvessa: {} },
};
