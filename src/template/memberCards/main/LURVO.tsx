/*
 * Draws a card as a ribbon with a column of use buttons, one per related product. remainTimeOf
 * gives each button its state, and a running use counts down inside the button through
 * countDownView. ContentView adds the active background while checkIsUsingSubscription holds; the
 * remaining slots come from GORVENT. countDownView is also a slot of its own, which MARLUNE calls
 * with other sizes.
 */
import { StyleSheet, View } from 'react-native';

import type { ProductSummary } from '#/core/api/types/shopping';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { CountDownView } from '#/uikit/progress/CountDownView';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { type CountDownSlotProps, SubscriptionMain, type SubscriptionMainSlots } from '../../SubscriptionMain';
import { checkIsUsingSubscription, remainTimeOf, shownCard } from '../stateOfUse';
import { validity } from '../validity';
import { Default } from './Default';
import { CardCover, CardPage, GORVENT } from './GORVENT';

const { Values, Actions } = SubscriptionMain;

/**
 * The picture is looked up in listProduct by the id of the card's product, not read from the card.
 * A missing product, media list or ribbon entry yields undefined, and CardRibbon then shows
 * ic_ribbon.
 */
function ribbonOf(card: SubscriptionRecord): string | undefined {
  const product = Values.props.subscription?.listProduct.find(({ id }) => id === card.product?.id);
  return product?.media?.find(({ tag }) => tag === R.Enums.PRODUCT_KEY.RIBBON)?.mediaURL;
}

function CardRibbon({ card }: { card: SubscriptionRecord }) {
  const bold = { color: R.Colors.white, fontFamily: R.Fonts.bold };
  const small = { color: R.Colors.white };
  return (
    <View style={styles.ribbon}>
      <Picture source={ribbonOf(card) || R.Images.ic_ribbon} style={StyleSheet.absoluteFill} />
      <AppText numberOfLines={2} style={[styles.subtitle, bold]} text={card.product?.subtitle} />
      <View style={styles.dates}>
        <AppText style={[styles.date, small]} text={`${R.I18n.t('title_valid_date')} `} />
        <AppText style={[styles.date, small]} text={validity(card, '～')} />
      </View>
    </View>
  );
}

/**
 * A plain function without hooks, so callers may call it inside a condition. The defaults suit the
 * buttons of this layout; fontSize can be changed, but the line height stays 56.
 */
function countDownView(props: CountDownSlotProps) {
  const {
    startTime,
    keyId,
    onStart,
    onFinish,
    useVirtualWrapper = false,
    fontSize = 48,
    isHideUnderline = false,
  } = props;
  // Tested before loading, so that a button with no running use shows no spinner while the page
  // loads.
  if (startTime <= 0) return null;
  if (Values.state.loading) return <Spinner size="small" />;
  return (
    <CountDownView
      showMinute
      keyId={keyId}
      startTime={startTime}
      useVirtualWrapper={useVirtualWrapper}
      isHideUnderline={isHideUnderline}
      textStyle={{
        color: R.Colors.memberCardCountDownText,
        fontFamily: R.Fonts.memberCardCountDown,
        fontSize,
        lineHeight: 56,
      }}
      containerStyle={styles.countdown}
      onStart={onStart}
      onFinish={(second) => {
        // The shared handler runs first with the second it was given, then the caller's own
        // handler ends the product.
        Actions.onFinishCountDown?.(second);
        onFinish?.();
      }}
    />
  );
}

/**
 * The sign of remaining carries three states. 300 shows the product's title over a countdown on a
 * taller button, 0 offers the use, and -1 disables the button under the invalid title. A product
 * listed in usedProductIds takes the countdown text colour whatever its sign.
 */
