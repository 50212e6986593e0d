/*
 * Draws a row with two picture buttons, whose actions come from the home's action context. Every
 * measure that depends on the screen goes through one local helper, so the whole row switches
 * between a compact and a usual set of sizes together.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useHomeActions } from '../../homeActionsContext';

/** Two buttons: one gives points to a friend, the other opens the member's coins. */
export function KellavoButtons() {
  // The tip action also accepts arguments, so it is called below through an arrow function that
  // passes none on from the press.
  const { openCoins, openTipForFriend } = useHomeActions();
  const { Colors, Dimens, Fonts, I18n, IconName, Images } = R;
  const size = (compact: number, usual: number) => (Dimens.isRatioEqualOrSmallerThanNormal ? compact : usual);
  // The row's width is MAX_WIDTH less this margin on both sides. At a MAX_WIDTH of 360 and a
  // margin of 16 that is 328.
  const margin = size(8, 16);
  const height = size(44, 52);
  const color = Colors.tipButtonText;
  // Leaves 8 above and 8 below the medal: a button of 52 has a medal of 36. The 8 above is the
  // medal's marginTop in the styles.
  const medal = height - 16;
  return (
    <View
      style={[styles.row, { marginBottom: margin, marginHorizontal: margin, width: Dimens.MAX_WIDTH - 2 * margin }]}
    >
      <PressArea onPress={() => openTipForFriend()} style={[styles.tip, { height }]}>
        <Picture source={Images.bg_tip_button} resizeMode="stretch" style={StyleSheet.absoluteFill} />
        <Icon name={IconName.ic_tip_friend} size={size(20, 24)} color={color} />
        <AppText
          maxFontSizeMultiplier={1.2}
          numberOfLines={1}
          style={[styles.caption, { color, fontFamily: Fonts.bold, fontSize: size(8, 10) }]}
          text={I18n.t('tip_friend_button_title')}
        />
      </PressArea>
      <PressArea label={I18n.t('title_current_coin')} onPress={openCoins} style={[styles.coins, { height }]}>
        <Picture source={Images.bg_coin_button} resizeMode="stretch" style={StyleSheet.absoluteFill} />
        <Picture
          source={Images.ic_coin_button_medal}
          resizeMode="contain"
          style={[styles.medal, { height: medal, width: medal }]}
        />
        <View style={[styles.words, { height, paddingVertical: size(9, 13) }]}>
          <Picture source={Images.ic_coin_button_text} resizeMode="contain" style={styles.picture} />
        </View>
      </PressArea>
    </View>
  );
}

/**
 * The flex values give the coins button twice the width of the tip button, after the margin of 8
 * between them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tip: { alignItems: 'center', flex: 1, justifyContent: 'center', marginRight: 8 },
  caption: { marginTop: 4 },
  coins: { flex: 2, flexDirection: 'row' },
  medal: { marginLeft: 8, marginTop: 8 },
  words: { flex: 1, paddingHorizontal: 16 },
  picture: { flex: 1 },
});
