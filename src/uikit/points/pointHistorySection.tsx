/*
 * Shows a list of sample point movements in the gallery, one `PointHistoryItemView` for each
 * record. The records are fixed, while colours, fonts and sizes are read from `R` during render
 * and handed to each row as props. A press on a reward comes back through `onPressReward` into
 * local state, and the text below the list prints the row's index and the position of the press.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { PointHistoryItemView } from './PointHistoryItemView';
import type { HistoryRecord } from './pointHistoryRecord';

/**
 * Shared by five of the records. The remaining purchase brings its own currency with the unit 回
 * and priority 2.
 */
const points = { unitShort: 'P', priority: 1 };
const store = { namePublic: 'とても長い名前の店舗 東京駅八重洲地下街中央口店' };
/**
 * The amounts agree with each other: 2480 - 300 = 2180. The first record spreads this object to
 * add `rewards`, so the other purchase that uses it stays without them.
 */
const purchase = { store, amount: 2480, discountAmount: 300, paymentAmount: 2180 };

/**
 * Newest first, and `redeemableBalance` is the balance after the movement: 12860 - 500 = 12360,
 * then + 120 = 12480. Losses are negative. The shapes differ on purpose of display: the tier
 * change has `type` instead of `transactionType`, one record has neither but both a loss and a
 * gain, and one date has no time.
 */
const records: HistoryRecord[] = [
  {
    date: '2024-05-07 12:30',
    transactionType: 'EARN',
    gainAmount: 120,
    redeemableBalance: 12480,
    currency: points,
    transaction: { ...purchase, rewards: [{ transactionType: 'EARN' }, { transactionType: 'BONUS' }] },
  },
  { date: '2024-05-07 12:30', type: 'TIER_MOVEMENT', fromTier: { name: 'シルバー' }, toTier: { name: 'ゴールド' } },
  {
    date: '2024-05-07 12:30',
    transactionType: 'EARN',
    gainAmount: 1,
    redeemableBalance: 18,
    currency: { unitShort: '回', priority: 2 },
    transaction: purchase,
  },
  {
    date: '2024-4-30',
    transactionType: 'REDEEM',
    lossAmount: -500,
    redeemableBalance: 12360,
    currency: points,
    couponRedeem: { title: '餃子一皿無料' },
  },
  {
    date: '2024-04-01 00:00',
    transactionType: 'EXPIRATION',
    lossAmount: -40,
    redeemableBalance: 12860,
    comments: '2023年4月の獲得分',
    currency: points,
  },
  { date: '2024-03-02 18:11', lossAmount: -100, gainAmount: 20, redeemableBalance: 900, currency: points },
  {
    date: '2024-02-14 10:00',
    transactionType: 'GIVE',
    lossAmount: -100,
    redeemableBalance: 980,
    currency: points,
    relatedRewardAccount: { customerName: '山田太郎', logicalId: '0042' },
  },
];

/**
 * The index can serve as key because `records` is constant and is never sorted or filtered.
 */
function History() {
  // Holds the last press only, and is empty until the first one.
  const [told, setTold] = useState('');
  const { Colors } = R;
  return (
    <View style={{ backgroundColor: Colors.background }}>
      {records.map((data, index) => (
        <PointHistoryItemView
          key={index}
          data={data}
          index={index}
          count={records.length}
          onPressReward={(row, { pageX, pageY }) => setTold(`row ${row.index} at ${pageX}, ${pageY}`)}
          dateColor={Colors.pointHistoryItemTimelineText}
          dateLineColor={Colors.pointHistoryItemTimelineLine}
          rankupBackgroundColor={Colors.pointHistoryItemCard}
          rankupIconColor={Colors.pointHistoryItemRankup}
          rankupTextColor={Colors.pointHistoryItemInfoText}
          sectionTextColor={Colors.pointHistoryItemTitleText}
          sectionValueStyle={{
            fontFamily: R.Fonts.point,
            fontSize: R.Dimens.pointHistorySize,
            color: Colors.pointHistoryItemValueText,
          }}
          sectionUnitStyle={{
            fontFamily: R.Fonts.pointHistoryItemUnitText ?? R.Fonts.point,
            fontSize: R.Dimens.unitPointHistorySize,
            color: Colors.pointHistoryItemValueText,
          }}
          bonusIconColor={Colors.pointHistoryItemSign}
          exchangeIconColor={Colors.pointHistoryItemExchange}
          exchangeTextColor={Colors.pointHistoryItemTitleText}
          iconColor={Colors.pointHistoryItemIcon}
          iconSignPositiveColor={Colors.pointHistoryItemSign}
          iconSignNegativeColor={Colors.pointHistoryItemSignMinus}
        />
      ))}
      <AppText testID="told" text={told} />
    </View>
  );
}

export const pointHistorySection: GallerySection = {
  name: 'PointHistory',
  // One `State` holds the whole list, so that `index` and `count` describe neighbouring rows.
  Section: () => (
    <State name="every kind of movement" wide>
      <History />
    </State>
  ),
};
