/*
 * Hosts the catalogue pages in a stack of their own and gives them one shared sale, built from the
 * parameters of the outer route.
 */
import type { StackScreenProps } from '@react-navigation/stack';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import type { CardSale } from './sale';

/**
 * The isOffered entries are functions, so the layout flags are read when the stack asks, not when
 * this module loads.
 */
const pages: Screens<CardSale> = {
  MemberCardCategory: { passes: all, isOffered: () => R.Layout.showMemberCardSubscriptionCategory },
  MemberCardList: { passes: all, isOffered: () => R.Layout.showMemberCardList },
  MemberCardDetail: { passes: all },
  PolicyView: {},
  WebPage: {},
};

/** The catalogue of member cards, and the pages on which members buy one. */
export function MemberCardContainer({
  navigation,
  route,
}: StackScreenProps<Routes, 'MemberCardScreen' | 'MemberCard'>) {
  // The route may be opened without parameters. Each field of the sale is then undefined, and the
  // pages fall back to their own parameters or to the store.
  const { barStyle, item, title, selectedCategory, onPurchasedSuccess } = route.params ?? {};
  const sale = {
    rootNavigation: navigation,
    barStyle,
    item,
    title,
    selectedCategory,
    onPurchasedSuccess,
  };
  return <ScreenStack screens={pages} screenProps={sale} />;
}
