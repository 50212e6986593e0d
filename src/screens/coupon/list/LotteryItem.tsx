/*
 * Draws a lottery coupon as a ticket with a play button on a coloured stub at its side. The item
 * view chooses it only for lottery coupons outside the history. Pressing the content opens the
 * coupon, while the stub hands it to the redeem handler.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { phaseOf } from '../couponState';
import {
  type CouponItemProps,
  ItemPicture,
  ItemTag,
  ItemTitle,
  StoreLine,
  TimeLine,
  UprightText,
  UsesLeft,
  useTicketScale,
} from './itemParts';

/**
 * Height of the content at scale 1; the ticket shape gets 8 more, so 166 in all.
 */
const HEIGHT = 158;

/** The ticket of a coupon with which the member plays in a lottery. */
export function LotteryItem({ data, index = 0, onPress, onRedeemPress }: CouponItemProps) {
  const { coupon, redeemsLeft } = data;
  const { ic_available, ic_address_stroke } = R.IconName;
  // The upright label gets this same scaled height, so it follows the ticket when the scale
  // changes.
  const height = Math.round(HEIGHT * useTicketScale());
  // Used as the visible text and, followed by the coupon's title, as the button's label, which
  // tells the play buttons of several tickets apart.
  const label = R.I18n.t('play');
  return (
    <CouponShape
      height={height + 8}
      backgroundContentPart={R.Colors.white}
      backgroundCutEgdePart={R.Colors.lotteryRedeemBgEnable}
    >
      <View style={styles.row}>
        <PressArea
          testID={R.getString(R.IDs.couponListItem, 'LOTTERY')}
          onPress={() => onPress(data, index)}
          style={styles.content}
        >
          <ItemPicture item={data} phase={phaseOf(data)} />
          <View style={styles.info}>
            <ItemTitle text={coupon.title} />
            <UsesLeft value={redeemsLeft} />
            <View style={styles.space} />
            {coupon.policy ? <ItemTag text={coupon.policy} /> : null}
            <TimeLine item={data} icon={ic_available} />
            <StoreLine item={data} icon={ic_address_stroke} />
          </View>
        </PressArea>
        <PressArea label={`${label} ${coupon.title}`} onPress={() => onRedeemPress?.(data)} style={styles.stub}>
          <UprightText text={label} color={R.Colors.lotteryRedeemTextEnable} height={height} />
        </PressArea>
      </View>
    </CouponShape>
  );
}

/**
 * The stub has a fixed width and the content takes the rest.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row' },
  content: { flex: 1, flexDirection: 'row' },
  info: { flex: 1, paddingHorizontal: 8, paddingVertical: 6 },
  space: { flex: 1 },
  stub: { alignItems: 'center', justifyContent: 'center', width: 48 },
});