function UseButton({ card, product, index }: { card: SubscriptionRecord; product: ProductSummary; index: number }) {
  const { Colors } = R;
  // The action returns a function, which onClicked calls at once. If the action is missing, the
  // optional chain skips that second call too, so nothing is thrown.
  const { useSubscriptionOnClicked: pressOf } = Actions;
  const remaining = remainTimeOf(card, product.id);
  const isCounting = remaining > 0;
  const isUsedUp = remaining < 0;
  const title = isUsedUp ? 'use_button_title_invalid' : 'use_button_title';
  const ready = isUsedUp ? Colors.white : Colors.memberCardButtonText;
  const ground = isUsedUp ? Colors.memberCardDisableButon : Colors.memberCardActiveButton;
  return (
    <ColoredButton
      usingIndicator
      testID={R.getString(R.IDs.memberCardSubscription, index)}
      numberOfLines={2}
      title={isCounting ? product.title : R.I18n.t(title, { product: product.title ?? '' })}
      boldStyle={{ fontFamily: R.Fonts.bold, lineHeight: 18 }}
      titleColor={Values.state.usedProductIds.includes(product.id) ? Colors.memberCardCountDownText : ready}
      backgroundColor={isCounting ? Colors.memberCardUsingButton : ground}
      borderRadiusSize={2}
      disabled={isUsedUp}
      style={[styles.button, isCounting && styles.countingButton]}
      onClicked={() => pressOf?.(card, undefined, product.id, true)()}
    >
      {/* Hidden from screen readers, which would read it out every second. */}
      <View aria-hidden>
        {countDownView({
          startTime: remaining,
          keyId: product.id,
          // Reports the product whose countdown starts; onFinish below is its counterpart at the
          // end.
          onStart: () => Actions.startProduct?.(product),
          onFinish: () => Actions.endProduct?.(product),
        })}
      </View>
    </ColoredButton>
  );
}

function Card({ card }: { card: SubscriptionRecord }) {
  // The product whose popup is open keeps an empty box as tall as a counting button, so the other
  // buttons stay where they are and a second countdown for it is not mounted.
  const shownId = Values.props.selectedSubscription?.productId;
  // Joins the products of the related entries in order. An entry without a relation or product
  // adds nothing, and without the list there are no buttons.
  const products = card.relatedProductsPosModeInfo?.flatMap(({ relation }) => relation?.product ?? []) ?? [];
  return (
    <View style={[styles.parts, { paddingTop: R.Dimens.MARGIN_LARGE }]}>
      <CardRibbon card={card} />
      {checkIsUsingSubscription(card) && (
        <Picture source={R.Images.ic_stamp} resizeMode="contain" style={styles.stamp} />
      )}
      <View style={styles.buttons}>
        {products.map((product, index) =>
          // The popup over the page shows this product's countdown.
          product.id === shownId ? (
            <View key={product.id} style={[styles.button, styles.countingButton]} />
          ) : (
            <UseButton key={product.id} card={card} product={product} index={index} />
          ),
        )}
      </View>
    </View>
  );
}

/** A ribbon, a stamp while the card is in use, and a button for each of its products. */
export const LURVO = {
  ...GORVENT,
  // The slots are named on LURVO, so its own versions are used instead of those of GORVENT. The
  // test for a running use has to stand here, because UsedBackground below draws its image
  // unconditionally.
  ContentView() {
    const { card, product } = shownCard();
    return (
      <CardPage padding={R.Dimens.MARGIN_LARGE}>
        {card && checkIsUsingSubscription(card) && LURVO.UsedBackground(product?.backgroundActive)}
        {Default.Avatar()}
        {card && LURVO.SubscriptionView(card, product)}
      </CardPage>
    );
  },
  // product serves just as the condition; Card reads what it needs from the card.
  SubscriptionView: (card, product) => (product ? <Card card={card} /> : null),
  UsedBackground: (image) => <CardCover image={image} />,
  countDownView,
} satisfies SubscriptionMainSlots;

/**
 * A button takes 52 + 2 × 8 = 68 in height and a counting one 96. The negative margin of the
 * column cancels the margin under the last button, so the bottom padding of 32 is what remains
 * visible.
 */
const styles = StyleSheet.create({
  parts: { alignItems: 'center', flex: 1, justifyContent: 'space-between', paddingBottom: 32 },
  ribbon: { alignItems: 'center', height: 64, justifyContent: 'center', width: 304 },
  subtitle: { fontSize: 16, lineHeight: 18, marginBottom: 4, marginTop: 8, textAlign: 'center' },
  dates: { flexDirection: 'row', justifyContent: 'center', paddingHorizontal: 32 },
  date: { fontSize: 12 },
  stamp: { height: 128, left: 0, position: 'absolute', top: 122, width: 128 },
  buttons: { alignItems: 'center', marginBottom: -8 },
  button: { flexShrink: 0, height: 52, margin: 8, width: 272 },
  countingButton: { height: 80 },
  countdown: { margin: 0, minHeight: 32 },
});
