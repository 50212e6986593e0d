/*
 * Runs the purchase of member cards as a stack of pages nested in the app's own navigation.
 * `SubscriptionFlow` starts the fetch and waits until the store has products or cards, or until
 * the fetch succeeds. Only then does it pick the first page from the store and draw the stack;
 * before that, a plain page shows how the fetch stands. The stack gets one shared `sale` object,
 * and the `passes` entries of `pages` derive from it what a page receives.
 */
import { CommonActions } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo, useState } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useAppStore } from '#/core/hooks/useAppStore';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { RouteName, Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
import { FetchedPlace, useFailureNotice } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';

import { closeCamera } from '../facePhoto/returningCamera';
import type { SubscriptionFlowParameters } from '../routes';
import { categoriesHasProductSelector, hasCardsSelector } from './brands';
import { useCardFetch } from './cardFetch';
import { brandTitle } from './cardTitle';
import type { CardSale } from './sale';

const pages: Screens<CardSale> = {
  SelectBrand: {},
  ProductList: {},
  ProductDetail: {
    // The two fields come after the spread, so they win over fields of the same name in the sale.
    passes: (sale) => ({ ...sale, titleOf: brandTitle, disargeeHandler: NavigationService.goBack }),
  },
  PolicyView: {},
  WebPage: {},
  SubscriptionMain: { passes: all },
  SubscriptionDetail: { passes: () => ({ titleOf: brandTitle }) },
  MemberCardCameraScreen: {},
};

function firstPage(state: ReturnType<AppStore['getState']>, { product }: SubscriptionFlowParameters): RouteName {
  if (state.subscription.listSubscription.length) return 'SubscriptionMain';
  // A held card has already decided by now. The product from the route counts only with exactly
  // one brand on sale: with two brands, or none, the flow opens `SelectBrand` even if a product
  // was given.
  if (categoriesHasProductSelector(state).length !== 1) return 'SelectBrand';
  return product ? 'ProductDetail' : 'ProductList';
}

/** Shows the member's cards as the only page of the flow, so that "back" leaves the flow. */
function showHeldCards(navigation: Parameters<NonNullable<CardSale['onBeforePurchasedSuccess']>>[0]['navigation']) {
  navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'SubscriptionMain' }] }));
}

/** Leads from the brands to their cards and to the purchase. Members who hold a card see their own cards first. */
export function SubscriptionFlow({ navigation, route: { params = {} } }: StackScreenProps<Routes, 'SubscriptionFlow'>) {
  const { getState } = useAppStore();
  const query = useCardFetch();
  const hasCards = useAppSelector(hasCardsSelector);
  useFailureNotice(query, hasCards);
  const { refetch, isSuccess } = query;
  /** Chosen once, as soon as the app knows whether the member holds a card. */
  const [first, setFirst] = useState<RouteName>();
  // Setting state while rendering makes React render again at once. The `!first` guard ends that
  // loop and also keeps the page fixed when a later fetch changes the store.
  if (!first && (hasCards || isSuccess)) setFirst(firstPage(getState(), params));

  const { product } = params;
  const sale = useMemo(
    (): CardSale => ({
      rootNavigation: navigation,
      item: product,
      paymentTitle: R.I18n.t('purchase_agreement'),
      // `SubscriptionMain` is a page of the nested stack, so the reset needs the navigation that
      // the purchase hands over. The flow's own `navigation` belongs to the outer stack.
      onBeforePurchasedSuccess: (purchase) => showHeldCards(purchase.navigation),
      onPurchasedSuccess: () => void refetch(),
      leftButtonHandler: NavigationService.goBack,
      onCompleteUploadCamera: closeCamera,
    }),
    [refetch, navigation, product],
  );
  if (first) return <ScreenStack screens={pages} screenProps={sale} initialRouteName={first} />;
  return (
    <Page title={R.I18n.t('subscription_nav_title')}>
      <FetchedPlace query={query} />
    </Page>
  );
}
