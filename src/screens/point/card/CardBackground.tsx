/*
 * Draws the pictures behind the point card and then the children over them. At the bottom lies one
 * background, chosen by rank, retailer and edition. A rank's disc, the bought member card's
 * picture and its stamp may follow, so later layers cover earlier ones.
 */
import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { positionOf } from '#/core/navigation/tabs';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { uploadedBackground } from '#/store/selectors/pictures';
import { headerHeight } from '#/template/point/headerHeight';
import { T } from '#/template/registry';

import { type Card, useCard } from './cardContext';

/** Size of the disc that some ranks have behind the progress ring. */
const DISC = 320;

/** The picture of the member card that the member has bought, and the stamp on it once the card has been used. */
function memberCardPictures({ subscriptions, products, state }: Card): { background?: string; stamp?: string } {
  // Bought cards show here only in editions where subscriptions share the position of the point
  // tab.
  if (R.Enums.SUBSCRIPTION_TAB_POSITION !== positionOf('POINT')) return {};
  // Only the first subscription counts; a product that is not in the list leaves both pictures
  // undefined.
  const product = products.find(({ id }) => id === subscriptions[0]?.product?.id);
  const pictureOf = (tag: string) => product?.media?.find((medium) => medium.tag === tag)?.mediaURL;
  const isUsed = product !== undefined && state.usedProductIds.includes(product.id);
  const { BACKGROUND, STAMP } = R.Enums.PRODUCT_KEY;
  return { background: pictureOf(BACKGROUND), stamp: isUsed ? pictureOf(STAMP) : undefined };
}

interface CardBackgroundProps {
  style?: StyleProp<ImageStyle>;
  children: ReactNode;
}

/** The card's background: the picture of the rank, or that of the retailer, or that of the edition. */
export function CardBackground({ style, children }: CardBackgroundProps) {
  const card = useCard();
  const uploaded = useAppSelector((state) => uploadedBackground(state, 'point'));
  const ofRetailer = R.Constants.multiRetailer ? undefined : uploaded;
  const { isLoggedIn, accounts } = card.props.user;
  const { bg_point_view, bg_default_retailer } = R.Images;
  // Without a sign-in the rank's pictures are ignored, even if the card's state holds some.
  const rank = isLoggedIn ? card.state.tierMediaInfo : undefined;
  const isVisitor = !isLoggedIn || accounts?.length === 0;
  // Accounts that are still undefined do not make a signed-in member a visitor; only an empty list
  // does.
  const own = bg_point_view || (isVisitor ? bg_default_retailer : undefined);
  const { background, stamp } = isLoggedIn ? memberCardPictures(card) : {};
  // Later styles win, so the caller's `style` overrides the template's.
  const place = [styles.background, T.Point.Template.BackgroundStyle as ImageStyle, style];
  // These centre the disc on the ring. If `MAX_WIDTH` were 360, `left` would be 20; with a
  // `CircleSize` of 240 the disc would start 40 above `headerHeight()`.
  const { CircleSize, MAX_WIDTH } = R.Dimens;
  return (
    <>
      <Picture source={rank?.BG_POINT || ofRetailer || own} style={place} />
      {!!rank?.BG_CIRCULAR_PROGRESS && (
        <Picture
          source={rank.BG_CIRCULAR_PROGRESS}
          style={[styles.disc, { left: (MAX_WIDTH - DISC) / 2, top: headerHeight() - (DISC - CircleSize) / 2 }]}
        />
      )}
      {!!background && <Picture source={background} style={place} />}
      {!!stamp && <Picture source={stamp} style={styles.stamp} />}
      {children}
    </>
  );
}

const styles = StyleSheet.create({
  background: { left: 0, position: 'absolute', width: '100%' },
  disc: { height: DISC, position: 'absolute', width: DISC },
  stamp: { bottom: 64, height: 200, left: -34, position: 'absolute', width: 200 },
});
