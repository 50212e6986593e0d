/*
 * Draws what stands in the stub of a coupon's ticket: an order button, a wide button with label
 * and usage picture, or a pill for upright tickets. The page chooses between the two components
 * and works out the state and the press handler; nothing is decided here about whether a coupon
 * may be used. The components turn that state into colours and block presses unless it is
 * 'enabled'.
 */
import { StyleSheet, View } from 'react-native';

import { isFreeShoppingOrderCoupon } from '#/action/coupons/couponKinds';
import { Picture } from '#/platform/picture';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import type { ListedCoupon } from '../coupons';
import type { ButtonState } from '../couponState';
import { CouponHumanCode } from '../parts/CouponHumanCode';
import { OrderButton } from '../parts/OrderButton';
import { usageLook } from '../parts/usage';
import { UsageLine } from '../parts/UsageLine';

interface DetailButtonProps {
  item: ListedCoupon;
  /**
   * Only used to build the test id, with 0 when it is missing.
   */
  index?: number;
  /**
   * The page draws no button at all for 'hidden', so the components here have no case for it.
   */
  state: ButtonState;
  onPress: () => void;
}

/**
 * The lottery is tested first, so a lottery coupon reads "play" even if it would also count as
 * free shopping.
 */
function labelOf({ coupon }: ListedCoupon): string {
  if (coupon.redeemStrategy === 'LOTTERY') return R.I18n.t('play');
  return R.I18n.t(isFreeShoppingOrderCoupon(coupon) ? 'action_redeem_free_shopping' : 'action_redeem');
}

/** The button in the ticket's stub. */
export function DetailButton({ hasNumber, ...props }: DetailButtonProps & { hasNumber: boolean }) {
  // Matches `isOrder` in `CouponDetailView`, which chooses the press handler. If only one of them
  // changes, the button drawn and the action it starts no longer fit together.
  if (couponLook().button === 'order') {
    return <OrderButton isLarge groupStyle={styles.order} state={props.state} onPress={props.onPress} />;
  }
  const { item, index = 0, state, onPress } = props;
  const { coupon } = item;
  const isLottery = coupon.redeemStrategy === 'LOTTERY';
  // Free shopping and lottery coupons have labels of their own, so the picture of the usage is
  // left out for them, as it is in layouts that hide images.
  const hasUsage = !R.Layout.hiddenImagesCoupon && !isFreeShoppingOrderCoupon(coupon) && !isLottery;
  const usage = usageLook(coupon.displayUsage);
  const { lotteryRedeemTextEnable, couponRedeemTextEnable, couponRedeemTextDisable } = R.Colors;
  const enabledColor = isLottery ? lotteryRedeemTextEnable : couponRedeemTextEnable;
  return (
    <PressArea
      testID={R.getString(R.IDs.couponItemDetaiButton, index)}
      disabled={state !== 'enabled'}
      onPress={onPress}
      style={styles.stub}
    >
      {hasNumber && <CouponHumanCode code={coupon.humanCode} style={styles.number} />}
      <View style={styles.row}>
        {hasUsage && (
          <Picture
            source={usage.lying}
            label={usage.label}
            resizeMode="contain"
            style={[styles.usage, { backgroundColor: usage.color }]}
          />
        )}
        <AppText
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[
            styles.label,
            {
              color: state === 'enabled' ? enabledColor : couponRedeemTextDisable,
              fontFamily: R.Fonts.fontButtonRedeem,
            },
            isLottery && styles.play,
          ]}
          text={labelOf(item)}
        />
      </View>
    </PressArea>
  );
}

/** The same for upright tickets. */
export function GorventButton({ item, index = 0, state, onPress }: DetailButtonProps) {
  // A width of exactly 320 still counts as small and gives a pill of 104; from just above 320 it
  // is 128.
  const isSmall = R.Dimens.SCREEN_WIDTH <= 320;
  const backgroundColor = state === 'enabled' ? R.Colors.primary : R.Colors.couponRedeemBgDisable;
  return (
    <PressArea
      testID={R.getString(R.IDs.couponItemButton, index)}
      disabled={state !== 'enabled'}
      onPress={onPress}
      style={[styles.stub, styles.row, styles.gorvent]}
    >
      <UsageLine displayUsage={item.coupon.displayUsage} />
      <View style={[styles.pill, { backgroundColor, width: isSmall ? 104 : 128 }]}>
        <AppText style={styles.action} text={R.I18n.t('action_redeem')} />
      </View>
    </PressArea>
  );
}

/**
 * In `DetailButton`, the usage picture may shrink while the label may not, so a long label takes
 * room from the picture first. `gorvent` must come after `row` in the style array: its undefined
 * height cancels the fixed 60, which would not fit the lower stub of upright tickets.
 */
const styles = StyleSheet.create({
  stub: { alignSelf: 'stretch', flex: 1, justifyContent: 'flex-end' },
  order: { alignSelf: 'stretch', paddingHorizontal: 12 },
  number: { marginHorizontal: 16, marginTop: 6 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 8,
    height: 60,
    justifyContent: 'center',
    paddingHorizontal: 8,
  },
  usage: { flexShrink: 1, height: 32, minWidth: 0, width: 186 },
  label: { flexShrink: 0, fontSize: 24, textAlign: 'center' },
  play: { letterSpacing: 2 },
  gorvent: { height: undefined },
  pill: { alignItems: 'center', height: 32, justifyContent: 'center' },
  action: { color: 'white', fontSize: 16 },
});
