/*
 * Shows a card in use as a popup, with the time left, the member's photo and, in some editions,
 * the product. `UsingPopup` takes a `ShownUse` that holds only ids and seconds, and `UsingCard`
 * looks up the card and product records in the store. The close button, the countdown and a tapped
 * notification all end in the same callback, which gets the seconds left. The popup's visibility
 * follows `use`, while its content comes from the last use that was given.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { formatDate } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { beginOfUse } from '#/store/selectors/cardUses';
import type { ProductRecord } from '#/store/slices/subscription';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { AnimatedPinView } from '#/uikit/codes/AnimatedPinView';
import { backdrop } from '#/uikit/codes/IdentityCard';
import { CardView } from '#/uikit/layout/CardView';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import type { CountDownHandle } from '#/uikit/progress/countdown';
import { CountDownView } from '#/uikit/progress/CountDownView';
import { AppText } from '#/uikit/text/AppText';

/** A card that the member shows to the staff. */
export interface ShownUse {
  cardId: string;
  /**
   * The product whose use is shown. It can differ from the product of the card itself, in which
   * case it is looked for among that product's relations.
   */
  productId: string;
  /** How long the use is still valid. */
  seconds: number;
}

interface UsingPopupProps {
  /** The popup is hidden if undefined. */
  use: ShownUse | undefined;
  /** Gets the seconds that were left. */
  onClose: (seconds: number) => void;
}

/** The product that is in use, in editions that show it. */
function UsedProduct({ product, productId }: { product: ProductRecord; productId: string }) {
  const { Colors, Fonts } = R;
  // The card's product lists what it can be used for as relations. If none of them has this id,
  // `related` is undefined, and only the card's own title, picture and option remain.
  const related = product.relations?.find((relation) => relation.product?.id === productId)?.product;
  const { IMAGE_USE } = R.Enums.PRODUCT_KEY;
  const own = related?.media?.find(({ displayName, tag }) => displayName === IMAGE_USE || tag === IMAGE_USE);
  // A picture of the related product marked for use comes first, by display name or by tag.
  // Without one, the picture of the card's product serves, and with neither no image is drawn.
  const image = own?.mediaURL ?? product.useImage;
  const color = Colors.memberCardUsingPopupViewTitle ?? Colors.memberCardUseDescription;
  const title = [styles.title, { color, fontFamily: Fonts.memberContentText }];
  return (
    <>
      {product.title ? <AppText style={title} text={product.title} /> : null}
      {related?.title ? <AppText style={title} text={related.title} /> : null}
      {image ? <Picture source={image} style={styles.image} /> : null}
      {product.option ? <AppText style={styles.option} text={product.option} /> : null}
    </>
  );
}

function beginText(begin: number): string {
  return formatDate(begin, false, `{m}${R.I18n.t('month')}{d}${R.I18n.t('day')} {h}:{mm}`) ?? '';
}

interface UsingCardProps {
  use: ShownUse;
  /**
   * Gets the seconds left, or 0 if the card is closed while no countdown is mounted.
   */
  onFinish: (seconds: number) => void;
}

