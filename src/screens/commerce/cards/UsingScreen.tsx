/*
 * Lets the member use a card, at a store of their choice or with one button for all stores, and
 * then shows the running use. A press books the use through `useCardBooking`, with the server's
 * time as its beginning. The page reads the card from the store, so once a use of it is recorded
 * there, `useRunningUse` yields a value and `UsingPopup` opens. When the popup closes, the page
 * goes back, provided it is still in front.
 */
import { useIsFocused } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { fetchAcceptingStores } from '#/action/subscriptions/subscriptionActions';
import type { SubscriptionUsage } from '#/core/api/types/shopping';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { serverNow } from '#/core/serverClock';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import { beginOfUse, lengthOfUse, secondsOfUseLeft, usageOf, withUse } from '#/store/selectors/cardUses';
import { listStoreEnableSelector } from '#/store/selectors/storeSelectors';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';

import { barOf } from './barOf';
import { useCardBooking } from './useCardBooking';
import { type ShownUse, UsingPopup } from './UsingPopup';

/** Tells which use of the period this will be, such as the third. */
function UseCount({ usage = {} }: { usage?: SubscriptionUsage }) {
  // `uses` counts the uses already made in the period, so the coming one is `uses + 1`: after 2
  // uses the text says 3.
  const { transactionCountOnDuration: uses, remainingUsesOnDuration: left } = usage;
  const { Colors, Fonts, Layout } = R;
  const isLarge = Layout.customCountUseInDayText;
  // The plain style also needs the number of remaining uses to be known, although it does not
  // print it. The large style needs only the count.
  if (!R.Constants.enableSubscriptionQuantity || uses === undefined || (!isLarge && left === undefined)) return null;
  const text = [styles.count, { color: Colors.memberCardUseCount, fontFamily: Fonts.memberCommingText }];
  if (!isLarge) return <AppText style={text} text={R.I18n.t('member_use_count', { value: uses + 1 })} />;
  // The large style puts the number into the translated sentence as an element of its own, so that
  // it can have another size than the words around it.
  const number = [styles.number, { color: Colors.memberCardUseCount, fontFamily: Fonts.memberCommingNumber }];
  return (
    <I18nText
      text="member_use_count"
      textStyle={text}
      opts={{ value: () => <AppText style={number} text={String(uses + 1)} /> }}
    />
  );
}

/** The stores that get a button. The query fetches which stores accept member cards. */
function useStoresWithButton(onlyAccepting: boolean) {
  const dispatch = useAppDispatch();
  // Runs only if the caller wants the accepting stores. Otherwise the list comes from the stores
  // that the app already has, and nothing is fetched here.
  const query = useMemberQuery({
    queryKey: ['cardStores'],
    queryFn: () => dispatch(fetchAcceptingStores()),
    enabled: onlyAccepting,
  });
  // The fetch result is not read here. The stores come from the Redux state in both cases, so the
  // list follows any later change there.
  const stores = useAppSelector((state) => (onlyAccepting ? listStoreEnableSelector(state) : state.store.stores));
  return { stores, query };
}

/** The use that the member can show at the till now, whether the platform has answered it or only lists it. */
function useRunningUse(card: SubscriptionRecord, productId: string): ShownUse | undefined {
  const isFocused = useIsFocused();
  const length = useAppSelector(lengthOfUse);
  const begin = beginOfUse(card, productId);
  // The seconds are worked out again only when a dependency changes, such as on return to the
  // page, and not each second; the popup does the counting. Without focus the result is undefined,
  // which hides the popup while another page is in front. The memo also keeps the object the same
  // between renders.
  return useMemo(() => {
    const seconds = secondsOfUseLeft(begin, length);
    return isFocused && seconds > 0 ? { cardId: card.id, productId, seconds } : undefined;
  }, [begin, card.id, isFocused, length, productId]);
}

