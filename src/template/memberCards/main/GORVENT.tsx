/*
 * Draws a page with one card of the member, or with the products on sale when there is none.
 * shownCard decides which: CardPage either places the children of ContentView or replaces them
 * with ProductList. A card passes through SubscriptionView to Card and on to RedeemButton, where
 * the remaining time chooses between redeeming and opening the popup. EndOfUse inside that button
 * reports the end of the use, and the flags from the registry adjust margins, underline, avatar
 * and background.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, type TextStyle, View } from 'react-native';

import { serverNow } from '#/core/serverClock';
import { formatDate } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { measureDevice } from '#/resource/deviceMeasures';
import { R } from '#/resource/registry';
import { withUse } from '#/store/selectors/cardUses';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import { AppText } from '#/uikit/text/AppText';

import { SubscriptionMain, type SubscriptionMainSlots } from '../../SubscriptionMain';
import { asTile, PromotionTable } from '../PromotionTable';
import { remainTimeOf, shownCard } from '../stateOfUse';
import { TileVeil } from '../TileVeil';
import { dateShadow, shadowOfDates, titleColor, titleShadow } from './cardTexts';
import { Default } from './Default';
import { EndOfUse } from './EndOfUse';

const { Values, Actions } = SubscriptionMain;

/**
 * Read anew at each call. Without a layout entry the empty object leaves each flag undefined,
 * which selects the normal look.
 */
const flags = () => R.Layout.subscriptionMainLayout ?? {};
const margin = () => (flags().gorventLargeContent ? R.Dimens.MARGIN_SMALL : R.Dimens.MARGIN_LARGE);
/**
 * Set above and below a tile, so neighbours stand two gaps apart. The list adds one gap as
 * padding, which makes the outer edge match: 8 + 8 = 16 both between tiles and at the top, or 8
 * with large content.
 */
const tileGap = () => (flags().gorventLargeContent ? 4 : 8);

/** The page between the bars, with the member's card or the cards on sale. */
export function CardPage({ children, padding }: { children: ReactNode; padding?: number }) {
  // Without a card the children are not rendered, even though the caller has already built them.
  // The background is then painted; with a card it stays undefined, and the picture from the
  // Background slot can show through. In the card's style paddingBottom follows padding and
  // overrides it at the bottom edge.
  const hasCard = shownCard().card !== undefined;
  return (
    <View
      style={[StyleSheet.absoluteFill, { backgroundColor: hasCard ? undefined : R.Colors.subscriptionListBackground }]}
    >
      {hasCard ? (
        <View style={[styles.card, { padding, paddingBottom: 0 }]}>{children}</View>
      ) : (
        <ProductList products={Values.props.subscription?.listProduct ?? []} />
      )}
    </View>
  );
}

function ProductTile({ product, index }: { product: ProductRecord; index: number }) {
  const { loading, selectedProductId } = Values.state;
  const { titleTextSize = 16, gorventNoUnderLineForTitle } = flags();
  // Later keys win over asTile. marginBottom is 0 because the surrounding PressArea already spaces
  // the tiles.
  const options = {
    ...asTile,
    titleSize: titleTextSize,
    titleStyle: gorventNoUnderLineForTitle && styles.plain,
    marginBottom: 0,
  };
  return (
    <PressArea
      testID={R.getString(R.IDs.memberCardPromotionTxt, index)}
      onPress={() => Actions.productOnPress?.(product)}
      style={{ marginVertical: tileGap(), width: R.Dimens.MAX_WIDTH - 2 * margin() }}
    >
      <PromotionTable item={product} color={R.Colors.memberCardProductText} options={options} />
      {loading && <TileVeil isPressed={product.id === selectedProductId} />}
    </PressArea>
  );
}

function ProductList({ products }: { products: readonly ProductRecord[] }) {
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.products, { paddingVertical: tileGap() }]}
    >
      {products.map((product, index) => (
        <ProductTile key={`${product.id}_view`} product={product} index={index} />
      ))}
    </ScrollView>
  );
}

