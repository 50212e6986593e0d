/*
 * Draws one coupon ticket: a pressable body with picture and details and, unless the look is flat,
 * a stub at the side with the redeem button. `TicketItem` derives the phase from the coupon and
 * the button state from the phase, and these two decide the colours, the stamp and what can be
 * pressed. Presses go out through the callbacks in the props, and no state is kept here. The
 * height grows with the member's text size and is worked out once, for both the shape and the
 * stub.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { isFreeShoppingOrderCoupon } from '#/action/coupons/couponKinds';
import { Picture } from '#/platform/picture';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import type { ListedCoupon } from '../coupons';
import {
  type ButtonState,
  type CouponPhase,
  isPast,
  limitText,
  numberPlace,
  orderButton,
  phaseOf,
  redeemButton,
  ticketHeight,
} from '../couponState';
import { CouponHumanCode } from '../parts/CouponHumanCode';
import { CouponStamp } from '../parts/CouponStamp';
import { OrderButton } from '../parts/OrderButton';
import { usageLook } from '../parts/usage';
import {
  type CouponItemProps,
  ItemLine,
  ItemPicture,
  ItemTag,
  ItemTitle,
  StoreLine,
  TimeLine,
  stateWord,
  UprightText,
  useFit,
  UsesLeft,
  useTicketScale,
} from './itemParts';

/**
 * Used for the cut edge of the shape, the width of the stub and the offset of the stamp. These
 * must agree, or the button would not sit on the part that the shape cuts off.
 */
const STUB = 48;
/** The stamp of a used coupon reaches over the stub. */
const STAMP = 80;
/**
 * Taken off the stub's height before the upright label is fitted, so that the label gets what the
 * picture leaves.
 */
const USAGE_HEIGHT = 64;
/** Lists from which the member chooses a coupon have margins. */
const PICKER_MARGINS = 32;

/**
 * Builds the details from top to bottom. The two flexible spaces share the height that is left
 * over, which pushes the tag, the time and the store to the bottom.
 */
function Info({ item, phase }: { item: ListedCoupon; phase: CouponPhase }) {
  const { coupon } = item;
  const { humanCode, subtitle } = coupon;
  const { IconName } = R;
  const sub = { color: R.Colors.couponSub };
  const fit = useFit();
  // Orders of goods show their description, cut after five lines, in place of number, limit, time
  // and store. `useFit` calls hooks, so it has to stay above this return.
  if (isFreeShoppingOrderCoupon(coupon)) {
    return (
      <>
        <ItemTitle text={coupon.title} />
        <AppText numberOfLines={5} style={[styles.subtitle, sub]} text={coupon.description} />
      </>
    );
  }
  // In a box, a coupon that is not past gets its number part even if `humanCode` is empty, while a
  // past one needs a code. On a line, an empty code leaves the line out in either case.
  const place = numberPlace();
  const ownStore = Icon.hasIcon(IconName.ic_coupon_store) ? IconName.ic_coupon_store : IconName.ic_address_stroke;
  // The time of a used coupon is when it was used, hence the other icon. Flat looks keep the usual
  // one.
  const isRedeemTime = phase === 'used' && !couponLook().isFlat;
  return (
    <>
      <ItemTitle text={coupon.title} />
      {subtitle ? <AppText {...fit} numberOfLines={1} style={[styles.subtitle, sub]} text={subtitle} /> : null}
      <View style={styles.space} />
      {coupon.redeemSettings.allowMultipleUsagesAtOnce && !isPast(phase) && <UsesLeft value={item.redeemsLeft} />}
      <View style={styles.space} />
      {place === 'box' && (humanCode || !isPast(phase)) ? (
        <CouponHumanCode
          code={humanCode}
          style={styles.code}
          labelStyle={styles.codeLabel}
          valueStyle={styles.codeValue}
        />
      ) : null}
      <ItemTag text={limitText(item)} />
      <TimeLine item={item} icon={isRedeemTime ? IconName.ic_redeem : IconName.ic_available} />
      {place === 'line' && humanCode ? (
        <ItemLine icon={IconName.ic_redeem}>
          <View style={styles.numberLine}>
            <AppText style={[styles.number, sub]} text={`${R.I18n.t('coupon_number')}:`} />
            <AppText
              adjustsFontSizeToFit
              numberOfLines={1}
              style={[styles.number, { color: R.Colors.couponHumanCode, fontFamily: R.Fonts.humanCodeValue }]}
              text={humanCode}
            />
          </View>
        </ItemLine>
      ) : null}
      {!R.Layout.couponStoreList && <StoreLine item={item} icon={ownStore} />}
    </>
  );
}

interface StubProps {
  item: ListedCoupon;
  state: ButtonState;
  /**
   * Height of the scaled ticket, without the 8 that `TicketItem` adds for the shape.
   */
  height: number;
  index: number;
  onPress: () => void;
}

/**
 * The column with the redeem button. Its spoken label adds the coupon's title, since the visible
 * text is the same on other tickets.
 */
