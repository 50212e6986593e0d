/*
 * Shows the member's balance above a scrolling list of rewards, with a bar of categories or brands
 * where the edition sorts them. Data, selected index and handlers come from the parent; the only
 * state kept here is whether the list is scrolled, which can give the header a shadow. On each
 * render RewardListView first writes its values and ready-made parts into the registry T.Reward,
 * then calls the layout's Header and Content slots, which can place those parts. Filtering by the
 * selected segment is left to the parent.
 */
import { useCallback, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { CouponCategory } from '#/core/api/types/coupon';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import type { RewardSlots } from '#/template/Reward';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { ScrollSegment } from '#/uikit/segments/ScrollSegment';
import type { SegmentTab } from '#/uikit/segments/segmentTab';
import { AppText } from '#/uikit/text/AppText';

import { RewardItemView } from './RewardItemView';
import { type Reward, rewardKey } from './rewards';
import { TipWidget } from './TipWidget';

interface RewardListViewProps {
  rewards: readonly Reward[];
  balance: { redeemableBalance: number; unit: string };
  /** All categories of the retailer, for the edition's layouts. */
  categories: readonly CouponCategory[];
  /**
   * The index counts within the list whose bar is shown, categories or brands, and is handed on
   * without a check against its length.
   */
  segments: {
    categories: readonly SegmentTab[];
    brands: readonly SegmentTab[];
    selectedIndex: number;
    setSelectedIndex: (index: number) => void;
  };
  /** Fetches the rewards. */
  query: Fetch;
  onOpen: (reward: Reward) => void;
  onTip: () => void;
  /** Takes the place of the edition's layout. */
  layout?: Partial<RewardSlots>;
}

/**
 * The raised header also needs its zIndex: the list is drawn after it and could otherwise cover
 * the shadow.
 */
function Balance({ balance, isRaised }: { balance: RewardListViewProps['balance']; isRaised: boolean }) {
  const { Colors, Dimens, Fonts } = R;
  const title = { color: Colors.exchangeCurrentPointTitle };
  const description = R.I18n.t('pointExchangeDescription');
  return (
    <View style={[styles.header, isRaised && [R.Layout.shadowStyle, styles.raised]]}>
      {description ? <AppText style={title} text={description} /> : null}
      <View style={styles.balance}>
        <AppText style={title} text={R.I18n.t('title_current_pointExchange') || R.I18n.t('title_current_point')} />
        <PointUnitText
          animated
          point={balance.redeemableBalance}
          unit={balance.unit}
          pointStyle={{
            color: Colors.exchangeRewardPoint,
            fontFamily: Fonts.exchangeRewardPoint ?? Fonts.point,
            fontSize: Dimens.exchangeRewardPointSize,
          }}
          unitStyle={{ color: Colors.exchangeRewardPointUnit, fontSize: Dimens.exchangeRewardPointUnitSize }}
        />
      </View>
    </View>
  );
}

/**
 * Runs as a plain call inside viewContent, with the props of that render. Categories go first:
 * with both switches on, the brands get no bar, even if there are no categories. With neither
 * switch on, the list stands alone.
 */
function segmentBar(segments: RewardListViewProps['segments'], style?: StyleProp<ViewStyle>) {
  const { Layout, Images, Dimens } = R;
  const { categories, brands, selectedIndex, setSelectedIndex: onItemPress } = segments;
  const common = { itemSegmentType: Layout.itemSegmentType, selectedIndex, onItemPress };
  if (Layout.multiCategoryPointExchange) {
    const space = { paddingTop: Dimens.paddingTopSegmentPointExchange };
    if (categories.length === 0) return null;
    return <ScrollSegment {...common} data={categories} isShowLogoBrand={false} containerStyle={[space, style]} />;
  }
  if (!Layout.multiBrandPointExchange) return null;
  return (
    <ScrollSegment
      {...common}
      data={brands}
      type={Layout.couponSegmentType}
      isShowLogoBrand={Layout.usingLogoForCouponSegmentItem}
      placeholder={Images.ic_placeholder}
      containerStyle={style}
    />
  );
}

/** The member's points and the rewards, arranged by the edition's layout. */
export function RewardListView(props: RewardListViewProps) {
  const { rewards, balance, categories, segments, query, onOpen, onTip } = props;
  // Only undefined brings in the edition's layout. A layout that is passed replaces it as a whole,
  // so one with just a Content slot shows no header.
  const { layout = T.Reward.Template.Layout } = props;
  const [isScrolled, setScrolled] = useState(false);
  const { Colors, Layout } = R;
  // This looks at the switches and not at the lists, so in an edition that sorts its rewards the
  // header stays flat, even when a bar is left out for want of categories.
  const isSorted = Layout.multiCategoryPointExchange || Layout.multiBrandPointExchange;
  const showShadow = isScrolled && !isSorted;

  // Taken out of balance so that renderRow depends on the string alone. A new balance object with
  // the same unit then keeps the function, and the memoized rows are not drawn again. This also
  // needs an onOpen that stays the same between renders.
  const { unit } = balance;
  const renderRow = useCallback(
    (item: Reward, index: number) => <RewardItemView index={index} item={item} unit={unit} onPress={onOpen} />,
    [onOpen, unit],
  );
  const text = R.I18n.t('empty_point_exchange') + R.I18n.t('pull_request_when_empty');
  // A function, since the tips can stand in two places: in the list's own header, and wherever a
  // layout calls tipWidget.
  const tips = () => <TipWidget onPress={onTip} />;
  const list = (style: StyleProp<ViewStyle>) => (
    <View style={[styles.list, { backgroundColor: Colors.rewardBackground }, style]}>
      <FetchedList
        query={query}
        testID={R.IDs.rewardListView}
        rows={rewards}
        keyOf={rewardKey}
        renderRow={renderRow}
        header={
          Layout.showTipForTapWidget.includes('PointExchange') ? <View style={styles.tips}>{tips()}</View> : undefined
        }
        empty={<EmptyView icon={R.IconName.ic_reward} text={text} />}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)}
        style={{ backgroundColor: Colors.exchangeRewardListBackground ?? Colors.rewardBackground ?? Colors.background }}
      />
    </View>
  );

  // These tables are global. That is safe, because the slots below read them in this same render and keep nothing.
  Object.assign(T.Reward.Values, {
    props: { couponCategories: categories },
    state: { refreshing: query.isFetching, rewards, selectedIndex: segments.selectedIndex, showShadow },
  });
  // These entries hold on to the props of this render. They have to be assigned anew each time and
  // before the slots are called below, or a slot would draw the balance and rewards of an earlier
  // render.
  Object.assign(T.Reward.Components, {
    viewHeader: () => <Balance balance={balance} isRaised={showShadow} />,
    viewContent: (segmentStyle?: StyleProp<ViewStyle>, listStyle?: StyleProp<ViewStyle>) => (
      <>
        {segmentBar(segments, segmentStyle)}
        {list(listStyle)}
      </>
    ),
    tipWidget: tips,
  });
  return (
    <View style={styles.fill}>
      {layout?.Header?.()}
      {layout?.Content?.()}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { backgroundColor: 'white', justifyContent: 'center', minHeight: 64, paddingHorizontal: 16 },
  raised: { zIndex: 1 },
  balance: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'space-between' },
  list: { flex: 1, paddingTop: 8 },
  tips: { padding: 8 },
});
