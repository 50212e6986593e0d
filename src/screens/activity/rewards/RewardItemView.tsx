/*
 * Draws one row of the reward list: picture, name and description, then the price with a hint to
 * go on. The row looks the same for a gift and a coupon, because infoOf and priceOf hide where
 * each of them keeps its texts and its price. It holds no state, and a press hands the item back
 * to the parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { CardView } from '#/uikit/layout/CardView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { AmountBox } from './AmountBox';
import { RewardPicture } from './RewardPicture';
import { infoOf, priceOf, type Reward } from './rewards';

interface RewardItemViewProps {
  index: number;
  item: Reward;
  unit: string;
  /**
   * Gets the item as its argument, so a parent can pass one and the same function to all rows.
   */
  onPress: (item: Reward) => void;
}

/**
 * Memo skips a row whose four props are identical to the last ones, so a new object or function
 * from the parent draws it again.
 */
export const RewardItemView = memo(function RewardItemView({ index, item, unit, onPress }: RewardItemViewProps) {
  const { giftName, giftMediaURL, giftDescription } = infoOf(item);
  const { exchangeRewardItemSubText: color } = R.Colors;
  return (
    <PressArea testID={R.getString(R.IDs.rewardListItem, index)} onPress={() => onPress(item)} style={styles.row}>
      <CardView cornerRadius={8} style={styles.card}>
        <RewardPicture url={giftMediaURL} iconSize={32} style={styles.picture} />
        <View style={styles.texts}>
          <AppText
            balanced
            numberOfLines={2}
            style={[styles.name, { fontFamily: R.Fonts.exchangeName }]}
            text={giftName}
          />
          <AppText
            numberOfLines={2}
            style={[styles.description, { color }]}
            text={giftDescription || R.I18n.t('no_description')}
          />
        </View>
        <View style={styles.price}>
          <AmountBox amount={priceOf(item)} unit={unit} />
          <View style={styles.more}>
            <AppText style={[styles.description, { color }]} text={R.I18n.t('reward_accessory_text')} />
            <Icon name={R.IconName.ic_next} size={12} color={color} />
          </View>
        </View>
      </CardView>
    </PressArea>
  );
});

/**
 * The card's minimum height follows from the picture: 72 plus 8 of padding above and below makes
 * 88.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: 8, paddingVertical: 4 },
  card: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 88, padding: 8 },
  picture: { borderRadius: 4, height: 72, width: 72 },
  texts: { flex: 1, gap: 4 },
  name: { fontSize: 16 },
  description: { fontSize: 12 },
  price: { alignItems: 'flex-end', gap: 8 },
  more: { alignItems: 'center', flexDirection: 'row', gap: 2 },
});