/** The last page before a card is used. A press here cannot be undone. While a use runs, only its countdown shows. */
export function MemberCardUsingScreen({ navigation, route }: StackScreenProps<Routes, 'MemberCardUsingScreen'>) {
  const { subscription: opened, productId = '', isCheckSubscriptionStoreStatus = false, barStyle } = route.params;
  // The record in the store is preferred, because the route keeps the card as it was when the page
  // opened and would not show a use booked since. The route's record serves if the store does not
  // have the card.
  const card =
    useAppSelector(({ subscription }) => subscription.listSubscription.find(({ id }) => id === opened.id)) ?? opened;
  const runningUse = useRunningUse(card, productId);
  const length = useAppSelector(lengthOfUse);
  const { stores, query } = useStoresWithButton(isCheckSubscriptionStoreStatus);
  const bookUse = useCardBooking();
  /** Id of the store whose button was pressed. Empty if one button serves all stores. */
  const [usedAt, setUsedAt] = useState<string>();

  const leave = () => {
    // The countdown may end after the member has gone to another page.
    if (navigation.isFocused()) navigation.goBack();
  };
  // Marks the pressed store, books a copy of the card that contains the new use, and frees the
  // buttons once the booking has settled. The beginning comes from `serverNow`, so it does not
  // rest on the device's clock alone.
  const use = async (storeId = '') => {
    setUsedAt(storeId);
    await bookUse(withUse(card, productId, serverNow()), productId, storeId || undefined);
    setUsedAt(undefined);
  };

  const { Colors, Layout } = R;
  // Shared by the single button and the buttons of the stores, so that both kinds look and wait
  // alike.
  const common = {
    isFinal: true,
    usingIndicator: true,
    waitingComplete: true,
    testID: R.IDs.memberUseSubscribleButton,
    titleColor: Colors.memberCardButtonText,
    backgroundColor: Colors.memberCardActiveButton,
  };
  // Serves as the title of the single button, but as the subtitle below a store's name. While a
  // booking for store A runs, `disabled` holds for store B and not for A, which keeps the member
  // from booking at two stores. `finally(done)` tells the button that the work has ended, after a
  // failure too.
  const title = R.I18n.t('member_use_path_button');
  // A single button serves all stores, so it does not wait for their list.
  const buttons = Layout.multipleStoreUsingSubscription ? (
    <FetchedPlace query={query}>
      <View style={styles.buttons}>
        {stores.map(({ id, namePublic }) => (
          <ColoredButton
            {...common}
            key={id}
            alignTitleVertical
            title={namePublic}
            subTitle={title}
            titleStyle={styles.storeText}
            subTitleStyle={styles.storeText}
            disabled={usedAt !== undefined && usedAt !== id}
            style={styles.storeButton}
            onClicked={(done) => void use(id).finally(done)}
          />
        ))}
      </View>
    </FetchedPlace>
  ) : (
    <ColoredButton {...common} title={title} onClicked={(done) => void use().finally(done)} />
  );
  // The length of a use is in seconds and the text wants whole minutes, rounded down: 300 gives 5,
  // and so does 330. The popup is always mounted and gets `runningUse`, which decides whether it
  // shows.
  return (
    <Page
      title={R.I18n.t('member_use_title')}
      topBar={barOf(barStyle)}
      scrolls="page"
      scrollProps={{
        bounces: false,
        contentContainerStyle: [styles.content, !Layout.multipleStoreUsingSubscription && styles.centred],
      }}
    >
      <UseCount usage={usageOf(card, productId)} />
      <AppText
        style={[styles.description, { color: Colors.memberCardUseDescription }]}
        text={R.I18n.t('memberCardUseDescription', { time: Math.floor(length / 60) })}
      />
      {buttons}
      <UsingPopup use={runningUse} onClose={leave} />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 24, padding: 32 },
  centred: { justifyContent: 'center' },
  count: { fontSize: 24 },
  number: { fontSize: 64 },
  description: { fontSize: 16, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', gap: 16 },
  storeButton: { flexShrink: 0, height: 52 },
  storeText: { fontSize: 12 },
});
