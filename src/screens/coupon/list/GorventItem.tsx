/*
 * Draws a coupon as an upright ticket with a picture and texts above and a redeem strip below. The
 * phase of the coupon decides nearly everything that varies: the strip and its button, the stamp
 * over the picture and the wording of the date. The upper part opens the coupon, and the strip
 * redeems it.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { CouponImageMaskView } from '#/uikit/tickets/CouponImageMaskView';
import { CouponShape } from '#/uikit/tickets/CouponShape';

import { isPast, limitText, phaseOf, redeemButton, storeLine } from '../couponState';
import { CouponPicture } from '../parts/CouponPicture';
import { CouponStamp } from '../parts/CouponStamp';
import { UsageLine } from '../parts/UsageLine';
import { type CouponItemProps, ItemTag, ItemTitle, stateWord, timeText, useTicketScale } from './itemParts';

/**
 * Used for the picture and for the column around it, so the overlays that fill the column cover
 * exactly the picture.
 */
const IMAGE_WIDTH = 105;
/**
 * Height of the upper part before scaling. Only this part grows with the ticket scale; the strip
 * keeps its fixed height.
 */
const CONTENT = 140;
/**
 * Serves both as the cut edge of the ticket shape and as the height of the button area. The two
 * must stay equal for the button to fit below the perforation.
 */
const STUB = 40;
/**
 * Shared by the ticket shape and the picture mask, so that the cut-outs in the picture follow
 * those of the ticket. Changing the values for one of them alone would make the edges disagree.
 */
const holes = { cutCircleBorderRadius: 4, markCircleRadius: 1, dash: 2 };

/** An upright ticket. Its button is at the lower edge, and its picture ends at the perforation. */
export function GorventItem({ data, index, onPress, onRedeemPress }: CouponItemProps) {
  const { coupon } = data;
  const phase = phaseOf(data);
  // Has more outcomes than on and off: hidden removes the strip, enabled makes it pressable, and
  // anything else leaves it visible but disabled.
  const button = redeemButton(phase);
  // The ticket adds the strip and 8 more to this. At scale 1 that is 140 + 40 + 8 = 188 with a
  // button and 148 without; at scale 1.2 the content is 168 and the whole ticket 216 with a
  // button.
  const height = Math.round(CONTENT * useTicketScale());
  // Zero also switches off the cut edge and the press area below, so a ticket without a button
  // shows no perforation.
  const stub = button === 'hidden' ? 0 : STUB;
  const { couponRedeemBgEnable, couponRedeemBgDisable, couponRedeemTextEnable, couponRedeemTextDisable } = R.Colors;
  const isEnabled = button === 'enabled';
  // For a used coupon this is labelled as the date of use, otherwise it is put into the text about
  // the coupon's time.
  const time = timeText(data);
  // One style for both the time and the store line, so they cannot drift apart.
  const info = [styles.line, { color: R.Colors.couponSub }];
  return (
    <CouponShape
      vertical
      height={height + stub + 8}
      borderRadius={0}
      cutEdgeWidth={stub}
      showCutEdge={stub > 0}
      backgroundContentPart="white"
      backgroundCutEgdePart="white"
      {...holes}
    >
      <PressArea
        testID={R.getString(R.IDs.couponListItem, index ?? '', stateWord[phase])}
        onPress={() => onPress(data, index ?? 0)}
        style={[styles.content, { height }]}
      >
        <View style={styles.image}>
          {coupon.mediaURL ? (
            <CouponImageMaskView width={IMAGE_WIDTH} height={height} picture={coupon.mediaURL} {...holes} />
          ) : (
            <CouponPicture style={{ height, width: IMAGE_WIDTH }} />
          )}
          {phase === 'unavailable' && (
            <View style={[StyleSheet.absoluteFill, styles.centred, styles.dimmed]}>
              <CouponStamp phase={phase} size={64} />
            </View>
          )}
          {isPast(phase) && (
            <View style={[StyleSheet.absoluteFill, styles.centred]}>
              <CouponStamp phase={phase} size={phase === 'used' ? 96 : 72} style={styles.stamp} />
            </View>
          )}
        </View>
        <View style={styles.info}>
          <ItemTag text={limitText(data)} />
          <ItemTitle text={coupon.title} />
          <View style={styles.space} />
          <AppText
            numberOfLines={2}
            style={info}
            text={phase === 'used' ? `${R.I18n.t('used_date')}：${time}` : R.I18n.t('coupon_store_time', { time })}
          />
          <AppText numberOfLines={2} style={info} text={R.I18n.t('coupon_store_name', { name: storeLine(data) })} />
        </View>
      </PressArea>
      {stub > 0 && (
        <PressArea
          testID={R.getString(R.IDs.couponItemButton, index ?? 0)}
          label={`${R.I18n.t('action_redeem')} ${coupon.title}`}
          disabled={!isEnabled}
          onPress={() => onRedeemPress?.(data)}
          style={styles.stub}
        >
          <UsageLine displayUsage={coupon.displayUsage} />
          <View style={[styles.pill, { backgroundColor: isEnabled ? couponRedeemBgEnable : couponRedeemBgDisable }]}>
            <AppText
              style={[
                styles.action,
                {
                  color: isEnabled ? couponRedeemTextEnable : couponRedeemTextDisable,
                  fontFamily: R.Fonts.fontButtonRedeem,
                },
                R.Layout.lineHeightCoupon ? undefined : styles.lowLine,
              ]}
              text={R.I18n.t('action_redeem')}
            />
          </View>
        </PressArea>
      )}
    </CouponShape>
  );
}

/**
 * The picture column takes its fixed width and the texts share the rest. The flexible space
 * between the title and the small lines pushes the time and store to the lower edge of the
 * content.
 */
const styles = StyleSheet.create({
  content: { flexDirection: 'row' },
  image: { width: IMAGE_WIDTH },
  centred: { alignItems: 'center', justifyContent: 'center' },
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  stamp: { transform: [{ rotate: '-10deg' }] },
  info: { flex: 1, padding: 8 },
  line: { fontSize: 10, lineHeight: 16 },
  space: { flex: 1 },
  stub: { alignItems: 'center', flexDirection: 'row', height: STUB, paddingHorizontal: 8 },
  pill: { alignItems: 'center', borderRadius: 12, height: 24, justifyContent: 'center', width: 128 },
  action: { fontSize: 12 },
  lowLine: { lineHeight: 16 },
});