function Stub({ item: { coupon }, state, height, index, onPress }: StubProps) {
  // An empty view of the same width keeps the body from spreading into the stub's place.
  if (state === 'hidden') return <View style={styles.stub} />;
  const isOrder = isFreeShoppingOrderCoupon(coupon);
  // With a height of 120, the usage picture leaves 120 - 64 = 56 for the label. `UprightText`
  // takes off 8 more and gives each of four letters a line of 12.
  const hasUsage = !isOrder && !R.Layout.hiddenImagesCoupon;
  const usage = usageLook(coupon.displayUsage);
  const label = R.I18n.t(isOrder ? 'action_redeem_free_shopping' : 'action_redeem');
  const { couponRedeemTextEnable, couponRedeemTextDisable } = R.Colors;
  return (
    <PressArea
      testID={R.getString(R.IDs.couponItemButton, index)}
      label={`${label} ${coupon.title}`}
      disabled={state === 'disabled'}
      onPress={onPress}
      style={styles.stub}
    >
      {hasUsage && (
        <Picture
          source={usage.upright}
          label={usage.label}
          resizeMode="contain"
          style={[styles.usage, { backgroundColor: usage.color }]}
        />
      )}
      <View style={styles.label}>
        <UprightText
          text={label}
          color={state === 'enabled' ? couponRedeemTextEnable : couponRedeemTextDisable}
          height={height - (hasUsage ? USAGE_HEIGHT : 0)}
        />
      </View>
    </PressArea>
  );
}

/** The usual ticket. Its shape and its button depend on the edition's look. */
export function TicketItem(props: CouponItemProps) {
  // `index` falls back to 0 for the callbacks and the stub, while the test id below reads
  // `props.index`, so that its place stays empty if no index was given.
  const { data, index = 0, changeCouponMode: isPicker, onPress, onRedeemPress, onOrderPress } = props;
  const phase = phaseOf(data);
  const state = redeemButton(phase);
  const isEnabled = state === 'enabled';
  const { isFlat, button } = couponLook();
  const { width } = useWindowDimensions();
  // A `ticketHeight` of 100 at a text scale of 1.25 gives 125, and the shape is then 133 high. The
  // scale does not go below 1, so small text does not make the ticket lower.
  const height = Math.round(ticketHeight(data) * useTicketScale());
  // Body and stub differ in colour only while the coupon can be redeemed. With a hidden or
  // disabled button, both take the disabled colour.
  const { white, couponRedeemBgEnable, couponRedeemBgDisable } = R.Colors;
  const place = isFreeShoppingOrderCoupon(data.coupon) ? 'FREE_SHOPPING_ORDER' : (props.index ?? '');
  // In a picker the stub calls this too, so both parts of the ticket choose the coupon. Elsewhere
  // the stub calls `onRedeemPress`, and a press does nothing if that callback is not given.
  const open = () => onPress(data, index);
  return (
    <CouponShape
      width={width - (isPicker ? PICKER_MARGINS : 0)}
      height={height + 8}
      cutEdgeWidth={STUB}
      showCutEdge={state !== 'hidden'}
      flatShape={isFlat}
      backgroundContentPart={isEnabled ? white : couponRedeemBgDisable}
      backgroundCutEgdePart={isEnabled ? couponRedeemBgEnable : couponRedeemBgDisable}
    >
      <View style={styles.row}>
        <View style={styles.body}>
          <PressArea
            testID={R.getString(R.IDs.couponListItem, place, stateWord[phase])}
            onPress={open}
            style={styles.content}
          >
            <ItemPicture item={data} phase={phase} />
            <View style={[styles.info, phase === 'used' && !isFlat && styles.besideStamp]}>
              <Info item={data} phase={phase} />
            </View>
            {phase === 'used' && !isFlat && <CouponStamp phase={phase} size={STAMP} style={styles.stamp} />}
          </PressArea>
          {button === 'order' && !isPicker && (
            <OrderButton
              state={orderButton(data.coupon.displayUsage, data.storeInfo)}
              onPress={() => onOrderPress?.(data)}
            />
          )}
        </View>
        {!isFlat && (
          <Stub {...{ item: data, state, height, index }} onPress={isPicker ? open : () => onRedeemPress?.(data)} />
        )}
      </View>
    </CouponShape>
  );
}

/**
 * The stamp hangs `STUB` beyond the right edge of the body, so 48 of its 80 lie over the stub and
 * 32 over the details. `besideStamp` keeps those 80 - 48 = 32 free of text and replaces the usual
 * padding of 8 on that side.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  body: { flex: 1 },
  content: { flex: 1, flexDirection: 'row' },
  info: { flex: 1, paddingHorizontal: 8, paddingVertical: 4 },
  besideStamp: { paddingRight: STAMP - STUB },
  subtitle: { fontSize: 12, lineHeight: 16 },
  space: { flex: 1 },
  code: { alignItems: 'flex-start', flexDirection: 'column', gap: 0, justifyContent: 'center', marginBottom: 2 },
  codeLabel: { fontSize: 8 },
  codeValue: { flexGrow: 0, fontSize: 16, textAlign: 'left' },
  numberLine: { columnGap: 4, flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap' },
  number: { flexShrink: 1, fontSize: 10, lineHeight: 14 },
  stub: { alignItems: 'center', width: STUB },
  usage: { height: USAGE_HEIGHT, width: 32 },
  label: { flex: 1, justifyContent: 'center' },
  stamp: { position: 'absolute', right: -STUB, top: 24, transform: [{ rotate: '-10deg' }] },
});
