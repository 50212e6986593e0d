/*
 * Draws a card with its title, dates, a picture and one button that redeems, counts down or is
 * disabled. ContentView finds the card and whether it is in use, Card computes the remaining time,
 * and ButtonItem turns its sign into a state. A press on a ready button runs redeemAndShow, which
 * stores the use, fetches the data again and then opens the popup. The page frame comes from
 * GORVENT and the countdown from LURVO.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { serverNow } from '#/core/serverClock';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { withUse } from '#/store/selectors/cardUses';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { SubscriptionMain, type SubscriptionMainSlots } from '../../SubscriptionMain';
import { checkIsUsingSubscription, remainTimeOf, shownCard } from '../stateOfUse';
import { validity } from '../validity';
import { shadowOfDates, titleColor, titleShadow } from './cardTexts';
import { Default } from './Default';
import { CardCover, CardPage, GORVENT } from './GORVENT';
import { LURVO } from './LURVO';

const { Actions } = SubscriptionMain;

/** Uses the card and shows it to the staff. */
async function redeemAndShow(card: SubscriptionRecord, { id }: ProductRecord): Promise<void> {
  const { useSubscription: redeem } = Actions;
  // The callback holds for the entry at index 0 alone. The record is kept because the popup below
  // is opened with this same one, not with what fetchData brings.
  const used = withUse(card, id, serverNow(), (_usage, index) => index === 0);
  // A falsy answer, or a missing action, ends here without fetching or opening the popup. The
  // undefined arguments hold the places before the product id.
  if (!(await redeem?.(used, undefined, undefined, undefined, id))) return;
  // Awaited, so the popup opens after the new data has been fetched; if the fetch throws, no popup
  // follows.
  await Actions.fetchData?.();
  Actions.showUsingPopup?.(used, id);
}

interface ButtonItemProps {
  card: SubscriptionRecord;
  product: ProductRecord;
  /**
   * Above 0 a use is running, 0 means ready, below 0 used up.
   */
  remaining: number;
}

/**
 * Keeps its own busy state, which blocks a second press while the first is still being processed.
 * Busy and counting share one ground colour; otherwise the ground depends on whether the card is
 * used up.
 */
function ButtonItem({ card, product, remaining }: ButtonItemProps) {
  const [isBusy, setBusy] = useState(false);
  const { Colors, Dimens } = R;
  const isCounting = remaining > 0;
  const isUsedUp = remaining < 0;
  const ready = Colors.pointUseSubscriptionButtonBackground ?? Colors.white;
  const rested = isUsedUp ? Colors.memberCardDisableButon : ready;
  const color = isUsedUp ? Colors.white : (Colors.pointUseSubscriptionButtonText ?? Colors.red);

  const press = async () => {
    // Returns before setBusy, so opening the popup again neither shows the spinner nor redeems a
    // second time.
    if (isCounting) {
      Actions.showUsingPopup?.(card, product.id);
      return;
    }
    // Lasts through redeeming, fetching and the call for the popup. The finally releases the
    // button even if one of these throws; without it the button would stay disabled.
    setBusy(true);
    try {
      await redeemAndShow(card, product);
    } finally {
      setBusy(false);
    }
  };
  // Shown just while nothing counts. Once remaining rises above 0, the countdown replaces the
  // spinner, even if the press is still busy.
  const label = isBusy ? (
    <Spinner size="small" color={color} />
  ) : (
    <AppText style={[styles.label, { color, fontFamily: R.Fonts.bold }]} text={R.I18n.t('action_redeem')} />
  );
  // The countdown leaves the button without words, so label names it while a use runs.
  return (
    <PressArea
      isFinal
      testID={R.IDs.memberCardSubscription}
      label={isCounting ? R.I18n.t('memberCardInUsingButtonText') : undefined}
      disabled={isUsedUp || isBusy}
      aria-busy={isBusy}
      onPress={() => void press()}
      style={[
        styles.button,
        {
          backgroundColor: isBusy || isCounting ? Colors.memberCardUsingButton : rested,
          borderRadius: Dimens.subcriptionMainButtonRaidus,
          height: Dimens.ButtonHeight,
          paddingBottom: isCounting ? 3 : 0,
          width: Dimens.subcriptionMainButtonWidth,
        },
      ]}
    >
      {isCounting
        ? LURVO.countDownView({
            startTime: remaining,
            keyId: product.id,
            onStart: () => Actions.startProduct?.(product),
            onFinish: () => Actions.endProduct?.(product),
            useVirtualWrapper: true,
            fontSize: 32,
            isHideUnderline: true,
          })
        : label}
    </PressArea>
  );
}

