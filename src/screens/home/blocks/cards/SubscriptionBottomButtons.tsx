/*
 * Shows a bar with two raised buttons to signed-in members, pinned to the lower edge of its
 * parent. The tip button stays the same, while CardButton picks one of three looks and actions
 * from the state of the member's card. Both buttons take their height and test ID from shared
 * helpers, and their actions from the home's context.
 */
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { ThreeDButton } from '#/uikit/buttons/ThreeDButton';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useHomeActions } from '../../homeActionsContext';
import { useIsSignedIn } from '../memberIdentity';
import { cardSizes, useHasCard, useHasUsedCard } from './memberCards';

/**
 * Shared by both buttons, so that they line up in the bar.
 */
const HEIGHT = 40;

/** A bar at the bottom of the home. One button gives points to a friend, the other is for the member card. */
export function SubscriptionBottomButtons() {
  const isSignedIn = useIsSignedIn();
  const { openTipForFriend } = useHomeActions();
  // Guests get no bar at all. The hooks stand above this return because they have to run in the
  // same order on every render.
  if (!isSignedIn) return null;
  const { Colors, Fonts, I18n, IconName } = R;
  return (
    <View style={[styles.bar, { padding: cardSizes().margin }]}>
      <ThreeDButton
        testID={buttonId()}
        height={HEIGHT}
        topColor={Colors.orange}
        backColor={Colors.darkOrange}
        onPress={() => openTipForFriend(I18n.t('tip_friend_scan_qr_code'), true)}
        style={styles.tip}
      >
        <View style={styles.column}>
          <Icon name={IconName.ic_tip_friend} size={18} color="white" />
          <AppText
            maxFontSizeMultiplier={1.2}
            numberOfLines={1}
            style={[styles.caption, { fontFamily: Fonts.bold }]}
            text={I18n.t('tip_friend_button_title')}
          />
        </View>
      </ThreeDButton>
      <CardButton />
    </View>
  );
}

/**
 * A function, so that R is read on each render and not once while the module loads. Both buttons
 * of the bar carry this ID.
 */
const buttonId = () => R.getString(R.IDs.bottomButton, 'three_d');

/** Sells the card, uses it, or says that it has been used. */
function CardButton() {
  // Together with hasUsedCard this gives the state. The used state is tested first, so a member
  // who has a card and has used it sees the check-in text on a disabled button. If the card is
  // used but hasCard is false, the same button can be pressed and opens the member cards.
  const hasCard = useHasCard();
  const hasUsedCard = useHasUsedCard();
  // The first subscription in the store is the one that gets scanned. It is undefined for an empty
  // list, and a press on the scan button then does nothing.
  const card = useAppSelector(({ subscription }) => subscription.listSubscription[0]);
  const { openMemberCards, scanForSubscription } = useHomeActions();
  const { Colors, Fonts, I18n, IconName, Images } = R;
  // Spread into all three variants, so that size, ID and place in the bar stay the same when the
  // state changes.
  const common = { testID: buttonId(), height: HEIGHT, style: styles.card };
  if (hasUsedCard) {
    return (
      <ThreeDButton
        {...common}
        disabled={hasCard}
        topColor={Colors.darkOrange}
        backColor={Colors.darkerOrange}
        onPress={openMemberCards}
      >
        <AppText
          style={[styles.title, styles.wide, { color: Colors.primary, fontFamily: Fonts.bold }]}
          text={I18n.t('member_card_button_check_in')}
        />
      </ThreeDButton>
    );
  }
  // Reached only with a card that has not been used yet.
  if (hasCard) {
    return (
      <ThreeDButton
        {...common}
        topColor={Colors.orange}
        backColor={Colors.darkOrange}
        onPress={() => card && scanForSubscription(card)}
      >
        <View style={styles.row}>
          <Icon name={IconName.ic_home_scan_qr} size={20} color="white" />
          <AppText style={styles.title} text={I18n.t('member_card_button_not_check_in')} />
        </View>
      </ThreeDButton>
    );
  }
  // Neither a card nor a used one: the button leads to the member cards. The play icon appears
  // only if the edition has that picture.
  return (
    <ThreeDButton {...common} topColor={Colors.primary} backColor={Colors.red} onPress={openMemberCards}>
      {!!Images.ic_play && <Picture source={Images.ic_play} resizeMode="contain" style={styles.icon} />}
      <AppText
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.title, styles.wide]}
        text={I18n.t('member_card_home_subscription_category_title')}
      />
    </ThreeDButton>
  );
}

/**
 * The bar is positioned absolutely and takes no room in the layout, so it lies over the content at
 * the lower edge. After padding and gap, the card button gets two thirds of the width and the tip
 * button one third: of 320, about 213 and 107.
 */
const styles = StyleSheet.create({
  bar: { bottom: 0, flexDirection: 'row', gap: 8, left: 0, position: 'absolute', right: 0 },
  tip: { flex: 1 },
  card: { flex: 2 },
  column: { alignItems: 'center', flex: 1 },
  row: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8, justifyContent: 'center' },
  caption: { color: 'white', fontSize: 8 },
  title: { color: 'white', fontSize: 20, textAlign: 'center' },
  wide: { flex: 1 },
  icon: { height: 20, width: 20 },
});
