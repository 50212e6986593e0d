/*
 * Draws the background of the points area and, for members with a card, the card's picture on top
 * of it.
 */
import { StyleSheet } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { positionOf } from '#/core/navigation/tabs';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';

/** The picture of the member's first card, where the edition has its cards on the home tab. */
function cardPicture({ user, subscription }: RootState): string | number | undefined {
  // Only the first subscription counts. Without one, for visitors, or if the cards belong to
  // another tab, there is no card picture.
  const [first] = subscription.listSubscription;
  if (!user.isLoggedIn || !first || R.Enums.SUBSCRIPTION_TAB_POSITION !== positionOf('HOME')) return undefined;
  // The medium is taken from the product list, where the product is found by its id.
  const product = subscription.listProduct.find(({ id }) => id === first.product?.id);
  const medium = product?.media?.find(({ tag }) => tag === R.Enums.PRODUCT_KEY.BACKGROUND);
  // Used if the product, the medium or its address is missing.
  return medium?.mediaURL ?? R.Images.bg_subscription_view;
}

export function MemberCardBackground() {
  const picture = useAppSelector(cardPicture);
  return (
    <>
      <Picture source={R.Images.bg_point_view} style={StyleSheet.absoluteFill} />
      {picture ? <Picture source={picture} style={StyleSheet.absoluteFill} /> : null}
    </>
  );
}
