/*
 * Builds the words of the ticket's body in one of two forms. Where the layout shows the code after
 * the use, Warning draws the title, a line and a warning with a highlighted part. Otherwise the
 * guide stacks the title, the price or the usage banner, an instruction and a smaller warning. In
 * both forms a notice displaces the warning, so that the member reads one message and not two.
 */
import { StyleSheet, View } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { repeatsLabel } from '#/platform/dialog';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';

import { usageLook } from '../parts/usage';

/**
 * Here the kind selects price or banner and the wording. RedeemTicket also takes the button's
 * label, the stub's colour and the icon for a missing picture from it.
 */
export type RedeemKind = 'REDEEM' | 'POINT_EXCHANGE';

/** For editions that show the code after the use: warns that the use cannot be undone. */
function Warning({ title, notice }: { title: string; notice?: string }) {
  const bold = { fontFamily: R.Fonts.bold };
  // A function that returns an element, so that this part of the sentence can have another colour
  // than the words around it.
  const highlight = () => (
    <AppText
      style={[styles.guide, bold, { color: R.Colors.couponTextGuide }]}
      text={R.I18n.lookup('warning_when_redeem_hightlight')}
    />
  );
  return (
    <View style={styles.content}>
      <AppText
        {...repeatsLabel}
        numberOfLines={3}
        style={[styles.title, bold, { color: R.Colors.couponMain }]}
        text={title}
      />
      <View style={[styles.rule, { backgroundColor: R.Colors.dark }]} />
      {notice ? (
        <AppText style={[styles.guide, bold, { color: R.Colors.couponTextGuide }]} text={notice} />
      ) : (
        <I18nText
          text="warning_when_redeem"
          opts={{ warning_when_redeem_hightlight: highlight }}
          textStyle={[styles.guide, bold, { color: R.Colors.couponMain }]}
          containerStyle={styles.centred}
        />
      )}
    </View>
  );
}

interface RedeemGuideProps {
  item: CouponInfo;
  typeOfRedeem: RedeemKind;
  price?: string;
  /** Takes the place of the usual words. */
  notice?: string;
}

/** Tells the member and the staff what to do. */
export function RedeemGuide({ item, typeOfRedeem, price, notice }: RedeemGuideProps) {
  const { Colors, Layout } = R;
  // This form ignores the price and the kind of redemption, so a change for exchanges below does
  // not reach it.
  if (Layout.showHumanCodePopupAfterUseCoupon) return <Warning title={item.coupon.title} notice={notice} />;
  const isExchange = typeOfRedeem === 'POINT_EXCHANGE';
  const usage = usageLook(item.coupon.displayUsage);
  // Without pointExchangeRedeem this stays empty, even if the edition has
  // pointExchangeRedeemViewTitle, and the instruction falls back to couponTextGuide. With it, the
  // title's colour is preferred.
  const exchangeColor =
    Colors.pointExchangeRedeem && (Colors.pointExchangeRedeemViewTitle ?? Colors.pointExchangeRedeem);
  const bold = { fontFamily: R.Fonts.bold };
  return (
    <View style={styles.content}>
      <View style={styles.coupon}>
        <AppText
          {...repeatsLabel}
          role="heading"
          style={[styles.guide, bold, { color: Colors.couponMain }]}
          text={item.coupon.title}
        />
        {isExchange && <AppText style={{ color: Colors.couponMain }} text={price} />}
      </View>
      {!Layout.hideRedeemBanner && !isExchange && (
        <Picture
          source={usage.lying}
          label={usage.label}
          resizeMode="contain"
          style={[styles.usage, { backgroundColor: usage.color }]}
        />
      )}
      <AppText
        style={[styles.guide, bold, { color: (isExchange && exchangeColor) || Colors.couponTextGuide }]}
        text={notice ?? R.I18n.t('guide_to_redeem')}
      />
      {!notice && (
        <AppText
          style={[styles.warning, bold, { color: Colors.couponRedeemPopupDesc ?? Colors.couponMain }]}
          text={R.I18n.t(isExchange ? 'warning_when_redeem_from_point_exchange' : 'warning_when_redeem')}
        />
      )}
    </View>
  );
}

/**
 * The banner is 256 wide but gives way on a narrower ticket. Its picture is fitted inside, and the
 * usage colour fills the rest.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12, padding: 16 },
  coupon: { alignItems: 'center', gap: 4 },
  usage: { height: 44, maxWidth: '100%', width: 256 },
  guide: { fontSize: 20, textAlign: 'center' },
  warning: { fontSize: 12, textAlign: 'center' },
  title: { alignSelf: 'stretch', fontSize: 24 },
  rule: { alignSelf: 'stretch', height: 1 },
  centred: { justifyContent: 'center' },
});
