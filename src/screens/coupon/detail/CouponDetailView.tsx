import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';

import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { useCoupons } from '../coupons';
import { type ButtonState, numberPlace, orderButton, phaseOf, redeemButton } from '../couponState';
import { CouponStoreHeader } from '../parts/CouponStoreHeader';
import { CodeBanner } from './CodeBanner';
import { DetailBody } from './DetailBody';
import { DetailButton, GorventButton } from './DetailButtons';

const STUB = 60;
const GORVENT_STUB = 47;

/** The coupon that the route names, and from its use on the record of that use. */
function useShownCoupon(item: Routes['CouponDetail']['item']) {
  const { lastUsed } = useCoupons();
  const [usedBefore] = useState(lastUsed);
  const isUsed = lastUsed?.couponId === item.couponId && lastUsed.accountId === item.accountId;
  return isUsed && lastUsed !== usedBefore ? { ...item, ...lastUsed } : item;
}

/** One coupon with all that is to be known of it, and the button that uses it. */
export function CouponDetailView({ route }: StackScreenProps<Routes, 'CouponDetail'>) {
  const { item: listed, index, mode, invisibleHeader, onRedeemItemPressAction } = route.params;
  const { pressRedeem, orderViaApp, showCode, isCodeShown } = useCoupons();
  const item = useShownCoupon(listed);
  const { coupon, storeInfo } = item;
  const { Layout, Colors } = R;

  const phase = phaseOf(item);
  const isFlat = Layout.grusvelCoupon;
  const isGorvent = Layout.couponItemType === 'gorvent';
  const button: ButtonState = isFlat && !isGorvent ? orderButton(coupon.displayUsage, storeInfo) : redeemButton(phase);
  const isLottery = coupon.redeemStrategy === 'LOTTERY';
  const hasNumber = numberPlace() === 'box' && !isLottery;
  const isUsable = phase === 'usable';

  const order = () => (onRedeemItemPressAction ?? ((chosen) => orderViaApp(chosen, mode)))(item);
  const redeem = () => pressRedeem(listed, index);
  const enabledColor = isLottery ? Colors.lotteryRedeemBgEnable : Colors.couponRedeemBgEnable;
  const look = isGorvent
    ? {
        ...{ padding: 8, borderRadius: 0, cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2.5 },
        ...{ cutEdgeWidth: GORVENT_STUB, backgroundContentPart: 'white', backgroundCutEgdePart: 'white' },
      }
    : {
        ...{ padding: 16, cutCircleBorderRadius: 8, markCircleRadius: 4, dash: 8 },
        cutEdgeWidth: STUB + (hasNumber ? R.Dimens.COUPON_HUMAN_CODE_HEIGHT + 14 : 0),
        backgroundContentPart: isUsable ? 'white' : Colors.couponRedeemBgDisable,
        backgroundCutEgdePart: isFlat ? 'white' : isUsable ? enabledColor : Colors.couponRedeemBgDisable,
      };
  const common = { item, index, state: button };
  const hasBanner = Layout.showHumanCodePopupAfterUseCoupon && !isGorvent && phase === 'used' && coupon.humanCode;
  return (
    <Page>
      {!invisibleHeader && <CouponStoreHeader store={storeInfo} />}
      {hasBanner ? <CodeBanner item={item} isCodeShown={isCodeShown} onPress={() => showCode(item, index)} /> : null}
      <CouponShape
        scalable
        flex
        vertical
        shadow
        flatShape={isFlat}
        showCutEdge={button !== 'hidden'}
        ignorePaddingTop={Layout.couponStoreList && !invisibleHeader}
        {...look}
        cutEdgeWidth={button === 'hidden' ? 0 : look.cutEdgeWidth}
        redeemComponent={
          button === 'hidden' ? undefined : isGorvent ? (
            <GorventButton {...common} onPress={redeem} />
          ) : (
            <DetailButton {...common} hasNumber={hasNumber} onPress={isFlat ? order : redeem} />
          )
        }
      >
        <DetailBody item={item} index={index} phase={phase} />
      </CouponShape>
    </Page>
  );
}
