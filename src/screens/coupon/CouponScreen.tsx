import type { StackScreenProps } from '@react-navigation/stack';

import { fetchListedCoupons } from '#/action/coupons/couponActions';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import { Page } from '#/uikit/page/Page';

import { GatedCoupons } from './CouponTab';

/** The coupons on a page above the tabs, for editions without a coupon tab and for the point card's button. */
export function CouponScreen({ navigation }: StackScreenProps<Routes, 'CouponScreen'>) {
  const dispatch = useAppDispatch();
  useMemberQuery({
    queryKey: ['couponScreen'],
    queryFn: async () => {
      await dispatch(fetchListedCoupons());
      return true;
    },
    // Otherwise, the list of each store fetches its own.
    enabled: !R.Constants.fetchCouponByStore,
  });
  return (
    <Page title={R.I18n.lookup('tab_coupon') ?? ''} onBack={NavigationService.goBack}>
      <GatedCoupons rootNavigation={navigation} />
    </Page>
  );
}
