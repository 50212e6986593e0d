/*
 * Shows one card through the edition's detail template and connects its buttons to usePurchase.
 * The card comes from the route or from the surrounding sale and is passed through newestOf with
 * the catalogue. The result is written into the shared T.SubscriptionDetail object before the
 * template draws. While a purchase is being checked, BusyLayer covers the app.
 */
import type { RouteProp } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { ProductRecord } from '#/store/slices/subscription';
import { T } from '#/template/registry';
import { Page } from '#/uikit/page/Page';

import { BusyLayer } from '../BusyLayer';
import type { MemberCardParameters } from '../routes';
import { barOf } from './barOf';
import { newestOf, productsSelector } from './brands';
import { cardTitle } from './cardTitle';
import type { CardNavigation, CardSale } from './sale';
import { usePurchase } from './usePurchase';

interface DetailProps {
  navigation: CardNavigation;
  route: RouteProp<Routes, 'MemberCardDetail' | 'ProductDetail' | 'SubscriptionDetail'>;
  screenProps?: CardSale & { titleOf?: (parameters?: MemberCardParameters) => string };
}

/**
 * With product colors enabled, the product's own color wins and memberCardDefault fills in for a
 * missing one. Otherwise the product is ignored, and even a red card gets memberCardDetailText.
 */
function colorOf(product: ProductRecord | undefined): string {
  const { memberCardDefault, memberCardDetailText } = R.Colors;
  return R.Layout.memberCardEnableProductColor ? (product?.color ?? memberCardDefault) : memberCardDetailText;
}

/** A member card with all that it offers. Members buy it here, or use it if they hold it. */
export function MemberCardDetailView({ navigation, route, screenProps: around = {} }: DetailProps) {
  const { params } = route;
  // Fields from the route's own screenProps override those of the surrounding stack, because they
  // are spread last.
  const sale = { ...around, ...(params as { screenProps?: CardSale } | undefined)?.screenProps };
  const catalogue = useAppSelector(productsSelector);
  const given = params?.item ?? sale.item;
  const data = given && newestOf(catalogue, given);
  // Computed once, when the page mounts. A later update of the catalogue changes data but not this
  // color.
  const [color] = useState(() => colorOf(data));
  const { buy, use, isChecking } = usePurchase(data, navigation, sale);

  const { Template, Values, Actions } = T.SubscriptionDetail;
  // Values and actions must be set before Background and ContentView are called, since both are
  // called without arguments.
  Values.props = { data, route: { params: { section: params?.section } }, screenProps: { mode: sale.mode } };
  Values.state = { color };
  Actions.confirmAction = buy;
  Actions.useAction = use;
  const { Background, ContentView } = Template.Layout ?? {};
  return (
    <Page
      title={around.titleOf?.(params) ?? cardTitle(params, sale)}
      topBar={barOf(params?.barStyle ?? sale.barStyle)}
      ground={Background?.() ?? <Picture source={R.Images.bg_pack_view} style={StyleSheet.absoluteFill} />}
    >
      {ContentView?.()}
      <BusyLayer visible={isChecking} label={R.I18n.t('purchase_agreement')} />
    </Page>
  );
}