export function UsingCard({ use: { cardId, productId, seconds }, onFinish }: UsingCardProps) {
  const card = useAppSelector(({ subscription }) => subscription.listSubscription.find(({ id }) => id === cardId));
  // Depends on the card found above. If the card is missing from the store, the id is undefined
  // and the product section is left out, but the popup can still be closed.
  const product = useAppSelector(({ subscription }) =>
    subscription.listProduct.find(({ id }) => id === card?.product?.id),
  );
  const isFollowingNotification = useAppSelector(({ notification }) => notification.openedFromTray);
  const countdown = useRef<CountDownHandle>(null);
  // Both the countdown and the line with the starting time need a value above 0.
  const begin = beginOfUse(card, productId);
  // The ref is filled only while the countdown is mounted. In that case the countdown ends itself,
  // as it knows the time left; otherwise the callback is called here with 0.
  const close = () => {
    if (countdown.current) countdown.current.finish();
    else onFinish(0);
  };
  // Starts with the current flag, so a popup that opens when the app has already been opened from
  // a notification stays. Only a change from false to true closes it.
  const wasFollowing = useRef(isFollowingNotification);
  // Lets the effect call the newest `close` without listing it as a dependency, so the effect runs
  // on changes of the flag and not on each render.
  const makeWay = useEffectEvent(close);
  useEffect(() => {
    // The member has tapped a notification and wants to see where it leads.
    if (isFollowingNotification && !wasFollowing.current) makeWay();
    wasFollowing.current = isFollowingNotification;
  }, [isFollowingNotification]);

  const { Colors, Dimens, Fonts } = R;
  const isWrellum = R.Layout.useWrellumStyleInCountDown;
  const note = [styles.note, { color: Colors.memberCardUseDescription, fontFamily: Fonts.memberContentText }];
  // The widths build on each other: 32 for the space beside the card, then another 32 for the
  // content's padding of 16 on both sides. With a `MAX_WIDTH` of 360 the card is 328 wide, its
  // content 296, and the photo 296 less twice `PADDING_LARGE`.
  return (
    <CardView cornerRadius={8} style={[styles.card, { width: Dimens.MAX_WIDTH - 32 }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <AppText
          role="heading"
          aria-level={2}
          style={[
            styles.title,
            styles.heading,
            { color: Colors.memberCardUseCount, fontFamily: Fonts.memberContentText },
          ]}
          text={R.I18n.t('member_use_popup_title')}
        />
        {begin > 0 && (
          <CountDownView
            ref={countdown}
            showMinute
            startTime={seconds}
            keyId="cardInUse"
            onFinish={onFinish}
            textStyle={[styles.digits, { color: Colors.memberCardUseCount, fontFamily: Fonts.memberCardCountDown }]}
            containerStyle={[styles.countdown, { marginVertical: isWrellum ? 8 : 32 }]}
          />
        )}
        {!isWrellum && <AppText style={note} text={R.I18n.t('welcome')} />}
        <AvatarView
          height={120}
          width={Dimens.MAX_WIDTH - 64 - 2 * Dimens.PADDING_LARGE}
          borderColor={Colors.usingSubscriptionAvatarBorder}
        />
        {isWrellum && product && <UsedProduct product={product} productId={productId} />}
        {begin > 0 && <AppText style={note} text={beginText(begin)} />}
      </ScrollView>
      <CloseDisc testID={R.IDs.closeButton} onPress={close} style={styles.close} />
    </CardView>
  );
}

/** Covers the whole app while a card is in use. It shows staff the remaining time and the member's photo. */
export function UsingPopup({ use, onClose }: UsingPopupProps) {
  // The content stays while the popup fades out.
  const last = useRef(use);
  if (use) last.current = use;
  // Stays null until the first use arrives, so nothing is looked up or counted before that.
  let content: ReactNode = null;
  if (last.current) {
    const shown = last.current;
    // The key is made of both ids, so another card or product gets a fresh countdown. The same
    // pair keeps the mounted one when the parent passes a new object.
    content = <UsingCard key={`${shown.cardId} ${shown.productId}`} use={shown} onFinish={onClose} />;
  }
  return (
    <AnimatedPinView
      animated
      holdsPopups
      visible={use !== undefined}
      label={R.I18n.t('member_use_popup_title')}
      style={backdrop}
    >
      {content}
    </AnimatedPinView>
  );
}

const styles = StyleSheet.create({
  card: { maxHeight: '92%' },
  content: { alignItems: 'center', gap: 8, padding: 16 },
  title: { fontSize: 16, textAlign: 'center', textDecorationLine: 'underline' },
  // Room for the close button.
  heading: { marginHorizontal: 32 },
  countdown: { minHeight: 80 },
  digits: { fontSize: 80 },
  note: { fontSize: 16, textAlign: 'center' },
  image: { height: 88, width: 88 },
  option: { fontSize: 10, textAlign: 'center' },
  close: { position: 'absolute', right: 8, top: 8 },
});