/**
 * Wider than the avatar of Default when MARGIN_SMALL is below MARGIN_LARGE. The Avatar slot uses
 * this one directly, while ContentView chooses it just with the gorventUseCustomAvatar flag.
 */
function OwnAvatar() {
  if (!Values.props.user?.isLoggedIn) return null;
  const { MAX_WIDTH, MARGIN_SMALL } = R.Dimens;
  return (
    <AvatarView height={120} width={MAX_WIDTH - 2 * MARGIN_SMALL} avatarOnPress={() => Actions.avatarOnPress?.()} />
  );
}

/** Uses the card. While that use runs, a press only opens the popup for the staff: another use would cost the member. */
function RedeemButton({ card, product }: { card: SubscriptionRecord; product: ProductRecord }) {
  const { Colors, Dimens } = R;
  const { useSubscription: redeem, showUsingPopup } = Actions;
  // A value above 0 means that a use is running: 300 turns the button into the way to the popup, 0
  // leaves it ready to redeem.
  const remaining = remainTimeOf(card, product.id);
  const isInUse = remaining > 0;
  // withUse gets the time of the press, not of the render, and the resulting record goes to
  // redeem. The promise must last until redeem has settled, because onClicked calls done in its
  // finally; done is thus also called when redeem fails.
  const press = async () => {
    if (isInUse) showUsingPopup?.(card, product.id);
    else await redeem?.(withUse(card, product.id, serverNow()));
  };
  // The text colour falls back to red here, and a missing ground becomes white at the button.
  const [color, ground] = isInUse
    ? [Colors.memberCardCountDownText, Colors.memberCardUsingButton]
    : [Colors.pointUseSubscriptionButtonText ?? Colors.red, Colors.pointUseSubscriptionButtonBackground];
  return (
    <ColoredButton
      isFinal
      // Busy until the platform has answered: another press would cost the member a second use.
      waitingComplete
      usingIndicator
      testID={R.IDs.memberCafeButton}
      title={R.I18n.t(isInUse ? 'memberCardInUsingButtonText' : 'action_redeem')}
      boldStyle={{ fontFamily: R.Fonts.bold }}
      titleColor={color}
      backgroundColor={ground ?? Colors.white}
      borderRadiusSize={Dimens.subcriptionMainButtonRaidus}
      hasShadow={Boolean(shadowOfDates())}
      style={{ flexShrink: 0, height: Dimens.ButtonHeight, width: Dimens.subcriptionMainButtonWidth }}
      onClicked={(done) => void press().finally(done)}
    >
      <EndOfUse productId={product.id} remaining={remaining} />
    </ColoredButton>
  );
}

/**
 * The texts come from card.product, while product supplies the title colour and the id to redeem.
 * Once isUsed is set, a line of text takes the place of the button, so nothing is left to press.
 * In the style lists later entries win, which is why plain stands after title to remove its
 * underline.
 */
function Card({ card, product }: { card: SubscriptionRecord; product: ProductRecord }) {
  const { Colors, Dimens, Fonts, Layout } = R;
  const { isUsed } = Values.state;
  const info: TextStyle = { color: Colors.subcriptionInfoText, fontFamily: Fonts.bold };
  return (
    <View style={styles.parts}>
      <View style={styles.info}>
        <AppText
          numberOfLines={2}
          style={[
            styles.subtitle,
            info,
            Layout.useMemberCardTextShadow && dateShadow,
            { fontSize: Dimens.memberSubtitleFontSize },
          ]}
          text={card.product?.subtitle}
        />
        <AppText
          style={[
            styles.title,
            titleShadow(),
            {
              color: titleColor(product, isUsed),
              fontFamily: Fonts.memberTitleText,
              fontSize: Dimens.memberTitleFontSize,
              marginBottom: Dimens.MARGIN_LARGE,
            },
            flags().gorventNoUnderLineForTitle && styles.plain,
          ]}
          text={card.product?.title}
        />
        <AppText
          style={[styles.dateLabel, info, shadowOfDates(), { fontSize: Dimens.memberDateLabelFontSize }]}
          text={R.I18n.t('title_valid_date')}
        />
        <AppText style={[styles.from, info, shadowOfDates()]} text={`${formatDate(card.validFrom) ?? ''}～`} />
        <AppText style={[styles.to, info, shadowOfDates()]} text={formatDate(card.validTo) ?? ''} />
      </View>
      {isUsed ? (
        <AppText
          style={[styles.used, { color: Colors.pointUsedSubscriptionText ?? Colors.white, fontFamily: Fonts.bold }]}
          text={R.I18n.t('member_card_description_active')}
        />
      ) : (
        <RedeemButton card={card} product={product} />
      )}
    </View>
  );
}

