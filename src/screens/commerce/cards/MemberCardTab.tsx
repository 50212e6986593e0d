/*
 * Connects the card tab to the edition's template: each render writes the card state, the pressed
 * state and the actions into the shared T.SubscriptionMain object, and the template then draws
 * from it. Pressing a card marks it as busy and navigates, and the mark is cleared once the tab
 * has focus again and no fetch is running. A card whose use is still running opens the popup,
 * where the edition has one, instead of the page for using it. The whole area sits behind the
 * login gate.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAvatar } from '#/action/useAvatar';
import { CheckLoginWrapper, type GatedScreenProps } from '#/app/gate/CheckLoginWrapper';
import { type TabProps } from '#/app/gate/shell';
import { useMemberEffect } from '#/app/gate/useMemberEffect';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { beginOfUse, lengthOfUse, secondsOfUseLeft } from '#/store/selectors/cardUses';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { T } from '#/template/registry';
import { nothingPressed, type SubscriptionMainActions, type SubscriptionMainState } from '#/template/SubscriptionMain';
import { FetchedPlace, useFailure } from '#/uikit/lists/FetchedList';

import { hasCardsSelector } from './brands';
import { useCardFetch } from './cardFetch';
import { useCardBooking } from './useCardBooking';
import { type ShownUse, UsingPopup } from './UsingPopup';

type AreaProps = Pick<TabProps, 'rootNavigation' | 'barStyle'> & GatedScreenProps;

/** The member's cards, and those on sale. The edition's layout draws them. This component handles the presses. */
function MemberCardArea({ rootNavigation, barStyle }: AreaProps) {
  const [state, setState] = useState(nothingPressed);
  const [shownUse, setShownUse] = useState<ShownUse>();
  const isOnline = useConnectionCheck();
  const bookUse = useCardBooking();
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const subscription = useAppSelector((app) => app.subscription);
  const hasCards = useAppSelector(hasCardsSelector);
  const length = useAppSelector(lengthOfUse);
  useAvatar();

  // Merges into the latest state, so changes made in quick succession do not undo each other. The
  // empty dependency list keeps its identity stable, so the effects that list it do not run again
  // on every render.
  const change = useCallback(
    (news: Partial<SubscriptionMainState>) => setState((before) => ({ ...before, ...news })),
    [],
  );
  useMemberEffect(() => change({ isUsed: false }), [change]);

  const query = useCardFetch();
  const { isFetching } = query;
  // An open toast stays: it may say how a booking went.
  useFailure(query, (reason) => Toast.show({ message: R.I18n.t(reason) }));
  const isFocused = useIsFocused();
  useEffect(() => {
    // The pressed card stays busy until the member is back and the cards are up to date.
    if (isFocused && !isFetching) change({ loading: false, selectedCategoryId: '', selectedProductId: '' });
  }, [change, isFocused, isFetching]);

  // A link may lead to another page while the popup is open.
  useFocusEffect(useCallback(() => () => setShownUse(undefined), []));

  const hasPopup = R.Enums.SUBSCRIPTION_TAB_POSITION !== R.Constants.UNDEFINED_TAB_POSITION;
  const left = (card: SubscriptionRecord, productId: string) => secondsOfUseLeft(beginOfUse(card, productId), length);
  // Returns whether a use is still running, even in editions without the popup. With 90 seconds
  // left it returns true and opens the popup if there is one. With 0 left it returns false, and
  // the caller goes on to the page for a new use.
  const show = (card: SubscriptionRecord, productId: string): boolean => {
    const seconds = left(card, productId);
    if (seconds > 0 && hasPopup) setShownUse({ cardId: card.id, productId, seconds });
    return seconds > 0;
  };
  const open = { barStyle };

  const actions: SubscriptionMainActions = {
    useSubscriptionOnClicked:
      (card, category, productId = '', isCheckSubscriptionStoreStatus) =>
      () => {
        // The running use is checked first, so its popup opens without a connection. Only a new
        // use needs one.
        if (show(card, productId) || !isOnline()) return;
        // Without a category from the template, the first one in the list is marked as busy. If
        // the list is empty, nothing is marked, but the page still opens.
        const pressed = category ?? subscription.listCategory[0];
        if (pressed) change({ loading: true, selectedCategoryId: pressed.id });
        rootNavigation.navigate('MemberCardUsingScreen', {
          ...open,
          subscription: card,
          productId,
          isCheckSubscriptionStoreStatus,
        });
      },
    categoryOnPress(category) {
      change({ loading: true, selectedCategoryId: category.id });
      rootNavigation.navigate('MemberCardScreen', { ...open, selectedCategory: category });
    },
    productOnPress(product) {
      // While another press is still busy, a product press is ignored, so a second page is not
      // opened on top of the first.
      if (state.loading) return;
      change({ loading: true, selectedProductId: product.id });
      rootNavigation.navigate('MemberCardScreen', { ...open, item: product, title: product.title });
    },
    avatarOnPress: () => rootNavigation.navigate('MemberCardCameraScreen'),
    // Exactly one of the two callbacks runs, and only after the booking has been answered. A
    // failed booking resolves to undefined instead of throwing for an empty result.
    async useSubscription(card, onSuccess, onFail, storeId, productId) {
      const booked = await bookUse(card, productId, storeId);
      if (!booked) {
        onFail?.();
        return undefined;
      }
      onSuccess?.();
      // In editions with a single subscription, one flag is enough to show the use. It is set only
      // after the booking succeeded.
      if (R.Layout.singleSubscription) change({ isUsed: true });
      return booked;
    },
    showUsingPopup: (card, productId) => void show(card, productId),
    checkRemainSecond: (begin) => secondsOfUseLeft(begin, length),
    onFinishCountDown: () => change({ loading: false }),
    async fetchData() {
      // This also replaces a fetch that is still running: its answer may be from before the use.
      if (isOnline()) await query.refetch();
    },
    // An id is added only once. If it is already there, the same state object is returned, so
    // React can skip the update.
    startProduct: ({ id }) =>
      setState((before) =>
        before.usedProductIds.includes(id) ? before : { ...before, usedProductIds: [...before.usedProductIds, id] },
      ),
    endProduct: ({ id }) =>
      setState((before) => ({ ...before, usedProductIds: before.usedProductIds.filter((used) => used !== id) })),
  };

  const { Template, Values } = T.SubscriptionMain;
  // The card is looked up by id on each render, so the template gets the record as it is in the
  // store now. It is undefined when the popup is closed or the card has left the list.
  const shownCard = shownUse && subscription.listSubscription.find(({ id }) => id === shownUse.cardId);
  Values.props = {
    user: { isLoggedIn },
    subscription,
    selectedSubscription: shownCard && { ...shownCard, productId: shownUse.productId },
  };
  Values.state = state;
  // Assigned on every render, because the handlers close over this render's state and cards. This
  // has to happen before ContentView is called in the next statement.
  Object.assign(T.SubscriptionMain.Actions, actions);
  // ContentView is called here even if FetchedPlace ends up showing something else in its place.
  // Members who are not logged in get an empty fragment.
  const content = <>{isLoggedIn && Template.Layout?.ContentView?.()}</>;
  // Cards that are already in the store are shown at once, whatever the fetch does. Only without
  // them does the state of the fetch decide what appears.
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.background }]}>
      {Template.Layout?.Background?.()}
      {hasCards ? content : <FetchedPlace query={query}>{content}</FetchedPlace>}
      {hasPopup && <UsingPopup use={shownUse} onClose={() => setShownUse(undefined)} />}
    </View>
  );
}

const GatedArea = CheckLoginWrapper(MemberCardArea, {
  message: 'requireLoginMemerCardText',
  icon: ['ic_member_card_origin', 'ic_member_card'],
});

/**
 * Passes on just the two properties that the area needs from those of the tab.
 */
export function MemberCardTab({ screenProps: { rootNavigation, barStyle } }: { screenProps: TabProps }) {
  return <GatedArea rootNavigation={rootNavigation} barStyle={barStyle} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
