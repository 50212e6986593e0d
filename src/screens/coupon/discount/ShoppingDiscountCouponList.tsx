/*
 * Lists a store's discount coupons and hands the chosen one back to whoever is building the order.
 * Parameters come from the route or directly as props, and the rows are worked out from them
 * together with the store and the unlocked coupon ids in the app's state. On a page, a press opens
 * the coupon's details, whose button calls the same `choose` as the buttons in the rows; in a
 * popup, a press goes straight to the parent. A code search validates against the same coupon data
 * and opens the coupon it finds.
 */
import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { saveHumanCodeCoupon } from '#/action/coupons/couponActions';
import { validateHumanCode } from '#/action/coupons/couponInfos';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { currentAccountId } from '#/store/selectors/membership';
import { shoppingStoreEnableDelivery, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';
import { LongList } from '#/uikit/lists/LongList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Spinner } from '#/uikit/progress/Spinner';

import { type CouponStore, keyOfCoupon, type ListedCoupon, SegmentMode } from '../coupons';
import { CouponItemView } from '../list/CouponItemView';
import { couponIcon } from '../parts/CouponPicture';
import type { ShoppingDiscountParameters } from '../routes';
import { discountCoupons, isUsable, toListed } from './discountCoupons';
import { HumanCodeSearchBar } from './HumanCodeSearchBar';

type ShoppingDiscountCouponListProps = ShoppingDiscountParameters & {
  /** As a page, the list gets its parameters from the route. */
  route?: { params?: ShoppingDiscountParameters };
};

/**
 * One shared array as the default. A new `[]` in each render would make `rows` be computed again
 * every time.
 */
const none: CouponClaimEntry[] = [];

function useStoreInfo(storeId: string | undefined): CouponStore | undefined {
  const store = useAppSelector(({ store: { stores } }) => stores.find(({ id }) => id === storeId));
  const accountId = useAppSelector(currentAccountId) ?? '';
  // Keeps the same object until the store or the account changes, because `rows` depends on it. It
  // stays undefined while the store is not found.
  return useMemo(
    () =>
      store && {
        ...store,
        accountId,
        receiving: store.receiving ?? false,
        systemSettingEnableTakeout: shoppingStoreEnableTakeout(store),
        systemSettingEnableDelivery: shoppingStoreEnableDelivery(store),
      },
    [store, accountId],
  );
}

/**
 * The discount coupons of a store. The member chooses one for an order in the online shop. The list stands in a popup,
 * or on a page of its own with a search for codes.
 */
export function ShoppingDiscountCouponList({ route, ...own }: ShoppingDiscountCouponListProps) {
  // Direct props win over those of the route, even if they are passed as undefined.
  const input: ShoppingDiscountParameters = { ...route?.params, ...own };
  const { storeId, displayUsage, couponIds, couponData = none, loading = false, changeCouponMode } = input;
  const { searchHumanCode = false, onCouponPress, onRedeemPress, backToTop } = input;
  // Reads the context directly because `useNavigation` throws outside a navigator. Here the value
  // may be undefined, and `openDetail` then does nothing.
  const navigation = useContext(NavigationContext);
  const dispatch = useAppDispatch();
  const storeInfo = useStoreInfo(storeId);
  const unlockedIds = useAppSelector(({ user }) => user.humanCodeCouponIds);
  const rows = useMemo(
    () => discountCoupons(couponData, { storeInfo, displayUsage, unlockedIds, couponIds }),
    [couponData, storeInfo, displayUsage, unlockedIds, couponIds],
  );
  const isPage = couponLook().discountPicker === 'page';

  const choose = useCallback(
    (item: ListedCoupon) => {
      // Hands the coupon over before leaving, so the order has it by the time `backToTop` runs.
      onRedeemPress?.(item);
      backToTop?.();
    },
    [onRedeemPress, backToTop],
  );
  const openDetail = useCallback(
    (item: ListedCoupon, index: number, invisibleHeader = false) =>
      navigation?.navigate('CouponDetail', { item, index, invisibleHeader, onRedeemItemPressAction: choose }),
    [navigation, choose],
  );
  const press = useCallback(
    (item: ListedCoupon, index: number) => (isPage ? openDetail(item, index) : onCouponPress?.(item)),
    [isPage, openDetail, onCouponPress],
  );
  // Both button handlers are `choose`, so the result is the same whichever button the row draws.
  const renderRow = useCallback(
    (item: ListedCoupon, index: number) => (
      <CouponItemView
        data={item}
        index={index}
        mode={SegmentMode.ALL}
        changeCouponMode={changeCouponMode}
        onPress={press}
        onRedeemPress={choose}
        onOrderPress={choose}
      />
    ),
    [changeCouponMode, press, choose],
  );

  const search = (code?: string) => {
    if (!code) return;
    // The same filtered list goes to the validation and to the lookup in `success`, so an id that
    // the validation returns from it can be found again.
    const data = couponData.filter(isUsable);
    validateHumanCode({
      code,
      storeId,
      data,
      success(ids) {
        dispatch(saveHumanCodeCoupon(ids));
        // Looks in the coupon data instead of `rows`, which may lack the coupon. Only the first id
        // is opened; if there is none, `found` is undefined and the page stays as it is.
        const [found] = toListed(
          data.filter(({ coupon }) => coupon.id === ids[0]),
          storeInfo,
        );
        // The index is -1 if the coupon is already part of the order.
        if (found)
          openDetail(
            found,
            rows.findIndex(({ couponId }) => couponId === found.couponId),
            true,
          );
      },
      failed: Toast.tell,
    });
  };

  // While loading, the spinner replaces the list only, so the search bar stays in place. The bar
  // needs both `searchHumanCode` and the page form, because `enabled` hides it in a popup.
  return (
    <View style={[styles.list, isPage && styles.page]}>
      {searchHumanCode && (
        <HumanCodeSearchBar
          enabled={isPage}
          style={{ backgroundColor: R.Colors.searchCouponCodeView }}
          inputTextStyle={{ color: R.Colors.searchCouponCodeText }}
          onSearchPress={search}
        />
      )}
      <View style={[styles.box, isPage && styles.page]}>
        {loading ? (
          <Spinner style={styles.page} />
        ) : (
          <LongList
            rows={rows}
            keyOf={keyOfCoupon}
            renderRow={renderRow}
            contentContainerStyle={styles.content}
            empty={<EmptyView icon={couponIcon()} text={R.I18n.t('empty_coupon')} />}
          />
        )}
      </View>
    </View>
  );
}

/**
 * In a popup the box has its fixed height of 300. On a page, `page` is added after it, and its
 * flex makes the box fill the room that is left.
 */
const styles = StyleSheet.create({
  list: { overflow: 'hidden' },
  page: { flex: 1 },
  box: { backgroundColor: '#f1f2f3', borderRadius: 8, height: 300, overflow: 'hidden' },
  content: { paddingVertical: 4 },
});
