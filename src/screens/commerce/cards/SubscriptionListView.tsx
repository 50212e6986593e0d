/*
 * Lists the cards that the member holds and leads from each to the scanner, directly or through
 * its detail page. The rows are joined from the cards, the catalogue and the used products. Two
 * navigations are at work: `navigation` moves within the card flow, while `rootNavigation` opens
 * the scanner outside it. Both ways to a scan share the `scan` function, so they also share its
 * handling of success and failure.
 */
import { StackActions } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { ScrollView, StyleSheet, View } from 'react-native';

import { apiError } from '#/action/actionUtils';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useUsedProducts } from '#/core/hooks/useUsedProducts';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { Page } from '#/uikit/page/Page';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import { AppText } from '#/uikit/text/AppText';

import { returningCamera } from '../facePhoto/returningCamera';
import { categoriesHasProductSelector, productsSelector } from './brands';
import { CardFetch } from './cardFetch';
import { type HeldCard, heldCards } from './heldCards';
import { SubscriptionCard, SubscriptionPurchasedCard } from './PlanCards';
import type { CardSale } from './sale';

/** The cards that the member holds. They are used by scanning the store's code. */
export function SubscriptionListView({
  navigation,
  screenProps,
}: StackScreenProps<Routes, 'SubscriptionMain'> & { screenProps: CardSale }) {
  const { rootNavigation } = screenProps;
  const products = useAppSelector(productsSelector);
  const cards = useAppSelector(({ subscription }) => subscription.listSubscription);
  // The selector returns a boolean, so a change of the catalogue redraws the page through this
  // line only if the answer flips.
  const hasOneBrand = useAppSelector((state) => categoriesHasProductSelector(state).length === 1);
  const rows = heldCards(cards, products, useUsedProducts());

  // Opens the scanner on the outer stack with the pressed card. The scanner reports back through
  // the two callbacks, which also do the navigation afterwards.
  const scan = (card: SubscriptionRecord) =>
    rootNavigation?.navigate('ScanQR', {
      mode: 'USE_PRODUCT',
      navTitle: R.I18n.t('subscription_nav_title'),
      subscription: card,
      selfBack: true,
      completionSuccess() {
        // The order follows the nesting. The outer stack first drops the scanner and returns to
        // the flow, then the inner stack returns to the list, because the scan may have been
        // started from `SubscriptionDetail`.
        rootNavigation.dispatch(StackActions.popTo('SubscriptionFlow'));
        navigation.popTo('SubscriptionMain');
      },
      completionFailed(message) {
        // A message without a text of its own shows no error, but the member is still taken back.
        const text = ErrorMessageFactory.get(message);
        if (text) apiError(text);
        NavigationService.goBack();
      },
    });

  // The detail page receives the scan as a callback bound to this row's card, so it needs no
  // knowledge of the card record or of the outer stack. The title stays undefined for a product
  // without categories.
  const openDetail = ({ card, product }: HeldCard) =>
    navigation.navigate('SubscriptionDetail', {
      title: product.categories?.[0]?.name,
      item: product,
      screenProps: { mode: 'use', onUseSubscription: () => scan(card) },
    });

  const { Dimens, Colors } = R;
  // `CardFetch` is mounted only while there are no rows. The test is on the joined rows and not on
  // the cards in the store, so it also covers cards from which `heldCards` makes no row.
  return (
    <Page title={R.I18n.t('subscription_nav_title')} backgroundColor={Colors.lighter_silver}>
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={{ padding: Dimens.MARGIN_LARGE }}>
        <AvatarView
          height={120}
          width={Dimens.MAX_WIDTH - 2 * Dimens.MARGIN_LARGE}
          avatarOnPress={() => navigation.navigate('MemberCardCameraScreen', returningCamera())}
        />
        <AppText
          style={[styles.usage, { color: Colors.subscriptionUsageTitle, fontFamily: R.Fonts.bold }]}
          text={R.I18n.t('subscription_usage_title')}
        />
        <View style={styles.rows}>
          {rows.map((row) => (
            <SubscriptionPurchasedCard
              key={row.product.id}
              {...row}
              onPress={() => openDetail(row)}
              onSubscriptionPress={() => scan(row.card)}
            />
          ))}
          {rows.length === 0 && <CardFetch />}
        </View>
        <SubscriptionCard
          title={R.I18n.t('subscription_card_title')}
          subtitle={R.I18n.t('subscription_card_subtitle')}
          onPress={() => navigation.navigate(hasOneBrand ? 'ProductList' : 'SelectBrand')}
        />
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  usage: { fontSize: 14, letterSpacing: 0.21, marginVertical: 16, textAlign: 'center' },
  rows: { gap: 11, marginBottom: 32 },
});