/**
 * Fills its parent without taking part in the layout. It has to come before the content it lies
 * behind, since later siblings are drawn on top.
 */
export const CardCover = ({ image }: { image: string | undefined }) => (
  <Picture source={image} style={StyleSheet.absoluteFill} />
);

function Ground() {
  const { TopBarHeight, TabbarHeight } = R.Dimens;
  // A visitor who is not logged in, or a card without a background, gets bg_pack_view, which also
  // serves as the placeholder while a card's picture loads.
  const picture = Values.props.user?.isLoggedIn ? shownCard().product?.background : undefined;
  // The area between the bars: a screen of 800 with bars of 56 and 64 leaves 680.
  const place = { height: measureDevice().screen.height - TopBarHeight - TabbarHeight };
  return (
    <View style={[styles.ground, place]}>
      <Picture
        source={picture ?? R.Images.bg_pack_view}
        placeholder={R.Images.bg_pack_view || undefined}
        style={StyleSheet.absoluteFill}
      />
      {flags().gorventUseBlurViewBackground && (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: R.Colors.subcriptionMainBackground }]} />
      )}
    </View>
  );
}

/** The member's card on its own picture, or all cards on sale. `LURVO` and `MARLUNE` build on this layout. */
export const GORVENT = {
  Background: () => <Ground />,
  // Cover, avatar and card are listed from back to front. The slots are called on GORVENT by name,
  // so a layout that spreads this object and replaces SubscriptionView or UsedBackground needs its
  // own ContentView for the replacement to show.
  ContentView() {
    const { card, product } = shownCard();
    return (
      <CardPage padding={margin()}>
        {GORVENT.UsedBackground(product?.backgroundActive)}
        {flags().gorventUseCustomAvatar ? <OwnAvatar /> : Default.Avatar()}
        {card && GORVENT.SubscriptionView(card, product)}
      </CardPage>
    );
  },
  // A card whose product is not found draws nothing, which spares Card and RedeemButton a check
  // for a missing product.
  SubscriptionView: (card, product) => (product ? <Card card={card} product={product} /> : null),
  UsedBackground: (image) => (Values.state.isUsed ? <CardCover image={image} /> : null),
  Avatar: () => <OwnAvatar />,
  ProductList: (products) => <ProductList products={products} />,
  ProductItem: (product, index) => <ProductTile product={product} index={index} />,
} satisfies SubscriptionMainSlots;

/**
 * from and to share a width of 148, one aligned left and the other right, so the two dates stand
 * in a staggered pair.
 */
const styles = StyleSheet.create({
  ground: { left: 0, position: 'absolute', right: 0, top: 0 },
  card: { flex: 1 },
  products: { alignItems: 'center' },
  plain: { textDecorationLine: 'none' },
  parts: { alignItems: 'center', flex: 1, justifyContent: 'space-evenly' },
  info: { alignItems: 'center' },
  subtitle: { marginBottom: 8, textAlign: 'center' },
  title: { textAlign: 'center', textDecorationLine: 'underline' },
  dateLabel: { marginBottom: 8 },
  from: { fontSize: 16, marginBottom: 4, width: 148 },
  to: { fontSize: 16, textAlign: 'right', width: 148 },
  used: { fontSize: 16, textAlign: 'center' },
});
