/*
 * Draws the page of one coupon as a ticket, with the body above and the button in a stub below.
 * The route supplies the coupon as it was when the page was opened; the shared lists and the
 * controller's view then supply newer data for it. From that merged item the page derives a phase
 * and a button state, and these decide the colours, the stub and the banner. A press goes to the
 * controller or, for an order, to a callback that the route may carry.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo, useState } from 'react';
import { View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';
import { Database } from '#/database/Database';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';
import { Page } from '#/uikit/page/Page';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { keyOfCoupon, type ListedCoupon } from '../coupons';
import { type ButtonState, numberPlace, orderButton, phaseOf, redeemButton } from '../couponState';
import { CouponStoreHeader } from '../parts/CouponStoreHeader';
import { perforation } from '../parts/perforation';
import { useCoupons, useCouponView } from '../useCoupons';
import { CodeBanner } from './CodeBanner';
import { DetailBody } from './DetailBody';
import { DetailButton, GorventButton } from './DetailButtons';

/**
 * Equals the height of the label row in `DetailButton`, so change both together.
 */
const STUB = 60;
const GORVENT_STUB = 47;

/** The newest version of the coupon that the route names. If it is used while the page is open, the record of the use. */
function useShownCoupon(item: ListedCoupon): ListedCoupon {
  const { data, history } = useCoupons();
  // Without a match this is undefined, and spreading it below leaves the route's coupon as it was.
  const fresh = useMemo(() => {
    const key = keyOfCoupon(item);
    return [...data, ...history].find((coupon) => keyOfCoupon(coupon) === key);
  }, [data, history, item]);
  const lastUsed = useCouponView((view) => view.lastUsed);
  // The last use may be older than this page. The state keeps the value of the first render, so
  // only a record that replaces it afterwards counts as a use made here.
  const [usedBefore] = useState(lastUsed);
  // A use has its own redeem date, which is part of the key, so the unused coupon's key would not
  // find it. Coupon and account are compared instead.
  const isUsed = lastUsed?.couponId === item.couponId && lastUsed.accountId === item.accountId;
  const newest = isUsed && lastUsed !== usedBefore ? lastUsed : fresh;
  // The platform's record, which arrives later, has no number.
  return { ...item, ...newest, quantity: item.quantity || newest?.quantity };
}

/** Whether the member's other phone has used the coupon, or the chain has withdrawn it, since its page was opened. */
function useIsGone({ couponId, storeId }: ListedCoupon): boolean {
  const isMissing = Database.checkUnavailableCouponClaim(couponId, storeId);
  // The shop's offers for an order may never have been stored.
  const [wasMissing] = useState(isMissing);
  return isMissing && !wasMissing;
}

/** The page of one coupon, with the button that uses it. */
export function CouponDetailView({ route }: StackScreenProps<Routes, 'CouponDetail'>) {
  const { index, mode, invisibleHeader, onRedeemItemPressAction } = route.params;
  const { controller } = useCoupons();
  const isCodeShown = useCouponView(({ popup }) => popup?.showsCode ?? false);
  const shown = useShownCoupon(route.params.item);
  const isGone = useIsGone(route.params.item);
  // A gone coupon stays on the page, but with its requirements unmet, so that the phase and the
  // button below are worked out from that.
  const item = isGone ? { ...shown, redeemRequirementsSatisfied: false } : shown;
  const { coupon, storeInfo } = item;
  const { Layout, Colors } = R;

  const phase = phaseOf(item);
  const { isFlat, button: buttonKind } = couponLook();
  const isGorvent = Layout.couponItemType === 'gorvent';
  const isOrder = buttonKind === 'order' && !isGorvent;
  // `orderButton` does not look at the phase, so `isGone` must be tested here too. Otherwise a
  // withdrawn coupon could still be ordered.
  const button: ButtonState = isOrder && !isGone ? orderButton(coupon.displayUsage, storeInfo) : redeemButton(phase);
  const isLottery = coupon.redeemStrategy === 'LOTTERY';
  const hasNumber = numberPlace() === 'box' && !isLottery;

  // A list that opened the page to pick a coupon for an order passes `onRedeemItemPressAction` and
  // gets the choice back through it. Without that callback, the controller starts the order.
  const press = () => {
    if (!isOrder) controller.pressRedeem(item, index);
    else if (onRedeemItemPressAction) onRedeemItemPressAction(item);
    else controller.orderViaApp(item, mode);
  };
  const enabledColor = isLottery ? Colors.lotteryRedeemBgEnable : Colors.couponRedeemBgEnable;
  // The stub grows when it also holds the number. If COUPON_HUMAN_CODE_HEIGHT were 40, it would be
  // 60 + 40 + 14 = 114.
  const stub = isGorvent ? GORVENT_STUB : STUB + (hasNumber ? R.Dimens.COUPON_HUMAN_CODE_HEIGHT + 14 : 0);
  const colors = isGorvent
    ? { backgroundContentPart: 'white', backgroundCutEgdePart: 'white' }
    : {
        backgroundContentPart: phase === 'usable' ? 'white' : Colors.couponRedeemBgDisable,
        backgroundCutEgdePart: isFlat ? 'white' : button === 'enabled' ? enabledColor : Colors.couponRedeemBgDisable,
      };
  const common = { item, index, state: button, onPress: press };
  // This can hold the code's text instead of a boolean. The JSX therefore chooses between the
  // banner and null, since React Native does not accept bare text outside a text element.
  const hasBanner = Layout.showHumanCodePopupAfterUseCoupon && !isGorvent && phase === 'used' && coupon.humanCode;
  return (
    <Page>
      {!invisibleHeader && <CouponStoreHeader store={storeInfo} />}
      {hasBanner ? (
        <CodeBanner item={item} isCodeShown={isCodeShown} onPress={() => controller.showCode(item, index)} />
      ) : null}
      <CouponShape
        scalable
        flex
        vertical
        shadow
        flatShape={isFlat}
        showCutEdge={button !== 'hidden'}
        ignorePaddingTop={Layout.couponStoreList && !invisibleHeader}
        padding={isGorvent ? 8 : 16}
        cutEdgeWidth={button === 'hidden' ? 0 : stub}
        {...perforation()}
        {...colors}
        redeemComponent={
          button === 'hidden' ? undefined : isGorvent ? (
            <GorventButton {...common} />
          ) : (
            <DetailButton {...common} hasNumber={hasNumber} />
          )
        }
      >
        {/* The stamp of a use is at the top, so the body does not stay scrolled down. */}
        <DetailBody key={phase} item={item} index={index} phase={phase} />
      </CouponShape>
      <View style={{ height: floatingPinRoom() }} />
    </Page>
  );
}