/**
 * No hook, despite its name. The presence of media decides the source: an empty media list gives
 * no picture even if useImage is set, and useImage counts just when media is missing.
 */
function useImageOf({ media, useImage }: ProductRecord): string | undefined {
  return media ? media.find(({ tag }) => tag === R.Enums.PRODUCT_KEY.IMAGE_USE)?.mediaURL : useImage;
}

function Card({ card, product, isUsing }: { card: SubscriptionRecord; product: ProductRecord; isUsing: boolean }) {
  const { Colors, Dimens, Fonts } = R;
  const image = useImageOf(product);
  // Passes the posModeInfo of the first related entry along; without related entries it is
  // undefined. The button follows this value, while the cover and the title colour follow isUsing.
  const remaining = remainTimeOf(card, product.id, card.relatedProductsPosModeInfo?.[0]?.posModeInfo);
  const date = [{ color: Colors.subcriptionInfoText, fontFamily: Fonts.bold }, shadowOfDates()];
  return (
    <>
      {isUsing && <CardCover image={product.backgroundActive} />}
      <View style={[styles.column, { padding: Dimens.MARGIN_LARGE, paddingBottom: 0 }]}>
        {Default.Avatar()}
        <View style={styles.parts}>
          <AppText
            style={[
              styles.title,
              titleShadow(),
              {
                color: titleColor(product, isUsing),
                fontFamily: Fonts.memberTitleText,
                fontSize: Dimens.memberTitleFontSize,
              },
              R.Layout.subscriptionMainLayout?.gorventNoUnderLineForTitle && styles.plain,
            ]}
            text={card.product?.title}
          />
          <AppText
            style={[styles.dateLabel, date, { fontSize: Dimens.memberDateLabelFontSize }]}
            text={R.I18n.t('title_valid_date')}
          />
          <AppText style={[styles.date, date]} text={validity(card, '-')} />
          {image ? <Picture source={image} style={styles.image} /> : null}
          <ButtonItem card={card} product={product} remaining={remaining} />
        </View>
      </View>
    </>
  );
}

/** The card with a picture of what it gives, and its countdown inside the button. */
export const MARLUNE = {
  ...GORVENT,
  // CardPage gets no padding here, because the column inside Card sets its own. Cover and avatar
  // are drawn by Card as well, so they come with SubscriptionView.
  ContentView() {
    const { card, product } = shownCard();
    return <CardPage>{card && MARLUNE.SubscriptionView(card, product, checkIsUsingSubscription(card))}</CardPage>;
  },
  // A caller that passes two arguments gets the card without its cover and with the title colour
  // for a card not in use.
  SubscriptionView: (card, product, isUsing = false) =>
    product ? <Card card={card} product={product} isUsing={isUsing} /> : null,
} satisfies SubscriptionMainSlots;

/**
 * The picture takes 88 + 2 × 32 = 152 in height; without one, the free space is shared evenly
 * among the remaining parts.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  parts: { alignItems: 'center', flex: 1, justifyContent: 'space-evenly' },
  title: { marginBottom: 12, textAlign: 'center', textDecorationLine: 'underline' },
  plain: { textDecorationLine: 'none' },
  dateLabel: { marginBottom: 4 },
  date: { fontSize: 16 },
  image: { height: 88, marginVertical: 32, width: 88 },
  button: { alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 16 },
});
