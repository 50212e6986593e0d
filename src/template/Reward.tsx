/*
 * Arranges a rewards page from pieces that others supply. The slots call functions in the shared
 * `Components` table, read `Values`, and add only styles and order. Both tables start out empty or
 * neutral, so they have to be filled before a slot is called.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { CouponCategory } from '#/core/api/types/coupon';
import { R } from '#/resource/registry';

import type { Slot, TemplateEntry } from './template';

export interface RewardComponents {
  /** What the member can spend. */
  viewHeader: () => ReactNode;
  /** Categories or brands to choose from, and the rewards. */
  viewContent: (segmentStyle?: StyleProp<ViewStyle>, listStyle?: StyleProp<ViewStyle>) => ReactNode;
  /** Leads to tips for the staff. */
  tipWidget: () => ReactNode;
}
export interface RewardValues {
  props: { couponCategories: readonly CouponCategory[] };
  state: { refreshing: boolean; rewards: readonly object[]; selectedIndex: number; showShadow: boolean };
}
export type RewardSlots = {
  Header: Slot;
  Content: Slot;
};

/**
 * Slots look up their piece at the moment they draw, so fill this object in place; a replaced
 * object would not be seen here. A piece that is not set gives `undefined`, which React draws as
 * nothing.
 */
const Components: Partial<RewardComponents> = {};
const Values: RewardValues = {
  props: { couponCategories: [] },
  state: { refreshing: false, rewards: [], selectedIndex: 0, showShadow: false },
};

const Default: RewardSlots = {
  Header: () => Components.viewHeader?.(),
  Content() {
    const { hasShadowForRewardContent, shadowStyle } = R.Layout;
    // Without the flag this is a falsy value, which React Native skips as a style. With it, the
    // background comes after `shadowStyle` and so wins over one set there.
    const raised = hasShadowForRewardContent && [shadowStyle, { backgroundColor: R.Colors.background }];
    return Components.viewContent?.(undefined, raised);
  },
};

/** With the tips above the rewards. If there are categories, the rewards lie on a raised panel. */
const Dessim: RewardSlots = {
  ...Default,
  Content() {
    const { srcollSegmentBackground, black, exchangeListBackground } = R.Colors;
    // Needs both the flag and at least one category. With the flag on and an empty list, the tips
    // get no segment background and the list gets `atTop` instead of the panel.
    const hasCategories = R.Layout.multiCategoryPointExchange && Values.props.couponCategories.length > 0;
    // The colours come from `R` at draw time, so they cannot sit in the style sheet with the rest
    // of the panel.
    const panel = [styles.panel, { backgroundColor: exchangeListBackground, shadowColor: black }];
    return (
      <>
        <View style={[styles.tips, hasCategories && { backgroundColor: srcollSegmentBackground }]}>
          {Components.tipWidget?.()}
        </View>
        {Components.viewContent?.(styles.atTop, hasCategories ? panel : styles.atTop)}
      </>
    );
  },
};

const Layout = { Default, Dessim };

export const Reward = {
  Template: { Layout: Default } as { Layout?: Partial<RewardSlots> },
  Layout,
  Components,
  Values,
} satisfies TemplateEntry<RewardSlots>;

const styles = StyleSheet.create({
  tips: { padding: 8, paddingBottom: 0 },
  atTop: { marginTop: 0, paddingTop: 0 },
  panel: {
    elevation: 8,
    paddingTop: 8,
    shadowOffset: { width: 0, height: 3 },
    shadowOpacity: 0.26,
    shadowRadius: 6,
    zIndex: 1,
  },
});
