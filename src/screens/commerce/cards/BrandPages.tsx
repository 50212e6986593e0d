/*
 * Leads a member from the brands that sell cards to the cards of one brand, and from there to a
 * single card. The brand page filters the products in the store when a brand is pressed and hands
 * the result over as route parameters. The list page passes those products through newestOf with
 * the current catalogue, so it does not rely on the handed copies alone. Either page shows
 * CardFetch in place of an empty list.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { ScrollView, StyleSheet } from 'react-native';

import type { SubscriptionCategory } from '#/core/api/types/shopping';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { asTile, PromotionTable } from '#/template/memberCards/PromotionTable';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Page } from '#/uikit/page/Page';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import { AppText } from '#/uikit/text/AppText';

import { returningCamera } from '../facePhoto/returningCamera';
import { categoriesHasProductSelector, newestOf, productsSelector } from './brands';
import { CardFetch } from './cardFetch';
import { brandTitle } from './cardTitle';

interface BrandCardProps {
  category: SubscriptionCategory;
  index: number;
  onPress: (category: SubscriptionCategory) => void;
}

/**
 * Draws one brand as a row and hands its whole category back on a press. The index goes only into
 * the test id.
 */
export function SubscriptionBrandCard({ category, index, onPress }: BrandCardProps) {
  // A missing or empty picture address falls back to the placeholder, which also stands in through
  // the placeholder property.
  return (
    <PressArea
      testID={R.getString(R.IDs.memberCardSubscriptionBrandItem, index)}
      onPress={() => onPress(category)}
      style={[styles.brand, styles.shadow, { backgroundColor: R.Colors.subscriptionBrandCard }]}
    >
      <Picture
        source={category.mediaURL || R.Images.ic_placeholder}
        placeholder={R.Images.ic_placeholder || undefined}
        style={styles.picture}
      />
      <AppText style={[styles.name, { fontFamily: R.Fonts.bold }]} text={category.name} />
    </PressArea>
  );
}

/** The brands that sell member cards. */
export function SubscriptionBrandsScreen({ navigation }: StackScreenProps<Routes, 'SelectBrand'>) {
  const brands = useAppSelector(categoriesHasProductSelector);
  const products = useAppSelector(productsSelector);
  // A product belongs to a brand if any of its categories has the brand's id, so one with two
  // categories is listed under both. A product without categories is listed under none.
  const open = (category: SubscriptionCategory) =>
    navigation.navigate('ProductList', {
      products: products.filter((product) => product.categories?.some(({ id }) => id === category.id)),
      category,
    });
  // The avatar is as wide as the padded list: with a width of 360 and margins of 16, that is 360 -
  // 2 * 16 = 328.
  const { MAX_WIDTH, MARGIN_LARGE } = R.Dimens;
  return (
    <Page title={R.I18n.t('subscription_nav_title')} backgroundColor={R.Colors.subscriptionBrandScreenBackground}>
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={[styles.list, { padding: MARGIN_LARGE }]}>
        <AvatarView
          height={120}
          width={MAX_WIDTH - 2 * MARGIN_LARGE}
          avatarOnPress={() => navigation.navigate('MemberCardCameraScreen', returningCamera())}
        />
        {brands.map((category, index) => (
          <SubscriptionBrandCard key={category.id} category={category} index={index} onPress={open} />
        ))}
        {brands.length === 0 && <CardFetch />}
      </ScrollView>
    </Page>
  );
}

/**
 * The gap of 16 in the list already separates the tiles. A bottom margin of their own would add to
 * it, so it is set to 0 after the spread.
 */
const tile = { ...asTile, marginBottom: 0 };

/** The cards of a brand. Those that the member holds cannot be bought again. */
export function MemberCardProductList({ navigation, route: { params } }: StackScreenProps<Routes, 'ProductList'>) {
  const catalogue = useAppSelector(productsSelector);
  const held = useAppSelector(({ subscription }) => subscription.listSubscription);
  // Only a missing product list falls back to the whole catalogue. A brand with an empty list
  // stays empty and shows CardFetch, not the cards of other brands.
  const products = params?.products?.map((product) => newestOf(catalogue, product)) ?? catalogue;
  const { Colors, Dimens } = R;
  return (
    <Page title={brandTitle(params)} backgroundColor={Colors.memberCardProductListBackground ?? Colors.background}>
      <ScrollView
        alwaysBounceVertical={false}
        contentContainerStyle={[styles.list, { padding: Dimens.MARGIN_LARGE, paddingBottom: 32 }]}
      >
        {products.map((item, index) => {
          // Compares product ids, not the ids of the held cards. A held card without a product
          // blocks nothing. The result both disables the press and changes how the table is drawn.
          const isHeld = held.some(({ product }) => product?.id === item.id);
          return (
            <PressArea
              key={item.id}
              testID={R.getString(R.IDs.memberCardSubscriptionListItem, index)}
              disabled={isHeld}
              onPress={() => navigation.navigate('ProductDetail', { ...params, item })}
            >
              <PromotionTable item={item} color={Colors.memberCardDefault} options={tile} disabled={isHeld} />
            </PressArea>
          );
        })}
        {products.length === 0 && <CardFetch />}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { gap: 16 },
  brand: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 120, padding: 16 },
  shadow: { boxShadow: '0px 1px 4px #0000003D' },
  picture: { height: 60, width: 60 },
  name: { flex: 1, fontSize: 16, textDecorationLine: 'underline' },
});
