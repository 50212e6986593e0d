/*
 * Puts the reward list into the gallery in four states: default, empty, with tips, and with tips
 * and categories. Rewards supplies fixed data and handlers that do nothing. Only the selected
 * segment is live: the bar follows a press, but the rewards are not filtered.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { RewardGift } from '#/core/api/types/point';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { Online } from '#/uikit/gallery/Online';
import { State } from '#/uikit/gallery/State';
import { fetched } from '#/uikit/lists/FetchedList';

import { RewardListView } from './RewardListView';

/**
 * The second gift has no description, which brings out the placeholder text, and its price of 1500
 * is above the balance of 1234 used below.
 */
const gifts: RewardGift[] = [
  {
    giftId: 'drink',
    giftName: 'ソフトドリンク1杯',
    giftDescription: '店内でお好きなソフトドリンクを',
    rewardAmount: 50,
  },
  { giftId: 'plate', giftName: '特選盛り合わせ', rewardAmount: 1500 },
];
const categories = [
  { id: 'food', title: 'お食事' },
  { id: 'goods', title: 'グッズ' },
];
const nothing = () => undefined;

interface RewardsProps {
  name: string;
  layout?: typeof T.Reward.Template.Layout;
  rewards?: RewardGift[];
  sorted?: boolean;
}

function Rewards({ name, layout, rewards = gifts, sorted = false }: RewardsProps) {
  const [selectedIndex, setSelectedIndex] = useState(0);
  // The switch belongs to the edition, so it is set back after drawing.
  const draw = () => {
    const { multiCategoryPointExchange } = R.Layout;
    R.Layout.multiCategoryPointExchange = sorted;
    try {
      // Called as a function because its body reads the switch and has to run before it is set
      // back; an element would be drawn only after draw has returned. Its hooks thereby become
      // hooks of Rewards, so draw must run exactly once in each render.
      return RewardListView({
        rewards,
        layout,
        categories: sorted ? categories : [],
        segments: { categories: sorted ? categories : [], brands: [], selectedIndex, setSelectedIndex },
        balance: { redeemableBalance: 1234, unit: 'P' },
        query: fetched,
        onOpen: nothing,
        onTip: nothing,
      });
    } finally {
      // Stands in finally so that the changed switch does not stay behind when drawing throws.
      R.Layout.multiCategoryPointExchange = multiCategoryPointExchange;
    }
  };
  return (
    <State name={name} wide>
      <View style={[styles.phone, { backgroundColor: R.Colors.background }]}>
        <Online>{draw()}</Online>
      </View>
    </State>
  );
}

const { Dessim } = T.Reward.Layout;

function Section() {
  return (
    <>
      <Rewards name="default" />
      <Rewards name="empty" rewards={[]} />
      <Rewards name="with tips" layout={Dessim} />
      <Rewards name="with tips and categories" layout={Dessim} sorted />
    </>
  );
}

export const rewardsSection = { name: 'Rewards', Section };

const styles = StyleSheet.create({ phone: { height: 420 } });
