/*
 * Draws two kinds of card of the same size: one that the member holds, with its dates and a button
 * to use it, and one that leads to the cards on sale. Neither navigates by itself, as every press
 * goes to a callback from the parent. The held card takes its state ready-made and reads only its
 * category icon from the store.
 */
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { validity } from '#/template/memberCards/validity';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import type { HeldCard } from './heldCards';

/**
 * A disabled card blocks both the face and the button, while isUsed changes only the button's
 * title.
 */
interface PurchasedCardProps extends Pick<HeldCard, 'card' | 'isUsed' | 'isDisabled'> {
  /**
   * Pressing the face calls onPress and pressing the button calls onSubscriptionPress, so the
   * parent can treat them differently.
   */
  onPress: () => void;
  onSubscriptionPress: () => void;
}

/** A card that the member holds. */
export function SubscriptionPurchasedCard({
  card,
  isUsed,
  isDisabled,
  onPress,
  onSubscriptionPress,
}: PurchasedCardProps) {
  const { Colors } = R;
  const categoryId = card.product?.categories?.[0]?.id;
  // The product names its category by id, and the picture comes from the category list in the
  // store. If the product, the category or its address is missing, the card is drawn without an
  // icon.
  const icon = useAppSelector(
    ({ subscription }) => subscription.listCategory.find(({ id }) => id === categoryId)?.mediaURL,
  );
  return (
    <View style={[styles.card, styles.shadow, styles.held, { borderColor: Colors.primary }]}>
      <PressArea disabled={isDisabled} onPress={onPress} style={styles.face}>
        <View style={styles.head}>
          {icon ? <Picture source={icon} style={styles.icon} /> : null}
          <AppText adjustsFontSizeToFit numberOfLines={1} style={styles.title} text={card.product?.title} />
        </View>
        <AppText style={[styles.dates, { color: Colors.memberCardValidDate }]} text={validity(card, ' ～ ')} />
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

/** A button that leads to the cards on sale. */
export function SubscriptionCard({
  title,
  subtitle,
  onPress,
}: {
  title: string;
  /**
   * Without a subtitle no text element is rendered, so the gap of 8 is not added and the title
   * stays centered.
   */
  subtitle?: string;
  onPress: () => void;
}) {
  return (
    <PressArea
      testID={R.IDs.subscriptionButton}
      onPress={onPress}
      style={[styles.card, styles.shadow, { backgroundColor: R.Colors.subscriptionCardUnpurchasedBackground }]}
    >
      <AppText adjustsFontSizeToFit numberOfLines={1} style={styles.title} text={title} />
      {subtitle ? <AppText style={styles.subtitle} text={subtitle} /> : null}
    </PressArea>
  );
}

/**
 * A held card is 120 high. Padding of 8 and a border of 2 on both sides leave 100, and the button
 * of 32 with the gap of 8 leaves 60 for the face. The hitSlop of 6 makes the button's touch area
 * 32 + 2 * 6 = 44 high. A change to one of these heights takes room from the others.
 */
const styles = StyleSheet.create({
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
