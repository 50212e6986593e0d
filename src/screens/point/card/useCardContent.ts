/*
 * Gathers what the point card shows from the store, the account binding and measured heights, and
 * packs it into one card object for the context. Each part of the store has its own selector, so a
 * change elsewhere causes no redraw through them. The account is picked from the binding first,
 * because the online shop is looked up by its retailer. Heights flow back through two setters, one
 * inside the card and one returned beside it.
 */
import { useState } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useUsedProducts } from '#/core/hooks/useUsedProducts';
import { R } from '#/resource/registry';
import { currentIndexOf } from '#/store/selectors/accountBinding';
import type { RootState } from '#/store/slices/slices';
import type { PointCardState, PointValues } from '#/template/pointBlocks';
import { T } from '#/template/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';
import { useCurrencies } from '#/uikit/points/currencies';
import { useAccountBinding, usePointAccounts } from '#/uikit/points/PointAccounts';

import type { Card, OnlineShop } from './cardContext';
import { sloganHeight } from './cardTexts';

/** Height of the slogan until it has been measured. */
const SLOGAN = 15;

/**
 * One shared object for every open shop. isSameShop compares open shops by identity, so a new
 * object each time would redraw the card after every change of the store.
 */
const openShop: OnlineShop = { isOpen: true };

/** The retailer's online shop. If it is closed, the retailer may have content to show instead. */
function onlineShopOf({ user, cms }: RootState, retailerId: string | undefined): OnlineShop | undefined {
  // Undefined means that there is no shop to show: the edition does not ask for the status, or no
  // account is chosen. The same happens below if the shop is closed and no content is found.
  if (!R.Constants.enableCallingOnlineShoppingAPI || retailerId === undefined) return undefined;
  if (user.retailerOnlineShoppingStatus[retailerId]) return openShop;
  const content = T.Point.Template.ShowDefaultOnlineShopButton
    ? cms.data.find(
        (item) => item.retailerId === retailerId && item.sectionKey === 'EXTERNAL_URLS' && item.title === 'ONLINE_SHOP',
      )
    : undefined;
  return content && { isOpen: false, content };
}

/**
 * A closed shop is a new object on each run of the selector, so its content is compared instead.
 */
const isSameShop = (one: OnlineShop | undefined, other: OnlineShop | undefined): boolean =>
  one === other || (one?.isOpen === false && other?.isOpen === false && one.content === other.content);

type Surroundings = Pick<PointValues['props'], 'navigation' | 'screenProps'>;

/** Everything that the card shows. The card needs no redraw for any other change of the state. */
export function useCardContent(surroundings: Surroundings, refreshing: boolean) {
  const accounts = usePointAccounts();
  const binding = useAccountBinding();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const memberAccounts = useAppSelector(({ user }) => user.accounts);
  const customerData = useAppSelector(({ user }) => user.customerData);
  const person = useAppSelector(({ user }) => user.person);
  const retailers = useAppSelector(({ store }) => store.retailers);
  const subscriptions = useAppSelector(({ subscription }) => subscription.listSubscription);
  const products = useAppSelector(({ subscription }) => subscription.listProduct);
  const [contentHeight, setContentHeight] = useState<number>(R.Dimens.ContentHeight);
  const [measuredSlogan, setSlogan] = useState(SLOGAN);
  const usedProductIds = useUsedProducts();
  const currencies = useCurrencies();

  // A negative index, when no account matches, becomes 0, the first account. With an empty list,
  // account is undefined, and the code below has to allow for that.
  const currentAccountIndex = Math.max(0, currentIndexOf(binding));
  const account = binding.data[currentAccountIndex];
  const onlineShop = useAppSelector((state) => onlineShopOf(state, account?.retailer.id), isSameShop);

  // Order matters. The account may replace the default tierColor, while the fields after it
  // replace any of the same name in the account.
  const state: PointCardState = {
    tierColor: R.Colors.progressBottomDefault,
    ...account,
    data: binding.data,
    currentAccountId: binding.currentAccountId,
    currentAccountIndex,
    contentHeight: contentHeight - floatingPinRoom(),
    sloganHeight: sloganHeight(measuredSlogan),
    usedProductIds,
    refreshing,
  };
  // An empty customerData hides the register button, but one that is undefined does not, as it may
  // simply not be loaded.
  const card: Card = {
    state,
    props: { ...surroundings, user: { isLoggedIn, accounts: memberAccounts, customerData, person }, retailers },
    // True if the member has no registration form left to fill in.
    valNotDrawRegisterButton: Boolean(account?.isDataRegistered) || customerData?.length === 0,
    currencies,
    subscriptions,
    products,
    onlineShop,
    selectAccount: accounts.select,
    onSloganHeight: setSlogan,
  };
  return { card, setContentHeight };
}
