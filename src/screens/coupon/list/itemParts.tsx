import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { AppText, useTextScale } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';
import { Icon } from '#/uikit/text/Icon';

import type { ListedCoupon } from '../coupons';
import { type CouponPhase, storeLine } from '../couponState';
import { CouponPicture } from '../parts/CouponPicture';
import { CouponStamp } from '../parts/CouponStamp';

export interface CouponItemProps {
  data: ListedCoupon;
  /** Of the list. One of `SegmentMode`. */
  mode: number;
  index?: number;
  /** The member chooses a coupon for an order. The ticket's button then chooses the coupon too. */
  changeCouponMode?: boolean;
  // Tickets are memoized, so pass the same functions at each render.
  onPress: (item: ListedCoupon, index: number) => void;
  onRedeemPress?: (item: ListedCoupon) => void;
  onOrderPress?: (item: ListedCoupon) => void;
}

/** Tickets grow with the member's text size, as their texts do. */
export const useTicketScale = (): number => Math.max(1, useTextScale());

/** Lets a text that does not fit shrink to this part of the size that it has without the member's setting. */
export const useFit = (smallest = 1) => ({
  adjustsFontSizeToFit: true,
  minimumFontScale: smallest / useTicketScale(),
});

/** Part of test ids. Testers' tools depend on this spelling. */
export const stateWord: { [Phase in CouponPhase]: string } = {
  usable: 'normal',
  unavailable: 'notvailable',
  used: 'used',
  expired: 'used',
};

/** The picture. If the coupon cannot be used, a stamp over it says why. */
export function ItemPicture({ item, phase }: { item: CouponInfo; phase: CouponPhase }) {
  return (
    <View style={styles.logo}>
      <CouponPicture url={item.coupon.mediaURL} style={styles.fill} />
      {(phase === 'expired' || phase === 'unavailable') && (
        <View style={[StyleSheet.absoluteFill, styles.dimmed]}>
          <CouponStamp phase={phase} size={72} />
        </View>
      )}
    </View>
  );
}

export function ItemTitle({ text }: { text: string }) {
  const look = { color: R.Colors.couponMain, fontFamily: R.Fonts.bold };
  return <AppText {...useFit(0.8)} balanced numberOfLines={2} style={[styles.title, look]} text={text} />;
}

export function ItemLine({ icon, children }: { icon?: string; children: ReactNode }) {
  return (
    <View style={styles.line}>
      <Icon name={icon} size={12} color={R.Colors.couponSub} />
      {typeof children === 'string' ? (
        <AppText balanced numberOfLines={2} style={[styles.small, styles.shrinking, { color: R.Colors.couponSub }]}>
          {children}
        </AppText>
      ) : (
        children
      )}
    </View>
  );
}

/** When the coupon can be used or was used. On narrow phones, a period breaks between its dates. */
export const timeText = ({ timeStrings }: CouponInfo): string =>
  R.Dimens.isSmallWidth ? timeStrings.replace(/(.)〜(?=.)/, '$1〜\n') : timeStrings;

export function TimeLine({ item, icon }: { item: CouponInfo; icon?: string }) {
  return <ItemLine icon={icon}>{timeText(item)}</ItemLine>;
}

export function StoreLine({ item, icon }: { item: CouponInfo; icon?: string }) {
  return <ItemLine icon={icon}>{storeLine(item)}</ItemLine>;
}

export function ItemTag({ text }: { text: string }) {
  return (
    <View style={[styles.tag, { backgroundColor: R.Colors.couponTagPerAccount }]}>
      <AppText {...useFit()} numberOfLines={1} style={styles.tagText} text={text} />
    </View>
  );
}

/** How often the coupon can still be used. */
export function UsesLeft({ value = 0 }: { value?: number }) {
  const color = { color: R.Colors.couponMain };
  const count = <AppText style={[styles.count, color, { fontFamily: R.Fonts.bold }]} text={value} />;
  return <I18nText text="lottery_coupon_use" opts={{ value: () => count }} textStyle={[styles.uses, color]} />;
}

const MARGIN = 8;

/** A text written from top to bottom. */
export function UprightText({ text, color, height }: { text: string; color: string; height: number }) {
  const letters = [...text];
  const lineHeight = Math.min(18, Math.floor((height - MARGIN) / Math.max(1, letters.length)));
  const fontSize = Math.min(16, lineHeight);
  const look = { color, fontFamily: R.Fonts.fontButtonRedeem, fontSize, lineHeight };
  // A single text with line breaks would not match the button's label.
  return (
    <View aria-hidden>
      {letters.map((letter, index) => (
        <AppText key={index} maxFontSizeMultiplier={1} style={[styles.upright, look]} text={letter} />
      ))}
    </View>
  );
}

/** Browsers would otherwise break words in texts with a limited number of lines. */
const wholeWords = { wordBreak: 'auto-phrase' } as object;

const styles = StyleSheet.create({
  logo: { width: 88 },
  fill: { flex: 1 },
  dimmed: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', justifyContent: 'center' },
  title: { ...wholeWords, fontSize: 16, lineHeight: 20 },
  line: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  small: { fontSize: 10, lineHeight: 14 },
  shrinking: { ...wholeWords, flexShrink: 1 },
  tag: { alignSelf: 'flex-start', borderRadius: 2, marginVertical: 2, maxWidth: '100%', paddingHorizontal: 4 },
  tagText: { color: 'white', fontSize: 10, lineHeight: 14 },
  uses: { fontSize: 12 },
  count: { fontSize: 16 },
  upright: { textAlign: 'center' },
});
