/*
 * Page for spending several uses of one coupon at once: the member sets a number with plus and
 * minus, and the button below redeems. The coupon and the redeem action come from
 * `CouponMultipleUsageContext`. The number is held twice, in local state for drawing and in the
 * context object for the redemption, and `choose` keeps the two equal.
 */
import { type ReactNode, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CouponMultipleUsageContext } from '#/app/gate/appContexts';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { PlusMinusButton } from './PlusMinusButton';

/**
 * Shows the discount for the chosen number and the amount to be spent for it. Both are constants
 * per coupon times the number, so both read 0 before a choice.
 */
function Guide({ quantity }: { quantity: number }) {
  const { discountPerCouponAmount, minimumSpentForCouponDiscount } = R.Constants;
  const style = [styles.guide, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }];
  // Digits are grouped in the Japanese way whatever the app's language: 500 for each of 3 coupons
  // becomes 1,500.
  const amount = (each: number) => ({ value: (each * quantity).toLocaleString('ja-JP') });
  return (
    <View>
      <AppText
        style={[style, styles.discount]}
        text={R.I18n.t('coupon_discount_amount_per_usage', amount(discountPerCouponAmount))}
      />
      <AppText
        style={style}
        text={R.I18n.t('coupon_min_spent_per_discount_amount', amount(minimumSpentForCouponDiscount))}
      />
    </View>
  );
}

function Disc({ quantity }: { quantity: number }) {
  // The number changes away from the button that was pressed, so it is passed on as an
  // announcement as well.
  useAnnouncement(String(quantity));
  const bold = { fontFamily: R.Fonts.bold };
  let content: ReactNode;
  // A single digit is drawn at 128, longer numbers at 88 to fit the ring. The ring has a fixed
  // size, which is why the text must not grow with the member's setting. The spoken label is the
  // bare number, without the `x` drawn before it.
  if (quantity > 0) {
    content = (
      <AppText
        maxFontSizeMultiplier={1}
        aria-label={`${quantity}`}
        testID="coupon_quantity"
        style={[bold, { color: R.Colors.primary, fontSize: quantity < 10 ? 128 : 88 }]}
      >
        <AppText maxFontSizeMultiplier={1} style={[bold, styles.times]} text="x" />
        {quantity}
      </AppText>
    );
  } else {
    const style = [styles.invitation, bold, { color: R.Colors.light_black }];
    content = <AppText maxFontSizeMultiplier={1} style={style} text={R.I18n.t('coupont_multiple_usage_guideline')} />;
  }
  return (
    <View style={styles.disc}>
      <View style={styles.ring}>{content}</View>
    </View>
  );
}

/** Asks how many uses of the coupon to spend at once. */
export function CouponQuantitySelectionView() {
  const usage = useContext(CouponMultipleUsageContext);
  const [quantity, setQuantity] = useState(0);
  // The hooks stand above this return because React needs the same hooks at each render, with or
  // without a context.
  if (!usage) return null;
  const { coupon } = usage;
  // A missing `redeemsLeft` counts as 0, which leaves both plus and redeem disabled.
  const most = coupon.redeemsLeft ?? 0;
  const { primary, silver, dark_grey, buttonText } = R.Colors;

  // Keeps the number between 0 and `most`: with 3 uses left, 4 becomes 3 and -1 becomes 0. Writing
  // to the context object renders nothing, so the state has to follow. The redeem button is
  // disabled at 0, so a number has been written here before it can call `redeemCoupon`.
  const choose = (wanted: number) => {
    usage.quantity = Math.max(0, Math.min(wanted, most));
    setQuantity(usage.quantity);
  };
  return (
    <Page title={coupon.coupon.title} scrolls="page">
      <View
        style={[
          styles.column,
          {
            gap: R.Dimens.DeviceRatio({ small: 16, normal: 24, large: 24, default: 24 }),
            paddingVertical: R.Dimens.DeviceRatio({ small: 16, normal: 32, large: 64, default: 16 }),
          },
        ]}
      >
        <Disc quantity={quantity} />
        {R.Constants.showGuideAtCouponQuantitySelection && <Guide quantity={quantity} />}
        <View style={styles.signs}>
          <PlusMinusButton
            sign="minus"
            label={R.I18n.t('amount_decrease')}
            disabled={quantity < 1}
            onPress={() => choose(quantity - 1)}
          />
          <PlusMinusButton
            sign="plus"
            label={R.I18n.t('amount_increase')}
            disabled={quantity >= most}
            onPress={() => choose(quantity + 1)}
          />
        </View>
        <View style={styles.end}>
          <AppText
            style={[styles.warning, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]}
            text={R.I18n.t('warning_when_redeem')}
          />
          <ColoredButton
            isFinal
            testID="btn_redeem_quantity"
            title={R.I18n.t('action_redeem')}
            fontSize={24}
            boldStyle={{ fontFamily: R.Fonts.bold }}
            hasShadow
            disabled={quantity === 0}
            backgroundColor={quantity === 0 ? silver : primary}
            titleColor={quantity === 0 ? dark_grey : buttonText}
            onClicked={() => usage.redeemCoupon()}
            style={styles.button}
          />
        </View>
      </View>
    </Page>
  );
}

/**
 * Each radius is half its side, 125 of 250 and 105 of 210, which makes both shapes circles and
 * leaves 20 of white around the ring. Change side and radius together. The column is as wide as
 * the disc, so plus and minus line up with its edges.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', alignSelf: 'center', flexGrow: 1, justifyContent: 'center', width: 250 },
  disc: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 125,
    height: 250,
    justifyContent: 'center',
    width: 250,
  },
  ring: {
    alignItems: 'center',
    borderColor: 'black',
    borderRadius: 105,
    borderStyle: 'dotted',
    borderWidth: 2,
    height: 210,
    justifyContent: 'center',
    padding: 16,
    width: 210,
  },
  times: { color: 'black', fontSize: 64 },
  invitation: { fontSize: 20, textAlign: 'center' },
  guide: { fontSize: 14, textAlign: 'center' },
  discount: { fontSize: 20 },
  signs: { flexDirection: 'row', justifyContent: 'space-between', width: '100%' },
  end: { alignSelf: 'stretch', gap: 8 },
  warning: { fontSize: 12, textAlign: 'center' },
  button: { height: 64 },
});
