import { StackActions } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { apiError } from '#/action/actionUtils';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { subscriptionState } from '#/core/events/subscriptionState';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { formatDate } from '#/core/utils/dates';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Page } from '#/uikit/page/Page';
import { useInsets } from '#/uikit/page/useInsets';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import { AppText } from '#/uikit/text/AppText';

import { returningCamera } from '../facePhoto/returningCamera';
import { categoriesHasProductSelector, productsSelector } from './brands';
import { type HeldCard, heldCards } from './heldCards';
import type { CardSale } from './sale';

function useUsedProducts(): readonly string[] {
  const [used, setUsed] = useState(subscriptionState.getProductUsed);
  useEffect(() => subscriptionState.addEventListener('productUsed', setUsed), []);
  return used;
}

interface PurchasedCardProps extends Pick<HeldCard, 'card' | 'isUsed' | 'isDisabled'> {
  onPress: () => void;
  onSubscriptionPress: () => void;
}

function SubscriptionPurchasedCard({ card, isUsed, isDisabled, onPress, onSubscriptionPress }: PurchasedCardProps) {
  const { Colors } = R;
  const categoryId = card.product?.categories?.[0]?.id;
  const icon = useAppSelector(
    ({ subscription }) => subscription.listCategory.find(({ id }) => id === categoryId)?.mediaURL,
  );
  const dates = `${formatDate(card.validFrom) ?? ''} ～${formatDate(card.validTo) ?? ''}`;
  return (
    <View style={[styles.card, styles.shadow, styles.held, { borderColor: Colors.primary }]}>
      <PressArea disabled={isDisabled} onPress={onPress} style={styles.face}>
        <View style={styles.head}>
          {icon ? <Picture source={icon} style={styles.icon} /> : null}
          <AppText numberOfLines={1} style={styles.title} text={card.product?.title} />
        </View>
        <AppText style={[styles.dates, { color: Colors.memberCardValidDate }]} text={dates} />
      </PressArea>
      <ColoredButton
        testID={R.IDs.useSubscriptionCardButton}
        title={R.I18n.t(isUsed ? 'member_using_path_button' : 'member_use_path_button')}
        titleColor={Colors.white}
        backgroundColor={isDisabled ? Colors.grey : Colors.primary}
        disabled={isDisabled}
        hitSlop={6}
        style={styles.button}
        onClicked={onSubscriptionPress}
      />
    </View>
  );
}

function SubscriptionCard({ title, subtitle, onPress }: { title: string; subtitle?: string; onPress: () => void }) {
  return (
    <PressArea
      testID={R.IDs.subscriptionButton}
      onPress={onPress}
      style={[styles.card, styles.shadow, { backgroundColor: R.Colors.subscriptionCardUnpurchasedBackground }]}
    >
      <AppText numberOfLines={1} style={styles.title} text={title} />
      {subtitle ? <AppText style={styles.subtitle} text={subtitle} /> : null}
    </PressArea>
  );
}

/** The cards that the member holds. They are used by scanning the store's code. */
export function SubscriptionListView({
  navigation,
  screenProps,
}: StackScreenProps<Routes, 'SubscriptionMain'> & { screenProps: CardSale }) {
  const { rootNavigation } = screenProps;
  const products = useAppSelector(productsSelector);
  const cards = useAppSelector(({ subscription }) => subscription.listSubscription);
  const hasOneBrand = useAppSelector((state) => categoriesHasProductSelector(state).length === 1);
  const rows = heldCards(cards, products, useUsedProducts());
  const { bottom } = useInsets();

  const scan = (card: SubscriptionRecord) =>
    rootNavigation?.navigate('ScanQR', {
      mode: 'USE_PRODUCT',
      navTitle: R.I18n.t('subscription_nav_title'),
      subscription: card,
      selfBack: true,
      completionSuccess() {
        if (card.product) subscriptionState.trackProductUsed(card.product.id);
        rootNavigation.dispatch(StackActions.popTo('SubscriptionFlow'));
        navigation.popTo('SubscriptionMain');
      },
      completionFailed(message) {
        if (message) apiError(ErrorMessageFactory.get(message));
        NavigationService.goBack();
      },
    });

  const openDetail = ({ card, product }: HeldCard) =>
    navigation.navigate('SubscriptionDetail', {
      title: product.categories?.[0]?.name,
      item: product,
      screenProps: { mode: 'use', onUseSubscription: () => scan(card) },
    });

  const { Dimens, Colors } = R;
  return (
    <Page title={R.I18n.t('subscription_nav_title')} backgroundColor={Colors.lighter_silver}>
      <ScrollView
        alwaysBounceVertical={false}
        contentContainerStyle={{ padding: Dimens.MARGIN_LARGE, paddingBottom: Dimens.MARGIN_LARGE + bottom }}
      >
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
  card: { alignItems: 'center', gap: 8, height: 120, justifyContent: 'center', padding: 8 },
  shadow: { boxShadow: '0px 1px 4px #0000003D' },
  held: { backgroundColor: 'white', borderWidth: 2 },
  face: { alignItems: 'center', gap: 4, maxWidth: '100%' },
  head: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  icon: { height: 32, width: 32 },
  title: { flexShrink: 1, fontSize: 16, textDecorationLine: 'underline' },
  subtitle: { fontSize: 12, textAlign: 'center' },
  dates: { fontSize: 12 },
  button: { flexShrink: 0, height: 32, width: 153 },
});
