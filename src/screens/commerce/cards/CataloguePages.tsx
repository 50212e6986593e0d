/*
 * Lets members pick a category of cards and then a card, with both steps reading the subscription
 * state of the store. The category page passes the pressed category on as a route parameter, and
 * the list page turns categories and products into sections. The list itself is drawn by the
 * edition's template, which gets its values and its press handler through the shared
 * T.SubscriptionList object. A page with nothing to show renders CardFetch instead.
 */
import type { RouteProp } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';

import { barOf } from './barOf';
import { CardFetch } from './cardFetch';
import { cardTitle } from './cardTitle';
import type { CardNavigation, CardSale } from './sale';

/**
 * The route is typed by its name, while screenProps carries the sale that all pages of the stack
 * share.
 */
interface CatalogueProps<Name extends keyof Routes> {
  navigation: CardNavigation;
  route: RouteProp<Routes, Name>;
  screenProps: CardSale;
}

/** The categories of member cards, in editions where members choose a category first. */
export function MemberCardSubscriptionCategory({ navigation, screenProps }: CatalogueProps<'MemberCardCategory'>) {
  const categories = useAppSelector(({ subscription }) => subscription.listCategory);
  const { Colors, Fonts } = R;
  return (
    <Page
      title={cardTitle(undefined, screenProps)}
      topBar={barOf(screenProps.barStyle)}
      ground={<Picture source={R.Images.bg_point_view} style={StyleSheet.absoluteFill} />}
    >
      <AppText
        style={[styles.question, { fontFamily: Fonts.bold }]}
        text={R.I18n.t('member_card_subscription_category_title')}
      />
      <ScrollView contentContainerStyle={styles.categories}>
        {categories.map((category, index) => (
          <PressArea
            key={category.id}
            testID={R.getString(R.IDs.memberCardCategoryItem, index)}
            style={styles.category}
            onPress={() =>
              navigation.navigate('MemberCardList', {
                selectedCategory: category,
                title: R.I18n.t('member_card_home_list_title'),
                detailTitle: R.I18n.t('member_card_home_detail_title'),
              })
            }
          >
            <AppText
              numberOfLines={1}
              style={[styles.name, { color: Colors.homeSubscriptionButtonTitle, fontFamily: Fonts.bold }]}
              text={category.name}
            />
            <AppText
              numberOfLines={1}
              style={[styles.description, { color: Colors.homeSubscriptionButtonSubtitle, fontFamily: Fonts.bold }]}
              text={category.description}
            />
          </PressArea>
        ))}
        {categories.length === 0 && <CardFetch />}
      </ScrollView>
    </Page>
  );
}

/** All cards on sale by category, or only those of the chosen category. */
export function MemberCardListView({ navigation, route: { params }, screenProps }: CatalogueProps<'MemberCardList'>) {
  const categories = useAppSelector(({ subscription }) => subscription.listCategory);
  const products = useAppSelector(({ subscription }) => subscription.listProduct);
  // A category given to the whole stack wins over one chosen on the category page.
  const selected = screenProps.selectedCategory ?? params?.selectedCategory;
  // Only the first category of a product counts here, so each product stands in at most one
  // section. One with the categories A and B is listed under A, and is absent when B is the
  // selected category. A product without categories appears in no section.
  const sections = (selected ? [selected] : categories).map((category) => ({
    ...category,
    data: products.filter((product) => product.categories?.[0]?.id === category.id),
  }));

  const { Template, Values, Actions } = T.SubscriptionList;
  // The template takes no properties, so its values are written during the render, before
  // Layout.Background and Layout.ContentView are called below. Writing them later would let it
  // draw with those of an earlier render.
  Object.assign(Values, { state: {}, props: { route: { params }, screenProps } });
  // The handler is replaced on each render, so it uses the current navigation and parameters. The
  // section travels along because the detail page hands it to its own template.
  Actions.onProductPress = (item, section) =>
    navigation.navigate('MemberCardDetail', { item, section, title: params?.detailTitle ?? '' });
  // The check looks at all products, not at the sections. A chosen category without cards
  // therefore still goes to the template, as a section with empty data.
  return (
    <Page
      title={cardTitle(params, screenProps)}
      topBar={barOf(params?.barStyle ?? screenProps.barStyle)}
      backgroundColor={R.Colors.memberCardBackground}
      ground={Template.Layout?.Background?.()}
    >
      {products.length > 0 ? Template.Layout?.ContentView?.(sections) : <CardFetch />}
    </Page>
  );
}

/**
 * The alpha CC is 204 of 255, so a category button is 80% opaque and the background picture shows
 * through a little.
 */
const styles = StyleSheet.create({
  question: { fontSize: 16, marginHorizontal: 16, marginVertical: 24, textAlign: 'center' },
  categories: { gap: 8, paddingBottom: 32, paddingHorizontal: 16 },
  category: { backgroundColor: '#FFFFFFCC', height: 64, justifyContent: 'center', paddingHorizontal: 16 },
  name: { fontSize: 16 },
  description: { fontSize: 10 },
});
